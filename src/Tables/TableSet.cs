namespace Hufu.Tables;

/// <summary>Tables of one owner that isn't the client, each read at its first use.</summary>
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
