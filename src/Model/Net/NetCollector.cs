/*
 * Keeps two running totals, one for each direction, keyed by the number of the message type. The
 * constructor loads the totals of earlier runs, OnSend and OnRecv add to them, and Save writes
 * them back as JSON. SaveRegularly is an iterator, so it saves only while something keeps stepping
 * it; counts added since the last save are lost at exit unless Save is called.
 */
using System.Text;
using System.Text.Json;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Net;

/// <summary>Counts the bytes sent and received per message type. The totals are kept across runs in the file "net.json".</summary>
public sealed class NetCollector
{
    private const double SecondsBetweenSaves = 30;

    private readonly Dictionary<int, long> sentBytes = [];
    private readonly Dictionary<int, long> receivedBytes = [];
    private volatile bool hasNews;

    public NetCollector()
    {
        Load();
        Log.Info($"Net Packets {Encoding.UTF8.GetString(Serialize())}");
    }

    private static string FilePath => Path.Combine(Machine.DataFolder, "net.json");

    public void OnSend(NetMessage message, int length) => Count(sentBytes, message, length);

    public void OnRecv(NetMessage message, int length) => Count(receivedBytes, message, length);

    public IEnumerator<Wait> SaveRegularly()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenSaves);
            if (hasNews)
                Save();
        }
    }

    public void Save()
    {
        // Cleared before the totals are read, so that a count arriving during the write sets it
        // again and is saved in the next round.
        hasNews = false;
        KeptFile.Write(FilePath, Serialize());
    }

    private void Count(Dictionary<int, long> totals, NetMessage message, int length)
    {
        // Each dictionary is its own lock, so counting in one direction doesn't hold up the other.
        // A new type starts at 0: frames of 40 and 60 bytes give 40, then 100.
        lock (totals)
            totals[(int)message.Type] = totals.GetValueOrDefault((int)message.Type) + length;
        // Set after the total has changed. If it were set first, Save could clear it and still
        // write the old total.
        hasNews = true;
    }

    private static Record[] Records(Dictionary<int, long> totals)
    {
        // The array is filled inside the lock, because a dictionary must not change while it is
        // enumerated.
        lock (totals)
            return [.. totals.Select(static total => new Record(total.Key, total.Value))];
    }

    private byte[] Serialize() => JsonSerializer.SerializeToUtf8Bytes(new FileData(Records(sentBytes), Records(receivedBytes)));

    private void Load()
    {
        // A null result leaves both totals empty. If a type occurs twice in the file, its last
        // record wins, because the values are assigned and not added.
        var file = KeptFile.Read(FilePath, static file => JsonSerializer.Deserialize<FileData>(file));
        foreach (var record in file?.send ?? [])
            sentBytes[record.type] = record.bytes;
        foreach (var record in file?.recv ?? [])
            receivedBytes[record.type] = record.bytes;
    }

    /// <summary>
    /// The lower-case names here and in Record are the property names in the JSON. Renaming one
    /// would make the totals in existing files unreadable.
    /// </summary>
    private sealed record FileData(Record[]? send, Record[]? recv);

    private readonly record struct Record(int type, long bytes);
}
