using Hufu.ContentBuilder.Music;

namespace Hufu.ContentBuilder.Sounds;

/// <summary>Writes samples as a WAV file with one channel and 16 bits.</summary>
public static class Wave
{
    /// <summary>Samples are rounded to multiples of this number. The difference can't be heard, but the files compress to half the size.</summary>
    private const int Grain = 16;

    /// <summary>
    /// Returns a WAV file. Both channels are mixed into one, because the game itself decides whether a sound comes from the left or the right.
    /// </summary>
    /// <param name="loudness">The loudness that the loudest section should have, in LUFS.</param>
    public static byte[] Write(Stereo sound, float loudness)
    {
        for (var i = 0; i < sound.Frames; i++)
            sound.Left[i] = sound.Right[i] = (sound.Left[i] + sound.Right[i]) / 2;
        var scale = MathF.Pow(10, (float)(loudness - Loudness.OfLoudestMoment(sound)) / 20);
        return Pack([.. sound.Left.Select(sample => sample * scale)], sound.Rate);
    }

    private static byte[] Pack(float[] samples, int rate)
    {
        using var stream = new MemoryStream();
        using var file = new BinaryWriter(stream);
        file.Write("RIFF"u8);
        file.Write(36 + samples.Length * 2);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)1);
        file.Write(rate);
        file.Write(rate * 2);
        file.Write((short)2);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(samples.Length * 2);
        foreach (var sample in samples)
            file.Write((short)(MathF.Round(MathF.Tanh(sample) * short.MaxValue / Grain) * Grain));
        return stream.ToArray();
    }
}
