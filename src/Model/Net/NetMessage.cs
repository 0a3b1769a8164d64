using Google.Protobuf;
using Hufu.Protocol;

namespace Hufu.Game.Net;

/// <summary>One message to or from a server: what it is, how the request ended and its body. Never changed once made.</summary>
public class NetMessage(MessageId type, IMessage? data, ErrorCode error)
{
    public MessageId Type { get; } = type;

    /// <summary>Anything but <see cref="ErrorCode.NoError"/> comes without a body.</summary>
    public ErrorCode Error { get; } = error;

    public IMessage? Data { get; } = data;

    /// <summary>Bytes of the body on the wire.</summary>
    public virtual int DataSize => Data?.CalculateSize() ?? 0;

    public static NetMessage Create(MessageId type, IMessage? data = null) => new(type, data, ErrorCode.NoError);

    public static NetMessage Create(MessageId type, ErrorCode error) => new(type, null, error);

    /// <summary>The body, or null when there is none; a body of another type is the caller's mistake and throws.</summary>
    public T? GetData<T>()
        where T : class, IMessage => (T?)Data;

    public override string ToString() => $"Net Message: {Type}, Size: {DataSize}";

    internal virtual void WriteBody(Span<byte> target) => Data?.WriteTo(target);
}
