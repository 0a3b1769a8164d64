namespace Hufu.Engine;

/// <summary>Calculates the checksum of a page in an Ogg file. The content builder also uses this class, to write sounds.</summary>
internal static class OggChecksum
{
    private const uint Polynomial = 0x04c11db7;

    private static readonly uint[] table = [.. Enumerable.Range(0, 256).Select(static value => SumOf((byte)value))];

    public static uint Add(uint sum, byte value) => sum << 8 ^ table[sum >> 24 ^ value];

    private static uint SumOf(byte value)
    {
        var sum = (uint)value << 24;
        for (var bit = 0; bit < 8; bit++)
            sum = (sum & 0x80000000) != 0 ? sum << 1 ^ Polynomial : sum << 1;
        return sum;
    }
}
