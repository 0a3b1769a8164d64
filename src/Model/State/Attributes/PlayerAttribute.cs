using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <summary>
/// The server's counters and flags for the player, each a number and a text under a key of <see cref="USER_ATTR"/>. Whoever
/// needs one asks for it and reads it here.
/// </summary>
public sealed class PlayerAttribute
{
    private readonly Dictionary<uint, (uint Value, string Text)> attributes = [];
    private readonly List<Question> questions = [];

    /// <summary>Tells the keys of an answer to a request.</summary>
    public Notice<List<uint>> OnGetAttribute { get; } = new();

    /// <summary>Tells the keys that an answer or a push named.</summary>
    public Notice<List<uint>> OnAttributeChanged { get; } = new();

    internal void Listen()
    {
        Pushes.Take(MessageId.CSGetUserAttr, OnAttributesAck);
        Pushes.Take(MessageId.CSUpdateUserAttrsForCli, OnAttributesUpdate);
    }

    /// <summary>The key has been told since the game entry.</summary>
    public bool HasUserAttr(long key) => OnAttributeChanged.Of(attributes).ContainsKey((uint)key);

    public uint GetUserAttrValue(long key) => OnAttributeChanged.Of(attributes).GetValueOrDefault((uint)key).Value;

    public string GetUserAttrStrValue(long key) => OnAttributeChanged.Of(attributes).GetValueOrDefault((uint)key).Text ?? "";

    /// <summary>
    /// Asks for attributes and calls back once when the answer has come, also when the server has none to tell or fails.
    /// Each caller is called, however many ask for the same.
    /// </summary>
    public void Ask(IReadOnlyCollection<uint> keys, Action callback)
    {
        questions.Add(new Question([.. keys], callback));
        NetHelper.reqGetUserAttr([.. keys]);
    }

    internal List<uint> Take(UserAttrs? told)
    {
        var keys = new List<uint>();
        foreach (var attribute in told?.Attr ?? [])
        {
            attributes[attribute.Key] = (attribute.Value, attribute.Strvalue.ToStringUtf8());
            keys.Add(attribute.Key);
        }

        return keys;
    }

    private void OnAttributesAck(NetMessage message)
    {
        var keys = Take(message.GetData<SCGetUserAttrAck>()?.Userattrs);
        if (Util.CheckError(message) == ErrorCode.NoError)
        {
            OnGetAttribute.Raise(keys);
            OnAttributeChanged.Raise(keys);
        }

        foreach (var question in TakeAnswered(keys))
            question.Callback();
    }

    /// <summary>An answer without keys, as a failed one is, belongs to whoever has waited longest.</summary>
    private List<Question> TakeAnswered(List<uint> keys)
    {
        var answered = keys.Count == 0 ? questions.Take(1).ToList() : questions.FindAll(question => question.Keys.Overlaps(keys));
        questions.RemoveAll(answered.Contains);
        return answered;
    }

    private void OnAttributesUpdate(NetMessage message)
    {
        if (Util.CheckError(message) == ErrorCode.NoError)
            OnAttributeChanged.Raise(Take(message.GetData<SCUpdateUserAttrsForCliAck>()?.Attrs));
    }

    private sealed record Question(HashSet<uint> Keys, Action Callback);
}
