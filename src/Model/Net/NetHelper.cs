using System.Collections.Concurrent;
using Google.Protobuf;
using Hufu.Game.Core;
using Hufu.Protocol;

namespace Hufu.Game.Net;

/// <summary>
/// One function for every request of the game. They never block and report nothing: replies reach the handler of their type, or
/// the callback where a function takes one. This file knows the bodies and the ways to send; the requests stand by subject.
/// </summary>
public static partial class NetHelper
{
    private const int Login = Const.Server.LoginServer;
    private const int Game = Const.Server.OnlineServer;
    private const int Battle = Const.Server.BattleServer;

    private static readonly ConcurrentDictionary<MessageId, BodyForm> bodies =
        new(ReplyBodies.Parsers.Select(static entry => KeyValuePair.Create(entry.Key, new BodyForm(entry.Value, IsRaw: false))));

    /// <summary>Tells how to read the body of a type. False for a type that nobody registered.</summary>
    public static bool sGetMessageParserByType(MessageId type, out MessageParser? parser, out bool isRaw)
    {
        var isKnown = bodies.TryGetValue(type, out var form);
        (parser, isRaw) = form;
        return isKnown;
    }

    /// <summary>Registers the body of a type; a type that has one already throws, unless <paramref name="force"/> replaces it.</summary>
    public static void AddParser(MessageId type, MessageParser? parser, bool force = false)
    {
        var form = new BodyForm(parser, IsRaw: false);
        if (force)
            bodies[type] = form;
        else if (!bodies.TryAdd(type, form))
            throw new ArgumentException($"Message type {type} has a parser already.");
    }

    /// <summary>From now on messages of this type come as a <see cref="NetRawMessage"/>.</summary>
    public static void AddRawMessageType(MessageId type) => bodies[type] = new BodyForm(null, IsRaw: true);

    public static void send(MessageId type, IMessage? body = null) => Send(Game, type, body);

    public static void sendToLogin(MessageId type, IMessage? body = null) => Send(Login, type, body);

    public static void sendToBattle(MessageId type, IMessage? body = null) => Send(Battle, type, body);

    public static void send(NetRpc call) => NetManager.Instance.send(Game, call);

    /// <summary>Listens for one message of the type; without a callback it does nothing.</summary>
    public static void registerAckOnce(MessageId type, Action<NetMessage>? callback)
    {
        if (callback != null)
            NetManager.Instance.once(type, message => callback((NetMessage)message!));
    }

    private static void Send(int slot, MessageId type, IMessage? body) => NetManager.Instance.send(slot, NetMessage.Create(type, body));

    /// <summary>Sends and listens for one reply, which a handler of the type would take first.</summary>
    private static void SendAndListen(int slot, MessageId type, IMessage body, Action<NetMessage>? callback)
    {
        registerAckOnce(type, callback);
        Send(slot, type, body);
    }

    /// <summary>Sends a request that claims the next reply of its type, even without a callback.</summary>
    private static void Call(int slot, MessageId type, IMessage? body, Action<NetRpc>? callback) =>
        NetManager.Instance.send(slot, NetRpc.Create(type, body, callback));

    private static IEnumerable<uint> Numbers(IEnumerable<int>? values) => values?.Select(static value => (uint)value) ?? [];

    private static IEnumerable<ulong> Uids(IEnumerable<long>? uids) => uids?.Select(static uid => (ulong)uid) ?? [];

    private readonly record struct BodyForm(MessageParser? Parser, bool IsRaw);
}
