using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Text;

namespace Hufu.Game.Voices;

/// <summary>The connection to a voice room, where players talk to each other.</summary>
/// <remarks>Each packet consists of the length of its body (2 bytes), a letter and the body. The letter J is used for joining the room: the client
/// asks to join, and the service answers with the player's member number. The letter V is used for voice data. When the service sends voice data, the
/// body begins with the speaker's member number.</remarks>
internal sealed class VoiceLine : IDisposable
{
    private const byte Join = (byte)'J';
    private const byte Voice = (byte)'V';
    private const int HeadLength = 3;

    private readonly TcpClient client = new() { NoDelay = true };
    private readonly ConcurrentQueue<(int Member, short[] Samples)> heard = new();
    private volatile int member;
    private volatile bool isOver;

    /// <param name="address">Host and port, separated by a colon.</param>
    /// <param name="greeting">Identifies the player to the service.</param>
    public VoiceLine(string address, string room, string greeting)
    {
        Room = room;
        _ = Run(address, Encoding.UTF8.GetBytes($"{greeting}\n{room}"));
    }

    public string Room { get; }

    /// <summary>0 until the player has joined the room.</summary>
    public int MemberId => member;

    public bool IsOver => isOver;

    public bool TryHear(out (int Member, short[] Samples) voice) => heard.TryDequeue(out voice);

    public void Say(ReadOnlySpan<short> samples)
    {
        if (member != 0 && !isOver)
            Send(Voice, MemoryMarshal.AsBytes(samples));
    }

    public void Dispose()
    {
        isOver = true;
        client.Dispose();
    }

    private void Send(byte kind, ReadOnlySpan<byte> body)
    {
        var piece = new byte[HeadLength + body.Length];
        BinaryPrimitives.WriteUInt16LittleEndian(piece, (ushort)body.Length);
        piece[2] = kind;
        body.CopyTo(piece.AsSpan(HeadLength));
        try
        {
            client.Client.Send(piece);
        }
        catch (Exception fault) when (fault is SocketException or ObjectDisposedException)
        {
            isOver = true;
        }
    }

    private async Task Run(string address, byte[] greeting)
    {
        try
        {
            var colon = address.LastIndexOf(':');
            await client.ConnectAsync(address[..colon], int.Parse(address.AsSpan(colon + 1), System.Globalization.CultureInfo.InvariantCulture));
            Send(Join, greeting);
            var stream = client.GetStream();
            var head = new byte[HeadLength];
            while (true)
            {
                await stream.ReadExactlyAsync(head);
                var body = new byte[BinaryPrimitives.ReadUInt16LittleEndian(head)];
                await stream.ReadExactlyAsync(body);
                var from = BinaryPrimitives.ReadInt32LittleEndian(body);
                if (head[2] == Join)
                    member = from;
                else
                    heard.Enqueue((from, MemoryMarshal.Cast<byte, short>(body.AsSpan(sizeof(int))).ToArray()));
            }
        }
        catch (Exception)
        {
            // After any error, the connection can't be used any more. The owner learns of this from IsOver.
            isOver = true;
        }
    }
}
