using System.Buffers.Binary;

namespace Hufu.LocalServer.Net;

/// <summary>
/// A message in the form in which it is sent over the network: a header, followed by the encoded body. The header contains five numbers of 32 bits
/// each (little-endian): the length of the whole message in bytes, the sequence number, the message id, the result code and 0. Clients scramble the
/// body, servers don't.
/// </summary>
internal readonly record struct Frame(MessageId Type, uint Sequence, byte[] Body)
{
    private const int HeaderSize = 20;
    private const int MaxSize = 4 << 20;

    /// <summary>Reads the next frame from a client. Returns null if the client has disconnected or sends an invalid frame.</summary>
    public static async ValueTask<Frame?> Read(Peer peer)
    {
        var header = new byte[HeaderSize];
        if (!await peer.Fill(header))
            return null;
        var size = Word(header, 0);
        if (size is < HeaderSize or > MaxSize)
            return null;
        var body = new byte[size - HeaderSize];
        if (!await peer.Fill(body))
            return null;
        Unscramble(body);
        return new Frame((MessageId)Word(header, 2), Word(header, 1), body);
    }

    public static byte[] Write(Outgoing message, uint sequence)
    {
        var frame = new byte[HeaderSize + message.Body.Length];
        Put(frame, 0, (uint)frame.Length);
        Put(frame, 1, sequence);
        Put(frame, 2, (uint)message.Type);
        Put(frame, 3, (uint)message.Error);
        message.Body.CopyTo(frame, HeaderSize);
        return frame;
    }

    /// <summary>Decodes a body in which every byte was XORed with a key of four bytes.</summary>
    private static void Unscramble(Span<byte> body)
    {
        Span<byte> key = stackalloc byte[4];
        BinaryPrimitives.WriteUInt32LittleEndian(key, ScramblerKey.Value);
        for (var i = 0; i < body.Length; i++)
            body[i] ^= key[i & 3];
    }

    private static uint Word(byte[] header, int index) => BinaryPrimitives.ReadUInt32LittleEndian(header.AsSpan(index * 4));

    private static void Put(byte[] frame, int index, uint word) => BinaryPrimitives.WriteUInt32LittleEndian(frame.AsSpan(index * 4), word);
}
