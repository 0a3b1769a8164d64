namespace Hufu.Tables;

/// <summary>A list of table rows in a fixed order. A search returns the first match.</summary>
public class Table<TRow> : TableBase where TRow : class
{
    private readonly List<TRow> rows = [];

    /// <summary>Whether the table has been filled with rows.</summary>
    public bool IsLoaded { get; set; }

    public int NumRows => rows.Count;

    /// <summary>Increases with each change of the rows, so that an index can detect that it is outdated.</summary>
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

    /// <summary>Returns a random row. If there is only one row, no random number is drawn.</summary>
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

    /// <summary>Replaces each matching row by the given one, or adds it at the end if there is no match.</summary>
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
