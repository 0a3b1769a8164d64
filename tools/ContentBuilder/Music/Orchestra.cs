using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Sheets;

namespace Hufu.ContentBuilder.Music;

/// <summary>Creates the game's music: it plays the scores in content/sounds with recorded instruments.</summary>
public sealed class Orchestra(Project project)
{
    private const string Scores = "content/sounds/music";
    private const string Players = "content/sounds/band.tsv";
    private const string SharedTunes = "content/sounds/tunes.score";

    /// <summary>
    /// All pieces of music are brought to this loudness. The unit is LUFS, which measures how loud people perceive a sound. If a piece repeats, the
    /// average loudness of the whole piece counts. If a piece plays only once, its loudest moment counts.
    /// </summary>
    private const double Loud = -17;

    /// <summary>Samples above this value are made softer, so that music and other sounds together don't exceed the maximum.</summary>
    private const float LoudestStraight = 0.5f;

    private const float Loudest = 0.75f;
    private const float Lowest = 28;
    private const float AirAbove = 3500;
    private const float Air = 0.6f;

    private readonly Lazy<IReadOnlyDictionary<string, Player>> band = new(() =>
    {
        var font = SoundFont.Read(Packages.Instruments);
        return Row.Read(project.At(Players)).ToDictionary(row => row.Name, row => Player.Read(row, font));
    });

    private readonly Lazy<IReadOnlyDictionary<string, Note[]>> tunes = new(() =>
        Score.Read(project.At(SharedTunes), new Dictionary<string, Note[]>(), []).Tunes);

    /// <summary>The names of all pieces.</summary>
    public IEnumerable<string> Pieces => project.Files(Scores, "*.score").Select(file => Path.GetFileNameWithoutExtension(file));

    /// <summary>The musicians by name.</summary>
    public IReadOnlyDictionary<string, Player> Band => band.Value;

    /// <summary>Returns all files that a piece of music depends on. If one of them changes, the piece is built again.</summary>
    public string[] SourcesOf(string piece) =>
    [
        ScoreOf(piece), project.At(Players), project.At(SharedTunes), project.At("package-lock.json"), .. project.Code("Music"),
    ];

    public Performance Read(string piece) => ReadScore(ScoreOf(piece));

    /// <summary>Reads a piece of music from any file, also from one outside the content folder.</summary>
    public Performance ReadScore(string file)
    {
        var score = Score.Read(file, tunes.Value, [.. Band.Keys]);
        return score.Order.Count > 0 ? new Performance(score, Band) : throw new FaultException(file, 0, "no part is played");
    }

    /// <summary>Plays a piece of music and returns it as an Ogg Opus file.</summary>
    public byte[] Pack(string piece)
    {
        var performance = Read(piece);
        var sound = performance.Render(OpusFile.Rate);
        Polish(sound.Left, sound.Rate);
        Polish(sound.Right, sound.Rate);
        var loudness = performance.IsOnce ? Loudness.OfLoudestMoment(sound) : Loudness.Of(sound);
        var scale = (float)Math.Pow(10, (Loud - loudness) / 20);
        for (var i = 0; i < sound.Frames; i++)
        {
            sound.Left[i] = Soften(sound.Left[i] * scale);
            sound.Right[i] = Soften(sound.Right[i] * scale);
        }

        return OpusFile.Write(sound);
    }

    private string ScoreOf(string piece) => project.At($"{Scores}/{piece}.score");

    /// <summary>
    /// Removes tones that are too low to hear, and makes high tones louder. The filter treats the end of the piece as if it were played right before
    /// the start. This prevents a click when the piece is repeated.
    /// </summary>
    private static void Polish(float[] samples, int rate)
    {
        var lowPart = MathF.Tau * Lowest / rate;
        var bodyPart = MathF.Tau * AirAbove / rate;
        var low = 0f;
        var body = 0f;
        for (var i = -Math.Min(rate, samples.Length); i < samples.Length; i++)
        {
            var sample = i < 0 ? samples[samples.Length + i] : samples[i];
            low += (sample - low) * lowPart;
            body += (sample - body) * bodyPart;
            if (i >= 0)
                samples[i] = sample - low + (sample - body) * Air;
        }
    }

    private static float Soften(float sample)
    {
        const float Room = Loudest - LoudestStraight;
        var loud = MathF.Abs(sample) - LoudestStraight;
        return loud <= 0 ? sample : MathF.Sign(sample) * (LoudestStraight + Room * MathF.Tanh(loud / Room));
    }
}
