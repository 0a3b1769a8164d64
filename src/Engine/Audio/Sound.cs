/*
 * Turns the bytes of a sound file into 16-bit samples for playback, and can write mono samples
 * back as a WAV file. The format is recognized by the file's content, and one of three private
 * readers takes over. The Vorbis and WAV readers decode everything at once and finish in a shared
 * check that rejects unusable channel counts, rates and empty sounds. The Opus reader keeps the
 * compressed file instead and leaves the sample array empty, so code that plays a sound must look
 * at Packed before it uses Samples. Stereo samples alternate between left and right.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using NVorbis;

namespace Hufu.Engine;

/// <summary>A recorded sound, ready to be mixed. Opus sounds, such as music, stay compressed in memory and are decoded during playback.</summary>
public sealed class Sound(string name, int channels, int rate, short[] samples)
{
    private const int PlainFormat = 1;
    private const int FloatFormat = 3;
    private const int ExtendedFormat = 0xFFFE;

    public string Name { get; } = name;

    /// <summary>1 (mono) or 2 (stereo).</summary>
    public int Channels { get; } = channels;

    /// <summary>Sample rate in Hz: the number of samples per second and channel.</summary>
    public int Rate { get; } = rate;

    /// <summary>
    /// Samples per channel. The division drops an incomplete last frame: 5 stereo samples give 2
    /// frames. Opus sounds pass no samples, so their reader sets this value itself.
    /// </summary>
    public int Frames { get; private init; } = samples.Length / channels;

    /// <summary>Length in seconds.</summary>
    public double Length => (double)Frames / Rate;

    internal short[] Samples { get; } = samples;

    /// <summary>The compressed file, or null if the samples are already decoded.</summary>
    internal OpusFile? Packed { get; private init; }

    /// <summary>Reads a WAV, Ogg Vorbis or Ogg Opus file. May be called from any thread.</summary>
    public static Sound Read(byte[] file, string name = "")
    {
        // Must come before the "OggS" check, because Ogg Opus files start with the same four bytes
        // and would otherwise go to the Vorbis reader.
        if (OpusFile.Is(file))
            return ReadOpus(file, name);
        if (file.AsSpan().StartsWith("OggS"u8))
            return ReadOgg(file, name);
        if (file.AsSpan().StartsWith("RIFF"u8))
            return ReadWave(file, name);
        throw new InvalidDataException($"'{name}' is no sound.");
    }

    /// <summary>Creates a mono WAV file.</summary>
    public static byte[] Write(ReadOnlySpan<short> samples, int rate)
    {
        const int head = 44;
        var file = new byte[head + samples.Length * sizeof(short)];
        var writer = new BinaryWriter(new MemoryStream(file));
        writer.Write("RIFF"u8);
        // The RIFF size leaves out its own 8-byte header. Two samples make a file of 48 bytes,
        // with 40 written here and 4 as the size of the data chunk.
        writer.Write(file.Length - 8);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)PlainFormat);
        writer.Write((short)1);
        writer.Write(rate);
        writer.Write(rate * sizeof(short));
        writer.Write((short)sizeof(short));
        writer.Write((short)(8 * sizeof(short)));
        writer.Write("data"u8);
        writer.Write(file.Length - head);
        MemoryMarshal.AsBytes(samples).CopyTo(file.AsSpan(head));
        return file;
    }

    private static Sound ReadOpus(byte[] file, string name)
    {
        var packed = new OpusFile(file, name);
        // Decode one packet now. The first call of the decoder is slow, and the mixer can't wait for it.
        new OpusReader(packed).At(0);
        return new Sound(name, OpusFile.Channels, OpusFile.Rate, []) { Packed = packed, Frames = packed.Frames };
    }

    private static Sound ReadOgg(byte[] file, string name)
    {
        using var reader = new VorbisReader(new MemoryStream(file), true);
        // TotalSamples counts per channel, so it is multiplied to reserve room for both.
        var samples = new List<short>((int)reader.TotalSamples * reader.Channels);
        var part = new float[4096 * reader.Channels];
        while (reader.ReadSamples(part, 0, part.Length) is > 0 and var count)
        {
            foreach (var sample in part.AsSpan(0, count))
                samples.Add(ToShort(sample));
        }

        return Make(name, reader.Channels, reader.SampleRate, [.. samples]);
    }

    private static Sound ReadWave(ReadOnlySpan<byte> file, string name)
    {
        var format = 0;
        var channels = 0;
        var rate = 0;
        var bits = 0;
        // Skips the 12 bytes of the RIFF header, then walks the chunks. Each has a 4-byte name and
        // a 4-byte size before its content.
        for (var rest = file[12..]; rest.Length >= 8;)
        {
            // Limited to the bytes that are left, so a data chunk that is cut off or claims too
            // large a size still yields the samples present.
            var size = Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]), (uint)rest.Length - 8);
            var chunk = rest.Slice(8, (int)size);
            if (rest.StartsWith("fmt "u8))
            {
                format = BinaryPrimitives.ReadUInt16LittleEndian(chunk);
                channels = BinaryPrimitives.ReadUInt16LittleEndian(chunk[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]);
                bits = BinaryPrimitives.ReadUInt16LittleEndian(chunk[14..]);
                // The extended format stores the actual format in the first two bytes of its
                // subformat field, at offset 24.
                if (format == ExtendedFormat)
                    format = BinaryPrimitives.ReadUInt16LittleEndian(chunk[24..]);
            }
            else if (rest.StartsWith("data"u8))
            {
                // Returns at the first data chunk, so the format chunk must come earlier.
                // Otherwise format and bits are still 0, and ReadSamples throws.
                return Make(name, channels, rate, ReadSamples(chunk, format, bits, name));
            }

            // Chunks are padded to an even length: a size of 5 advances by 14 bytes. The limit
            // covers a last chunk whose padding byte is missing.
            rest = rest[Math.Min(rest.Length, 8 + (int)size + ((int)size & 1))..];
        }

        throw new InvalidDataException($"The sound '{name}' holds no samples.");
    }

    private static short[] ReadSamples(ReadOnlySpan<byte> data, int format, int bits, string name)
    {
        if ((format, bits) == (PlainFormat, 16))
            return MemoryMarshal.Cast<byte, short>(data).ToArray();
        if ((format, bits) != (FloatFormat, 32))
            throw new InvalidDataException($"The sound '{name}' has {bits} bits of kind {format}; 16 bits or floats can be played.");
        var floats = MemoryMarshal.Cast<byte, float>(data);
        var samples = new short[floats.Length];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = ToShort(floats[i]);
        return samples;
    }

    private static Sound Make(string name, int channels, int rate, short[] samples)
    {
        if (channels is not (1 or 2) || rate <= 0)
            throw new InvalidDataException($"The sound '{name}' has {channels} channels at {rate} Hz.");
        // Demands at least one whole frame, so a single sample is enough for mono but not for
        // stereo.
        if (samples.Length < channels)
            throw new InvalidDataException($"The sound '{name}' is empty.");
        return new Sound(name, channels, rate, samples);
    }

    /// <summary>
    /// Clamping keeps loud samples from overflowing: 1.5 becomes 32767, -1 becomes -32767, and 0.5
    /// is cut to 16383.
    /// </summary>
    private static short ToShort(float sample) => (short)(Math.Clamp(sample, -1, 1) * short.MaxValue);
}
