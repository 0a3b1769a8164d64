/*
 * Listens on a free loopback port and serves one client on a background thread. Serve collects
 * bytes, lets Restore descramble each complete frame and sends those frames back, until the client
 * closes the connection.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Hufu.Protocol;

/// <summary>Sends every network frame back to the client, with its body descrambled.</summary>
internal sealed class EchoServer
{
    private const int HeaderSize = 20;

    private readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public EchoServer()
    {
        listener.Start();
        new Thread(Serve) { IsBackground = true }.Start();
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    private void Serve()
    {
        using var client = listener.AcceptSocket();
        client.NoDelay = true;
        var buffer = new byte[1 << 20];
        var end = 0;
        while (client.Receive(buffer.AsSpan(end)) is > 0 and var count)
        {
            end += count;
            var whole = 0;
            // The length includes the header. If 50 bytes of two 30-byte frames have arrived, the
            // first is handled and 20 bytes wait for the rest.
            while (end - whole >= HeaderSize && BinaryPrimitives.ReadInt32LittleEndian(buffer.AsSpan(whole)) is var length && length <= end - whole)
            {
                Restore(buffer.AsSpan(whole + HeaderSize, length - HeaderSize));
                whole += length;
            }

            client.Send(buffer.AsSpan(0, whole));
            // Move the incomplete frame to the front, where the next bytes are appended to it.
            buffer.AsSpan(whole, end - whole).CopyTo(buffer);
            end -= whole;
        }
    }

    private static void Restore(Span<byte> body)
    {
        var words = MemoryMarshal.Cast<byte, uint>(body);
        foreach (ref var word in words)
            word ^= ScramblerKey.Value;
        // The last one to three bytes fill no word, so each takes its own byte of the key, lowest
        // first.
        for (var i = words.Length * 4; i < body.Length; i++)
            body[i] ^= (byte)(ScramblerKey.Value >> (i % 4 * 8));
    }
}
