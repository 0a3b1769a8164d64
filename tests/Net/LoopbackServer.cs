/*
 * Plays the server's side of one client connection with blocking socket calls. The first send or
 * receive accepts the client, and later ones reuse that socket. A frame has a header of five
 * little-endian integers, 20 bytes in all, followed by the body. Bodies from the client are
 * unscrambled here, while those sent to it go out plain.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using Google.Protobuf;
using Hufu.Protocol;

namespace Hufu.Net.Tests;

/// <summary>
/// A test server on a real socket. It has its own code for building and reading network frames, so that mistakes in the client's code are found.
/// </summary>
public sealed class LoopbackServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free port, so Port can be read only once the listener has
    /// started.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private Socket? client;

    public LoopbackServer() => listener.Start();

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    private Socket Client
    {
        get
        {
            if (client != null)
                return client;
            client = listener.AcceptSocket();
            client.NoDelay = true;
            // A message that never comes fails the test after ten seconds instead of blocking it.
            client.ReceiveTimeout = client.SendTimeout = 10_000;
            return client;
        }
    }

    /// <summary>Waits for the client's next message.</summary>
    public ReceivedFrame Receive()
    {
        var header = Read(20);
        // The length in the header includes the header itself, so a message without a body says 20
        // and leaves 0 bytes to read.
        var body = Read(Word(header, 0) - 20);
        var key = BitConverter.GetBytes(ScramblerKey.Value);
        for (var i = 0; i < body.Length; i++)
            body[i] ^= key[i % 4];
        return new ReceivedFrame((MessageId)Word(header, 2), Word(header, 1), Word(header, 3), Word(header, 4), body);
    }

    public void Send(MessageId type, IMessage? body = null, ErrorCode error = ErrorCode.NoError) =>
        Send(Frame(type, body?.ToByteArray() ?? [], error));

    public void Send(params byte[] bytes) => Client.Send(bytes);

    /// <summary>
    /// Sequence and reserved word stay 0. A caller can pass a length that differs from the real one
    /// to build a malformed frame.
    /// </summary>
    public static byte[] Frame(MessageId type, byte[] body, ErrorCode error = ErrorCode.NoError, int? length = null)
    {
        var frame = new byte[20 + body.Length];
        BinaryPrimitives.WriteInt32LittleEndian(frame, length ?? frame.Length);
        BinaryPrimitives.WriteInt32LittleEndian(frame.AsSpan(8), (int)type);
        BinaryPrimitives.WriteInt32LittleEndian(frame.AsSpan(12), (int)error);
        body.CopyTo(frame, 20);
        return frame;
    }

    public void Close() => client?.Close();

    public void Dispose()
    {
        Close();
        listener.Stop();
    }

    private static int Word(byte[] header, int index) => BinaryPrimitives.ReadInt32LittleEndian(header.AsSpan(index * 4));

    private byte[] Read(int count)
    {
        var bytes = new byte[count];
        // TCP may deliver a frame in pieces, so this reads on until the count is reached. A count
        // of 0 returns at once without touching the socket.
        for (var done = 0; done < count;)
        {
            var moved = Client.Receive(bytes, done, count - done, SocketFlags.None);
            if (moved == 0)
                throw new EndOfStreamException("The client closed the connection.");
            done += moved;
        }

        return bytes;
    }
}
