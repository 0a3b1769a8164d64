using System.Collections;
using Google.Protobuf;

namespace Hufu.LocalServer.Ground;

/// <summary>Records of one type, which can be found by their ids. They stay in the order in which they were added.</summary>
/// <remarks>A class derived from <see cref="Part"/> must create its ledgers where it declares them. When saved data is loaded, the saved records are
/// put into these existing ledgers.</remarks>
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
    /// Returns the records that were added, changed or removed since an earlier state. Returns null if there are none. Each removed record is
    /// replaced by an empty record with the same id.
    /// </summary>
    /// <param name="before">The earlier state.</param>
    /// <param name="gone">Creates an empty record with the id of a removed record.</param>
    public List<TRecord>? ChangesSince(Ledger<TRecord> before, Func<ulong, TRecord> gone) =>
        ChangedSince(before).Concat(GoneSince(before).Select(gone)).ToList() is { Count: > 0 } changes ? changes : null;

    public IEnumerator<TRecord> GetEnumerator() => records.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void ICollection<TRecord>.Add(TRecord record) => Add(record);

    bool ICollection<TRecord>.Contains(TRecord record) => records.ContainsKey(key(record));

    void ICollection<TRecord>.CopyTo(TRecord[] array, int index) => records.Values.CopyTo(array, index);

    bool ICollection<TRecord>.Remove(TRecord record) => records.Remove(key(record));
}
