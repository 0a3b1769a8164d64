namespace Hufu.Tables;

/// <summary>Rows of one kind in a fixed order, searched from the first to the last.</summary>
public class Table<TRow> : TableBase where TRow : class
{
    private readonly List<TRow> _rows = [];

    /// <summary>True once a file with rows has been read, or an overlay has filled itself.</summary>
    public bool IsLoaded { get; set; }

    public int NumRows => _rows.Count;

    /// <summary>Grows with every change of the rows, so that an index knows when it is out of date.</summary>
    internal int Version { get; private set; }

    public TRow row(int index) => _rows[index];

    public List<TRow>.Enumerator GetEnumerator() => _rows.GetEnumerator();

    public void each(Action<TRow> action)
    {
        foreach (var row in _rows)
            action(row);
    }

    public TRow? find(Predicate<TRow> pred) => _rows.Find(pred);

    public List<TRow> filter(Predicate<TRow> pred) => _rows.FindAll(pred);

    public List<TRow> reject(Predicate<TRow> pred) => _rows.FindAll(row => !pred(row));

    public bool some(Predicate<TRow> pred) => _rows.Exists(pred);

    public bool every(Predicate<TRow> pred) => _rows.TrueForAll(pred);

    /// <summary>A row drawn by the game's generator; the only row of a table with one.</summary>
    public TRow random() => _rows[_rows.Count == 1 ? 0 : TableRandom.Range(0, _rows.Count)];

    public void clear()
    {
        _rows.Clear();
        Version++;
    }

    public void add(TRow row)
    {
        _rows.Add(row);
        Version++;
    }

    /// <summary>Puts the row in the place of every match, or at the end when there is none.</summary>
    public void addOrReplace(Predicate<TRow> pred, TRow row)
    {
        var found = false;
        for (var i = 0; i < _rows.Count; i++)
        {
            if (!pred(_rows[i]))
                continue;
            _rows[i] = row;
            found = true;
        }
        if (!found)
            _rows.Add(row);
        Version++;
    }

    public void delete(Predicate<TRow> pred)
    {
        _rows.RemoveAll(pred);
        Version++;
    }

    private protected void Reserve(int rows) => _rows.EnsureCapacity(rows);
}
