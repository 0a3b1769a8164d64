using Hufu.ContentBuilder.Music;
using Hufu.Engine;

namespace Hufu.Play.Tests.Sound;

/// <summary>
/// Records the game's audio output. Set HUFU_SOUND=FOLDER to write it to files there, as raw floats in stereo with 48,000 samples a second.
/// </summary>
internal sealed class Recording : IDisposable
{
    /// <summary>The loudest sample value that the mixer leaves unchanged. The mixer compresses louder samples, which distorts the sound.</summary>
    private const float Bent = 0.7f;

    private static readonly string? folder = Environment.GetEnvironmentVariable("HUFU_SOUND");

    private readonly string name;
    private readonly List<float> samples = [];

    public Recording(string name)
    {
        this.name = name;
        Audio.Recorder = part => samples.AddRange(part);
    }

    public double Loudness
    {
        get
        {
            var heard = new Stereo(Audio.Rate, samples.Count / 2);
            for (var i = 0; i < samples.Count; i++)
                (i % 2 == 0 ? heard.Left : heard.Right)[i / 2] = samples[i];
            return ContentBuilder.Music.Loudness.Of(heard);
        }
    }

    /// <summary>The share of samples that are so loud that the mixer compresses them.</summary>
    public double BentShare => samples.Count(static sample => Math.Abs(sample) > Bent) / (double)samples.Count;

    public void Dispose()
    {
        Audio.Recorder = null;
        if (folder == null)
            return;
        Directory.CreateDirectory(folder);
        using var file = new BinaryWriter(File.Create(Path.Combine(folder, $"{name}.raw")));
        foreach (var sample in samples)
            file.Write(sample);
        File.AppendAllText(Path.Combine(folder, "loudness.txt"), $"{name}\t{Loudness:0.0}\t{BentShare:P2}\t{samples.Count / 2 / Audio.Rate} s\n");
    }

    /// <summary>Checks that the sound is as loud as in the rest of the game and isn't distorted.</summary>
    public void AssertPleasant()
    {
        Assert.InRange(Loudness, -21, -16);
        Assert.InRange(BentShare, 0, 0.001);
    }
}
