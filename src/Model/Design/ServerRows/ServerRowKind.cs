using Google.Protobuf;
using Hufu.Engine;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.Design;

/// <summary>One kind of rows that the game server pushes: how its texts become rows, and which texts are kept for the next start.</summary>
internal abstract class ServerRowKind(ConfigType type)
{
    /// <summary>The latest text of each key, in the order in which they came.</summary>
    private readonly OrderedDictionary<uint, string> texts = [];

    public ConfigType Type => type;

    /// <summary>Puts the rows of all texts into the table. A text that can't be read is left out and logged.</summary>
    public void Add(ConfigConfigItem item)
    {
        foreach (var text in item.Protojson)
        {
            if (Parse(text) is { } message)
                Apply(message);
        }
    }

    /// <summary>Takes the texts into what is kept; a newer one of the same key replaces the older.</summary>
    public void Keep(ConfigConfigItem item)
    {
        foreach (var text in item.Protojson)
        {
            if (Parse(text) is not { } message)
                continue;
            var key = KeyOf(message);
            texts.Remove(key);
            texts.Add(key, text);
        }
    }

    public void Load(ConfigConfigItem item)
    {
        Add(item);
        Keep(item);
        MarkLoaded();
    }

    /// <summary>All that is kept, as the cache file holds it.</summary>
    public ConfigConfigItem ToItem() => new() { Cfgtype = type, Protojson = { texts.Values } };

    protected abstract IMessage ParseJson(string text);

    protected abstract uint KeyOf(IMessage message);

    protected abstract void Apply(IMessage message);

    protected abstract void MarkLoaded();

    private IMessage? Parse(string text)
    {
        try
        {
            return ParseJson(text);
        }
        catch (Exception fault) when (fault is InvalidProtocolBufferException or InvalidJsonException)
        {
            Log.Error($"A pushed row of {type} can't be read: {fault.Message}");
            return null;
        }
    }
}

/// <summary>A kind by its message and its row class.</summary>
/// <param name="type">The kind's number on the wire.</param>
/// <param name="idOf">The key of a message.</param>
/// <param name="keyOf">The same key in a row.</param>
/// <param name="rowsOf">The rows of a message.</param>
/// <param name="isGroup">True when a message brings all rows of its key, however many; else it brings one.</param>
internal sealed class ServerRowKind<TMessage, TRow>(
    ConfigType type, Func<TMessage, uint> idOf, Func<TRow, int> keyOf, Func<TMessage, IEnumerable<TRow>> rowsOf, bool isGroup)
    : ServerRowKind(type)
    where TMessage : IMessage, new()
    where TRow : class
{
    private static readonly ServerTable<TRow> table = ServerTable<TRow>.Instance;

    protected override IMessage ParseJson(string text) => JsonParser.Default.Parse<TMessage>(text);

    protected override uint KeyOf(IMessage message) => idOf((TMessage)message);

    protected override void Apply(IMessage message)
    {
        var id = unchecked((int)KeyOf(message));
        if (isGroup)
            table.delete(row => keyOf(row) == id);
        foreach (var row in rowsOf((TMessage)message))
        {
            if (isGroup)
                table.add(row);
            else
                table.addOrReplace(old => keyOf(old) == id, row);
        }
    }

    protected override void MarkLoaded() => table.IsLoaded = true;
}
