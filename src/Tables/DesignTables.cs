namespace Hufu.Tables;

public static partial class DesignTables
{
    // StartupBatches must be set in this constructor, because it needs the value of All. An initializer of StartupBatches could run before the
    // initializer of All, which is in another file.
    static DesignTables() =>
        StartupBatches = All.Where(table => table.Batch > 0)
            .GroupBy(table => table.Batch)
            .OrderBy(batch => batch.Key)
            .Select(batch => batch.OrderBy(table => table.Place).ToArray())
            .ToArray();

    /// <summary>The tables that are loaded each time the player enters the game. They are grouped into batches and sorted in loading order.</summary>
    public static IReadOnlyList<IReadOnlyList<TableInfo>> StartupBatches { get; }
}
