namespace Hufu.Tables;

public static partial class DesignTables
{
    // Set StartupBatches here, not in an initializer. The value is calculated from All, which has its initializer in another file. An initializer of
    // StartupBatches could run before All has its value. This constructor runs after all initializers.
    static DesignTables() =>
        StartupBatches = All.Where(table => table.Batch > 0)
            .GroupBy(table => table.Batch)
            .OrderBy(batch => batch.Key)
            .Select(batch => batch.OrderBy(table => table.Place).ToArray())
            .ToArray();

    /// <summary>The tables that are loaded each time the player enters the game. They are grouped into batches and sorted in loading order.</summary>
    public static IReadOnlyList<IReadOnlyList<TableInfo>> StartupBatches { get; }
}
