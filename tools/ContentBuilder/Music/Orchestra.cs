using Hufu.ContentBuilder.Sheets;

namespace Hufu.ContentBuilder.Music;

/// <summary>Makes the game's music: plays scores with the band and the tunes that stand in a folder.</summary>
public sealed class Orchestra(string folder, SoundFont font)
{
    /// <summary>All pieces are equally loud, in LUFS.</summary>
    private const double Loud = -18;

    private const string Players = "band.tsv";
    private const string SharedTunes = "tunes.score";
    private const float LoudestStraight = 0.75f;
    private const float Lowest = 28;

    private readonly Lazy<Dictionary<string, Player>> band = new(() =>
        Row.Read(Path.Combine(folder, Players)).ToDictionary(row => row.Name, row => Player.Read(row, font)));

    private readonly Lazy<IReadOnlyDictionary<string, Note[]>> tunes = new(() =>
        Score.Read(Path.Combine(folder, SharedTunes), new Dictionary<string, Note[]>(), []).Tunes);

    public IReadOnlyDictionary<string, Player> Band => band.Value;

    public Performance Read(string score) =>
        new(Score.Read(score, tunes.Value, band.Value.Keys), band.Value);

    /// <summary>A whole piece as a loop.</summary>
    public Stereo Play(string score)
    {
        var sound = Read(score).Render(OpusFile.Rate);
        TakeLowest(sound.Left, sound.Rate);
        TakeLowest(sound.Right, sound.Rate);
        var scale = (float)Math.Pow(10, (Loud - Loudness.Of(sound)) / 20);
        for (var i = 0; i < sound.Frames; i++)
        {
            sound.Left[i] = Soften(sound.Left[i] * scale);
            sound.Right[i] = Soften(sound.Right[i] * scale);
        }

        return sound;
    }

    /// <summary>What is too low to hear only takes room from the rest. The loop is led in by its end.</summary>
    private static void TakeLowest(float[] samples, int rate)
    {
        var part = MathF.Tau * Lowest / rate;
        var low = 0f;
        for (var i = Math.Max(0, samples.Length - rate); i < samples.Length; i++)
            low += (samples[i] - low) * part;
        for (var i = 0; i < samples.Length; i++)
        {
            low += (samples[i] - low) * part;
            samples[i] -= low;
        }
    }

    /// <summary>Rounds off the few blows that go beyond the limits.</summary>
    private static float Soften(float sample)
    {
        var loud = MathF.Abs(sample) - LoudestStraight;
        return loud <= 0 ? sample : MathF.Sign(sample) * (LoudestStraight + (1 - LoudestStraight) * MathF.Tanh(loud / (1 - LoudestStraight)));
    }
}
