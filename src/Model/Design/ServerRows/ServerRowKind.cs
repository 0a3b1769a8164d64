using Google.Protobuf;
using Hufu.Engine;
using Hufu.Tables;
using NetMsg;
using Shareproto;

namespace Hufu.Game.Design;

/// <summary>
/// Adds rows from the game server to one design table. Also collects these rows for a cache file, which is loaded at the next start of the game.
/// </summary>
internal abstract class ServerRowKind(ConfigType type)
{
    /// <summary>The JSON texts that will be written to the cache file.</summary>
    private readonly OrderedDictionary<uint, string> textsByKey = [];

    public ConfigType Type => type;

    /// <summary>Converts the server's JSON texts to table rows, and adds these to the client's table. Invalid texts are logged and skipped.</summary>
    public void Add(ConfigConfigItem item)
    {
        foreach (var text in item.Protojson)
        {
            if (Parse(text) is { } message)
                Apply(message);
        }
    }

    /// <summary>
    /// Adds the item's JSON texts to the texts that will be written to the cache file. If two texts have the same key, only the newer one is kept.
    /// </summary>
    public void Keep(ConfigConfigItem item)
    {
        foreach (var text in item.Protojson)
        {
            if (Parse(text) is not { } message)
                continue;
            var key = KeyOf(message);

            // Remove the old text first, so that the new text goes to the end. The cache file keeps the texts in the order in which they arrived.
            textsByKey.Remove(key);
            textsByKey.Add(key, text);
        }
    }

    public void Load(ConfigConfigItem item)
    {
        Add(item);
        Keep(item);
        MarkLoaded();
    }

    /// <summary>Returns the stored JSON texts in the form in which they are written to the cache file.</summary>
    public ConfigConfigItem ToItem() => new() { Cfgtype = type, Protojson = { textsByKey.Values } };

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

/// <summary>Converts the server's messages to rows of one design table.</summary>
/// <param name="isGroup">Whether a message can contain several rows.</param>
internal sealed class ServerRowKind<TMessage, TRow>(
    ConfigType type, Func<TMessage, uint> keyOfMessage, Func<TRow, int> keyOfRow, Func<TMessage, IEnumerable<TRow>> rowsOf, bool isGroup)
    : ServerRowKind(type)
    where TMessage : IMessage, new()
    where TRow : class
{
    private static readonly ServerTable<TRow> table = ServerTable<TRow>.Instance;

    protected override IMessage ParseJson(string text) => JsonParser.Default.Parse<TMessage>(text);

    protected override uint KeyOf(IMessage message) => keyOfMessage((TMessage)message);

    protected override void Apply(IMessage message)
    {
        var key = unchecked((int)KeyOf(message));
        if (isGroup)
            table.delete(row => keyOfRow(row) == key);
        foreach (var row in rowsOf((TMessage)message))
        {
            if (isGroup)
                table.add(row);
            else
                table.addOrReplace(old => keyOfRow(old) == key, row);
        }
    }

    protected override void MarkLoaded() => table.IsLoaded = true;
}
