namespace Hufu.Tables;

/// <summary>Finds the first row in file order that has a key; built at the first search after the rows changed.</summary>
internal sealed class KeyIndex<TKey, TRow>(Func<TRow, TKey> key) where TKey : notnull where TRow : class
{
    private readonly Dictionary<TKey, TRow> _rows = [];
    private int _version = -1;

    public TRow? First(Table<TRow> table, TKey? wanted)
    {
        if (wanted is null)
            return null;
        if (_version != table.Version)
            Build(table);
        return _rows.GetValueOrDefault(wanted);
    }

    private void Build(Table<TRow> table)
    {
        _rows.Clear();
        _rows.EnsureCapacity(table.NumRows);
        foreach (var row in table)
            _rows.TryAdd(key(row), row);
        _version = table.Version;
    }
}
