using Google.Protobuf;
using Hufu.Engine;

namespace Hufu.Game.Net;

/// <summary>A request that waits for its reply, which is the next message of the same type. The callback runs on the main thread.</summary>
public sealed class NetRpc
{
    private readonly Action<NetRpc>? completed;

    private NetRpc(NetMessage request, Action<NetRpc>? completed)
    {
        Request = request;
        this.completed = completed;
    }

    /// <summary>Called with the exception if the callback of a request fails. Later messages are still delivered.</summary>
    public static Action<Exception> OnException { get; set; } = Log.Error;

    public NetMessage Request { get; }

    /// <summary>The reply. Null until it has arrived.</summary>
    public NetMessage? Response { get; private set; }

    public static NetRpc Create(NetMessage request, Action<NetRpc>? completed) => new(request, completed);

    public static NetRpc Create(MessageId type, IMessage? body, Action<NetRpc>? completed) => new(NetMessage.Create(type, body), completed);

    public static NetRpc Create(MessageId type, IMessage? body, Action<NetMessage>? completed) =>
        new(NetMessage.Create(type, body), call => completed?.Invoke(call.Response!));

    internal void Complete(NetMessage response)
    {
        Response = response;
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
