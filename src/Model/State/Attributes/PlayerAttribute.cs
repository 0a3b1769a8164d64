using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;
using Shareproto;

namespace Hufu.Game.State;

/// <summary>
/// Numbers and texts that the server stores for the player, such as counters. Their keys are in <see cref="USER_ATTR"/>. The client must request most
/// of them before it can read them here.
/// </summary>
public sealed class PlayerAttribute
{
    private readonly Dictionary<uint, (uint Value, string Text)> attributes = [];
    private readonly List<Question> questions = [];

    /// <summary>Raised when requested attributes have arrived. Handlers receive their keys.</summary>
    public Notice<List<uint>> OnGetAttribute { get; } = new();

    /// <summary>
    /// Raised when the server has sent some of the values that it stores for the player, whether the client has requested them or not. Handlers
    /// receive the keys of these values.
    /// </summary>
    public Notice<List<uint>> OnAttributeChanged { get; } = new();

    internal void Listen()
    {
        Pushes.Take(MessageId.CSGetUserAttr, OnAttributesAck);
        Pushes.Take(MessageId.CSUpdateUserAttrsForCli, OnAttributesUpdate);
    }

    /// <summary>Returns whether the server has sent this attribute since the player entered the game.</summary>
    public bool HasUserAttr(long key) => OnAttributeChanged.Of(attributes).ContainsKey((uint)key);

    public uint GetUserAttrValue(long key) => OnAttributeChanged.Of(attributes).GetValueOrDefault((uint)key).Value;

    public string GetUserAttrStrValue(long key) => OnAttributeChanged.Of(attributes).GetValueOrDefault((uint)key).Text ?? "";

    /// <summary>
    /// Requests attributes. Calls <paramref name="callback"/> once when the reply has arrived, even if the reply is empty or an error.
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

    /// <summary>
    /// Returns the requests that a reply answers, and removes them from the list of open requests. A request counts as answered if the reply contains
    /// at least one of the requested attributes. A reply without attributes, such as an error, answers the oldest request.
    /// </summary>
    /// <param name="keys">Keys of the attributes in the reply.</param>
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
