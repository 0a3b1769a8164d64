using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Text;
using Hufu.LocalServer.Net;

namespace Hufu.LocalServer.Voice;

/// <summary>Sends what a player says to all other players in the same voice room.</summary>
/// <remarks>A packet from a client starts with the length of its content (16 bits) and a letter. The letter V means that the content is voice data.
/// The letter J means that the client joins a room. The content then has three lines: the user id, the signature of the user id, and the name of the
/// room.</remarks>
internal sealed class VoiceRelay(LocalWorldOptions options)
{
    private const byte Join = (byte)'J';
    private const byte Voice = (byte)'V';
    private const int HeadLength = 3;

    private readonly ConcurrentDictionary<int, Member> members = [];
    private int lastMember;

    private sealed record Member(Peer Peer, string Room);

    public async Task Serve(Peer peer)
    {
        var head = new byte[HeadLength];
        var id = 0;
        try
        {
            while (await peer.Fill(head))
            {
                var body = new byte[BinaryPrimitives.ReadUInt16LittleEndian(head)];
                if (!await peer.Fill(body))
                    return;
                if (head[2] == Voice && id != 0)
                    Spread(id, body);
                else if (head[2] == Join && id == 0 && Admit(peer, body) is { } admitted)
                    id = admitted;
                else
                    return;
            }
        }
        finally
        {
            members.TryRemove(id, out _);
        }
    }

    private static byte[] Piece(byte kind, int member, ReadOnlySpan<byte> body)
    {
        var piece = new byte[HeadLength + sizeof(int) + body.Length];
        BinaryPrimitives.WriteUInt16LittleEndian(piece, (ushort)(sizeof(int) + body.Length));
        piece[2] = kind;
        BinaryPrimitives.WriteInt32LittleEndian(piece.AsSpan(HeadLength), member);
        body.CopyTo(piece.AsSpan(HeadLength + sizeof(int)));
        return piece;
    }

    private int? Admit(Peer peer, byte[] greeting)
    {
        if (Encoding.UTF8.GetString(greeting).Split('\n') is not [var user, var proof, var room] || !VoiceApp.IsKnown(options, user, proof))
            return null;
        var id = Interlocked.Increment(ref lastMember);
        members[id] = new Member(peer, room);
        peer.Send(Piece(Join, id, []));
        return id;
    }

    private void Spread(int speaker, byte[] voice)
    {
        if (voice.Length > ushort.MaxValue - sizeof(int) || !members.TryGetValue(speaker, out var own))
            return;
        var piece = Piece(Voice, speaker, voice);
        foreach (var (id, other) in members)
        {
            if (id != speaker && other.Room == own.Room)
                other.Peer.Send(piece);
        }
    }
}
