namespace Hufu.Tables;

public static partial class DesignTables
{
    // This is done in a constructor, because it needs the list that another part of the class initializes.
    static DesignTables() =>
        StartupBatches = All.Where(table => table.Batch > 0)
            .GroupBy(table => table.Batch)
            .OrderBy(batch => batch.Key)
            .Select(batch => batch.OrderBy(table => table.Place).ToArray())
            .ToArray();

    /// <summary>The tables that are loaded at each game entry, in batches and in loading order.</summary>
    public static IReadOnlyList<IReadOnlyList<TableInfo>> StartupBatches { get; }
}
