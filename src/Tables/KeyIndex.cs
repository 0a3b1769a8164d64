namespace Hufu.Tables;

/// <summary>Finds the first row with a given key. After rows have changed, the index is rebuilt at the next search.</summary>
internal sealed class KeyIndex<TKey, TRow>(Func<TRow, TKey> key) where TKey : notnull where TRow : class
{
    private readonly Dictionary<TKey, TRow> rows = [];
    private int version = -1;

    public TRow? First(Table<TRow> table, TKey? wanted)
    {
        if (wanted is null)
            return null;
        if (version != table.Version)
            Build(table);
        return rows.GetValueOrDefault(wanted);
    }

    private void Build(Table<TRow> table)
    {
        rows.Clear();
        rows.EnsureCapacity(table.NumRows);
        foreach (var row in table)
            rows.TryAdd(key(row), row);
        version = table.Version;
    }
}
