using NVorbis;

namespace Hufu.ContentBuilder.Music;

/// <summary>
/// The mono recording of a single note. It is decoded when it is first played. A part of it can be repeated, so that the note can have any length.
/// </summary>
public sealed class Recording(string name, ReadOnlyMemory<byte> packed)
{
    private readonly Lazy<float[]> samples = new(() => Unpack(packed));

    public string Name => name;

    public int Rate { get; init; }

    /// <summary>Key number of the recorded note. <see cref="Cents"/> corrects recordings that are slightly out of tune.</summary>
    public int Key { get; init; }

    public int Cents { get; init; }

    public int LoopStart { get; init; }

    public int LoopEnd { get; init; }

    public float[] Samples => samples.Value;

    private static float[] Unpack(ReadOnlyMemory<byte> packed)
    {
        using var reader = new VorbisReader(new MemoryStream(packed.ToArray()));
        var samples = new float[reader.TotalSamples];
        for (var at = 0; at < samples.Length;)
        {
            var count = reader.ReadSamples(samples, at, samples.Length - at);
            if (count == 0)
                break;
            at += count;
        }

        return samples;
    }
}
