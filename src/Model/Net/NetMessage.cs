using Google.Protobuf;
using Hufu.Protocol;

namespace Hufu.Game.Net;

/// <summary>An immutable message to or from a server. It consists of a type, the result of the request and a body.</summary>
public class NetMessage(MessageId type, IMessage? data, ErrorCode error)
{
    public MessageId Type { get; } = type;

    /// <summary>The result of the request. An error message has no body.</summary>
    public ErrorCode Error { get; } = error;

    public IMessage? Data { get; } = data;

    /// <summary>Length of the encoded body in bytes.</summary>
    public virtual int DataSize => Data?.CalculateSize() ?? 0;

    public static NetMessage Create(MessageId type, IMessage? data = null) => new(type, data, ErrorCode.NoError);

    public static NetMessage Create(MessageId type, ErrorCode error) => new(type, null, error);

    /// <summary>Returns the body, or null if there is none. Throws an exception if the body has another type.</summary>
    public T? GetData<T>()
        where T : class, IMessage => (T?)Data;

    public override string ToString() => $"Net Message: {Type}, Size: {DataSize}";

    internal virtual void WriteBody(Span<byte> target) => Data?.WriteTo(target);
}
