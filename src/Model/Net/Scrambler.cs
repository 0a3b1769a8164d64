using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Hufu.Game.Net;

/// <summary>Obfuscates the message bodies that the client sends. Obfuscating a body twice restores the original.</summary>
internal static class Scrambler
{
    public static void Apply(Span<byte> body, uint key)
    {
        var word = BitConverter.IsLittleEndian ? key : BinaryPrimitives.ReverseEndianness(key);
        var words = MemoryMarshal.Cast<byte, uint>(body);
        for (var i = 0; i < words.Length; i++)
            words[i] ^= word;

        foreach (ref var rest in body[(words.Length * 4)..])
        {
            rest ^= (byte)key;
            key >>= 8;
        }
    }
}
