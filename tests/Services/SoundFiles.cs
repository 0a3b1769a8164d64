/*
 * Builds small wave files in memory, writing the header fields in their fixed order and then the
 * samples.
 */
namespace Hufu.Tests.Services;

internal static class SoundFiles
{
    public const int Rate = 48000;

    /// <summary>Makes a wave file with one channel.</summary>
    public static byte[] Wave(short[] samples)
    {
        var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        // This size leaves out the first 8 bytes: 36 is the rest of the 44-byte header, followed
        // by two bytes per sample.
        writer.Write(36 + samples.Length * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(Rate);
        writer.Write(Rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(samples.Length * 2);
        foreach (var sample in samples)
            writer.Write(sample);
        return file.ToArray();
    }
}
