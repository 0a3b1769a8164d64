using Hufu.ContentBuilder.Build;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Sheets;

namespace Hufu.ContentBuilder.Music;

/// <summary>Makes the game's music: plays the scores of the content with its band.</summary>
public sealed class Orchestra(Project project)
{
    private const string Scores = "content/sounds/music";
    private const string Players = "content/sounds/band.tsv";
    private const string SharedTunes = "content/sounds/tunes.score";

    /// <summary>All pieces are equally loud, in LUFS: those that go round as a whole, the others in their loudest moment.</summary>
    private const double Loud = -17;

    /// <summary>Above this a blow is rounded off, so that there is room for what else is heard in the game.</summary>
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

    /// <summary>The players by name.</summary>
    public IReadOnlyDictionary<string, Player> Band => band.Value;

    /// <summary>All files that a piece is made from.</summary>
    public string[] SourcesOf(string piece) =>
    [
        ScoreOf(piece), project.At(Players), project.At(SharedTunes), project.At("package-lock.json"), .. project.Code("Music"),
    ];

    public Performance Read(string piece) => ReadScore(ScoreOf(piece));

    /// <summary>Reads a score that may lie anywhere.</summary>
    public Performance ReadScore(string file)
    {
        var score = Score.Read(file, tunes.Value, [.. Band.Keys]);
        return score.Order.Count > 0 ? new Performance(score, Band) : throw new FaultException(file, 0, "no part is played");
    }

    /// <summary>A piece as the file that the game plays.</summary>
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

    /// <summary>Takes away what is too low to hear, and gives the recordings more air. The loop is led in by its end.</summary>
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
