namespace Hufu.Tables;

public static partial class DesignTables
{
    // Set StartupBatches here and not in an initializer. It needs the list of all tables, which another file of this class declares and which might
    // not exist yet when the initializer runs.
    static DesignTables() =>
        StartupBatches = All.Where(table => table.Batch > 0)
            .GroupBy(table => table.Batch)
            .OrderBy(batch => batch.Key)
            .Select(batch => batch.OrderBy(table => table.Place).ToArray())
            .ToArray();

    /// <summary>The tables that are loaded each time the player enters the game. They are grouped into batches and sorted in loading order.</summary>
    public static IReadOnlyList<IReadOnlyList<TableInfo>> StartupBatches { get; }
}
