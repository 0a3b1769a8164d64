namespace Hufu.Tables;

public static partial class DesignTables
{
    // In a constructor, because it needs the list that another part of the class initialises.
    static DesignTables() =>
        StartupBatches = All.Where(table => table.Batch > 0)
            .GroupBy(table => table.Batch)
            .OrderBy(batch => batch.Key)
            .Select(batch => batch.OrderBy(table => table.Place).ToArray())
            .ToArray();

    /// <summary>The tables of every game entry, batch by batch in loading order.</summary>
    public static IReadOnlyList<IReadOnlyList<TableInfo>> StartupBatches { get; }
}
