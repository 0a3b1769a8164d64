using System.Buffers.Binary;
using System.Net.Sockets;
using Google.Protobuf;

namespace Hufu.Server.Tests;

/// <summary>
/// A minimal client on a plain socket. It has its own implementation of the wire format, so that mistakes in the servers' code are found.
/// </summary>
internal sealed class RawClient : IDisposable
{
    private readonly TcpClient client;
    private int sequence;

    public RawClient(string address)
    {
        var split = address.Split(':');
        client = new TcpClient(split[0], int.Parse(split[1])) { NoDelay = true, ReceiveTimeout = 10_000 };
    }

    /// <summary>Pushes that arrived while the client waited for replies.</summary>
    public List<(MessageId Type, byte[] Body)> Pushes { get; } = [];

    /// <summary>Sends a request and waits for the reply, which has the same message type.</summary>
    public (ErrorCode Error, byte[] Body) Ask(MessageId type, IMessage? body = null)
    {
        Send(type, body);
        while (true)
        {
            var (received, error, content) = Receive();
            if (received == type)
                return (error, content);
            Pushes.Add((received, content));
        }
    }

    public TReply Ask<TReply>(MessageId type, IMessage? body = null) where TReply : IMessage<TReply>, new()
    {
        var (error, content) = Ask(type, body);
        if (error != ErrorCode.NoError)
            throw new InvalidOperationException($"{type} was refused: {error}");
        return new MessageParser<TReply>(() => new TReply()).ParseFrom(content);
    }

    /// <summary>Returns the latest push with the given message type. Only finds pushes that arrived while the client waited for a reply.</summary>
    public TPush Pushed<TPush>(MessageId type) where TPush : IMessage<TPush>, new() =>
        new MessageParser<TPush>(() => new TPush()).ParseFrom(Pushes.Last(push => push.Type == type).Body);

    public void Send(MessageId type, IMessage? body = null) => Send(type, body?.ToByteArray() ?? []);

    public void Send(MessageId type, byte[] content)
    {
        var key = BitConverter.GetBytes(ScramblerKey.Value);
        for (var i = 0; i < content.Length; i++)
            content[i] ^= key[i % 4];
        var frame = new byte[20 + content.Length];
        int[] header = [frame.Length, ++sequence, (int)type, 0, 0];
        for (var i = 0; i < header.Length; i++)
            BinaryPrimitives.WriteInt32LittleEndian(frame.AsSpan(i * 4), header[i]);
        content.CopyTo(frame, 20);
        Send(frame);
    }

    public void Send(byte[] bytes) => client.GetStream().Write(bytes);

    public (MessageId Type, ErrorCode Error, byte[] Body) Receive()
    {
        var header = new byte[20];
        client.GetStream().ReadExactly(header);
        var words = Enumerable.Range(0, 5).Select(i => BinaryPrimitives.ReadInt32LittleEndian(header.AsSpan(i * 4))).ToArray();
        var body = new byte[words[0] - 20];
        client.GetStream().ReadExactly(body);
        return ((MessageId)words[2], (ErrorCode)words[3], body);
    }

    /// <summary>Returns whether the servers have closed the connection.</summary>
    public bool IsCut()
    {
        try
        {
            while (client.GetStream().ReadByte() >= 0)
            {
            }
            return true;
        }
        catch (IOException fault) when (fault.InnerException is SocketException { SocketErrorCode: SocketError.ConnectionReset })
        {
            return true;
        }
    }

    public void Dispose() => client.Dispose();
}
