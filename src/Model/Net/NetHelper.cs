using System.Collections.Concurrent;
using Google.Protobuf;
using Hufu.Game.Core;
using Hufu.Protocol;

namespace Hufu.Game.Net;

/// <summary>
/// Contains methods that send requests to the servers. If a method has a callback parameter, the callback receives the server's reply. All other
/// replies go to the handlers that are registered in <see cref="NetManager"/> for their message type.
/// </summary>
public static partial class NetHelper
{
    private const int Login = Const.Server.LoginServer;
    private const int Game = Const.Server.OnlineServer;
    private const int Battle = Const.Server.BattleServer;

    private static readonly ConcurrentDictionary<MessageId, BodyForm> bodies =
        new(ReplyBodies.Parsers.Select(static entry => KeyValuePair.Create(entry.Key, new BodyForm(entry.Value, IsRaw: false))));

    /// <summary>Looks up how the body of a message type is decoded. Returns false if the type isn't registered.</summary>
    public static bool sGetMessageParserByType(MessageId type, out MessageParser? parser, out bool isRaw)
    {
        var isKnown = bodies.TryGetValue(type, out var form);
        (parser, isRaw) = form;
        return isKnown;
    }

    /// <summary>
    /// Registers the parser for the body of a message type. Throws an exception if the type already has one, unless <paramref name="force"/> is true.
    /// </summary>
    public static void AddParser(MessageId type, MessageParser? parser, bool force = false)
    {
        var form = new BodyForm(parser, IsRaw: false);
        if (force)
            bodies[type] = form;
        else if (!bodies.TryAdd(type, form))
            throw new ArgumentException($"Message type {type} has a parser already.");
    }

    /// <summary>Turns off the decoding of a message type. Its messages arrive as <see cref="NetRawMessage"/>.</summary>
    public static void AddRawMessageType(MessageId type) => bodies[type] = new BodyForm(null, IsRaw: true);

    public static void send(MessageId type, IMessage? body = null) => Send(Game, type, body);

    public static void sendToLogin(MessageId type, IMessage? body = null) => Send(Login, type, body);

    public static void sendToBattle(MessageId type, IMessage? body = null) => Send(Battle, type, body);

    public static void send(NetRpc call) => NetManager.Instance.send(Game, call);

    /// <summary>Calls the callback once, for the next message of this type.</summary>
    public static void registerAckOnce(MessageId type, Action<NetMessage>? callback)
    {
        if (callback != null)
            NetManager.Instance.once(type, message => callback((NetMessage)message!));
    }

    private static void Send(int slot, MessageId type, IMessage? body) => NetManager.Instance.send(slot, NetMessage.Create(type, body));

    /// <summary>
    /// Sends a request. The server's next message of the same type counts as the reply, and is passed to the callback. If the message type has a
    /// handler (see <see cref="NetManager.setMessageNotify"/>), the handler receives the reply instead.
    /// </summary>
    private static void SendAndListen(int slot, MessageId type, IMessage body, Action<NetMessage>? callback)
    {
        registerAckOnce(type, callback);
        Send(slot, type, body);
    }

    /// <summary>
    /// Sends a request and passes the reply to the callback. The server's next message with the same type as the request counts as the reply.
    /// Handlers that are registered for this message type don't receive the reply. If the callback is null, the reply is ignored.
    /// </summary>
    private static void Call(int slot, MessageId type, IMessage? body, Action<NetRpc>? callback) =>
        NetManager.Instance.send(slot, NetRpc.Create(type, body, callback));

    private static IEnumerable<uint> Numbers(IEnumerable<int>? values) => values?.Select(static value => (uint)value) ?? [];

    private static IEnumerable<ulong> Uids(IEnumerable<long>? uids) => uids?.Select(static uid => (ulong)uid) ?? [];

    private readonly record struct BodyForm(MessageParser? Parser, bool IsRaw);
}
