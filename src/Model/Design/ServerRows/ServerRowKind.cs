using Google.Protobuf;
using Hufu.Engine;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.Design;

/// <summary>A kind of rows that the game server pushes as JSON texts. Converts the texts to rows and keeps them for the cache file.</summary>
internal abstract class ServerRowKind(ConfigType type)
{
    /// <summary>The latest text for each key, in the order of their arrival.</summary>
    private readonly OrderedDictionary<uint, string> texts = [];

    public ConfigType Type => type;

    /// <summary>Adds the rows of all texts to the table. Invalid texts are logged and skipped.</summary>
    public void Add(ConfigConfigItem item)
    {
        foreach (var text in item.Protojson)
        {
            if (Parse(text) is { } message)
                Apply(message);
        }
    }

    /// <summary>Stores the texts for the cache file. A newer text replaces the older one with the same key.</summary>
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

    /// <summary>Creates the content of the cache file from the stored texts.</summary>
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

/// <summary>A kind of pushed rows with its message class and its row class.</summary>
/// <param name="type">Number of the kind in the protocol.</param>
/// <param name="idOf">Returns the key of a message.</param>
/// <param name="keyOf">Returns the same key from a row.</param>
/// <param name="rowsOf">Converts a message to rows.</param>
/// <param name="isGroup">True if a message contains all rows of its key; false if it contains a single row.</param>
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
