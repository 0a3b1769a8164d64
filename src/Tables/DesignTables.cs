namespace Hufu.Tables;

public static partial class DesignTables
{
    // Don't turn this into an initializer of StartupBatches. The initializer could run before All has a value, because All is declared in another
    // file of this class.
    static DesignTables() =>
        StartupBatches = All.Where(table => table.Batch > 0)
            .GroupBy(table => table.Batch)
            .OrderBy(batch => batch.Key)
            .Select(batch => batch.OrderBy(table => table.Place).ToArray())
            .ToArray();

    /// <summary>The tables that are loaded each time the player enters the game. They are grouped into batches and sorted in loading order.</summary>
    public static IReadOnlyList<IReadOnlyList<TableInfo>> StartupBatches { get; }
}
