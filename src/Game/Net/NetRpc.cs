using Google.Protobuf;
using Hufu.Engine;
using Hufu.Game.Core;
using NetMsg;

namespace Hufu.Game.Net;

/// <summary>A request that waits for its reply, the next message of the same type.</summary>
public sealed class NetRpc
{
    private readonly Action<NetRpc>? completed;

    private NetRpc(NetMessage request, Action<NetRpc>? completed, bool callOnMainThread)
    {
        Request = request;
        this.completed = completed;
        CallOnMainThread = callOnMainThread;
    }

    /// <summary>Takes what a completion callback throws, so that the messages behind it are still handed out.</summary>
    public static Action<Exception> OnException { get; set; } = Log.Error;

    public NetMessage Request { get; }

    /// <summary>The reply; null until it has come.</summary>
    public NetMessage? Response { get; private set; }

    public bool CallOnMainThread { get; }

    public static NetRpc Create(NetMessage request, Action<NetRpc>? completed, bool callOnMainThread = true) =>
        new(request, completed, callOnMainThread);

    public static NetRpc Create(MessageType.Type type, IMessage? body, Action<NetRpc>? completed, bool callOnMainThread = true) =>
        new(NetMessage.Create(type, body), completed, callOnMainThread);

    public static NetRpc Create(MessageType.Type type, IMessage? body, Action<NetMessage>? completed, bool callOnMainThread = true) =>
        new(NetMessage.Create(type, body), call => completed?.Invoke(call.Response!), callOnMainThread);

    internal void OnComplete(NetMessage response, bool isMainThread)
    {
        Response = response;
        if (isMainThread || !CallOnMainThread)
            Complete();
        else
            GameApp.RunOnMainThread(Complete);
    }

    private void Complete()
    {
        try
        {
            completed?.Invoke(this);
        }
        catch (Exception fault)
        {
            OnException(fault);
        }
    }
}
