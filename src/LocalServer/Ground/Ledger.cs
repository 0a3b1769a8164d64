using System.Collections;
using Google.Protobuf;

namespace Hufu.LocalServer.Ground;

/// <summary>Records of one type, which can be found by their ids. They stay in the order in which they were added.</summary>
/// <remarks>A <see cref="Part"/> (a class with saved data) must create a ledger where it declares the field or property. Loading fills the existing
/// ledger with the saved records, but can't create a ledger.</remarks>
internal sealed class Ledger<TRecord>(Func<TRecord, ulong> key) : ICollection<TRecord>, IReadOnlyCollection<TRecord>
    where TRecord : class, IMessage<TRecord>
{
    private readonly OrderedDictionary<ulong, TRecord> records = [];

    public int Count => records.Count;

    bool ICollection<TRecord>.IsReadOnly => false;

    public TRecord? Find(ulong id) => records.GetValueOrDefault(id);

    public TRecord Add(TRecord record)
    {
        records.Add(key(record), record);
        return record;
    }

    public bool Remove(ulong id) => records.Remove(id);

    public void RemoveAll(Func<TRecord, bool> isMeant)
    {
        foreach (var record in records.Values.Where(isMeant).ToArray())
            records.Remove(key(record));
    }

    public void Clear() => records.Clear();

    /// <summary>Returns the records that are new or have changed.</summary>
    public IEnumerable<TRecord> ChangedSince(Ledger<TRecord> before) => this.Where(record => !record.Equals(before.Find(key(record))));

    public IEnumerable<ulong> GoneSince(Ledger<TRecord> before) => before.records.Keys.Where(id => !records.ContainsKey(id));

    /// <summary>
    /// Returns what has changed since an earlier state: the new and changed records, and an empty record for each removed one. Returns null if
    /// nothing has changed.
    /// </summary>
    /// <param name="before">The earlier state.</param>
    /// <param name="gone">Creates the empty record for a removed one. Only its ids are filled in.</param>
    public List<TRecord>? ChangesSince(Ledger<TRecord> before, Func<ulong, TRecord> gone) =>
        ChangedSince(before).Concat(GoneSince(before).Select(gone)).ToList() is { Count: > 0 } changes ? changes : null;

    public IEnumerator<TRecord> GetEnumerator() => records.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void ICollection<TRecord>.Add(TRecord record) => Add(record);

    bool ICollection<TRecord>.Contains(TRecord record) => records.ContainsKey(key(record));

    void ICollection<TRecord>.CopyTo(TRecord[] array, int index) => records.Values.CopyTo(array, index);

    bool ICollection<TRecord>.Remove(TRecord record) => records.Remove(key(record));
}
