namespace Hufu.Tables;

/// <summary>Rows of one kind in a fixed order, searched from the first to the last.</summary>
public class Table<TRow> : TableBase where TRow : class
{
    private readonly List<TRow> rows = [];

    /// <summary>True once a file with rows has been read, or an overlay has filled itself.</summary>
    public bool IsLoaded { get; set; }

    public int NumRows => rows.Count;

    /// <summary>Grows with every change of the rows, so that an index knows when it is out of date.</summary>
    internal int Version { get; private set; }

    public TRow row(int index) => rows[index];

    public List<TRow>.Enumerator GetEnumerator() => rows.GetEnumerator();

    public void each(Action<TRow> action)
    {
        foreach (var row in rows)
            action(row);
    }

    public TRow? find(Predicate<TRow> pred) => rows.Find(pred);

    public List<TRow> filter(Predicate<TRow> pred) => rows.FindAll(pred);

    public List<TRow> reject(Predicate<TRow> pred) => rows.FindAll(row => !pred(row));

    public bool some(Predicate<TRow> pred) => rows.Exists(pred);

    public bool every(Predicate<TRow> pred) => rows.TrueForAll(pred);

    /// <summary>A row drawn by the game's generator; the only row of a table with one.</summary>
    public TRow random() => rows[rows.Count == 1 ? 0 : TableRandom.Range(0, rows.Count)];

    public void clear()
    {
        rows.Clear();
        Version++;
    }

    public void add(TRow row)
    {
        rows.Add(row);
        Version++;
    }

    /// <summary>Puts the row in the place of every match, or at the end when there is none.</summary>
    public void addOrReplace(Predicate<TRow> pred, TRow row)
    {
        var found = false;
        for (var i = 0; i < rows.Count; i++)
        {
            if (!pred(rows[i]))
                continue;
            rows[i] = row;
            found = true;
        }
        if (!found)
            rows.Add(row);
        Version++;
    }

    public void delete(Predicate<TRow> pred)
    {
        rows.RemoveAll(pred);
        Version++;
    }

    private protected void Reserve(int count) => rows.EnsureCapacity(count);
}
