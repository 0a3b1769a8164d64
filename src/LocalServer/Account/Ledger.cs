using System.Collections;
using Google.Protobuf;

namespace Hufu.LocalServer.Account;

/// <summary>
/// Records of one kind that the client keeps a copy of, in the order they came. It remembers what the client was told, so
/// that after an answer exactly the changes go out.
/// </summary>
internal sealed class Ledger<TRecord>(Func<TRecord, ulong> key) : IReadOnlyCollection<TRecord> where TRecord : class, IMessage<TRecord>
{
    private readonly OrderedDictionary<ulong, TRecord> records = [];
    private readonly Dictionary<ulong, TRecord> told = [];

    public int Count => records.Count;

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

    /// <summary>The client has just been given everything.</summary>
    public void MarkTold()
    {
        told.Clear();
        foreach (var (id, record) in records)
            told.Add(id, record.Clone());
    }

    /// <summary>What is new or different since the client was told last; for a record that is gone, what stands for it.</summary>
    public List<TRecord> TakeChanges(Func<ulong, TRecord> gone)
    {
        var changes = new List<TRecord>();
        foreach (var (id, record) in records)
        {
            if (told.TryGetValue(id, out var known) && known.Equals(record))
                continue;
            changes.Add(record);
            told[id] = record.Clone();
        }
        if (told.Count > records.Count)
        {
            foreach (var id in told.Keys.Where(id => !records.ContainsKey(id)).ToArray())
            {
                told.Remove(id);
                changes.Add(gone(id));
            }
        }
        return changes;
    }

    public IEnumerator<TRecord> GetEnumerator() => records.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
