namespace Hufu.Tables;

/// <summary>A set of tables that is separate from the client's tables. The local servers use it. Each table is read when it is first used.</summary>
public sealed class TableSet(ITableSource source, string variant = ConfigDataUtil.DEFAULT_VARIANT)
{
    private readonly Dictionary<Type, IDesignTable> tables = [];

    public TTable Get<TTable>() where TTable : class, IDesignTable, new()
    {
        if (tables.TryGetValue(typeof(TTable), out var known))
            return (TTable)known;
        var table = new TTable();
        table.Load(source, variant);
        tables.Add(typeof(TTable), table);
        return table;
    }
}
