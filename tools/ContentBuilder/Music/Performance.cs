namespace Hufu.ContentBuilder.Music;

/// <summary>
/// Plays a score like human musicians: slightly out of time, with an accent on the first beat of each bar, and with short pauses between phrases. The
/// notes of a chord start one after the other.
/// </summary>
public sealed class Performance(Score score, IReadOnlyDictionary<string, Player> band)
{
    /// <summary>
    /// Length of the recording before the first beat, in seconds. Grace notes and notes that are played slightly early need this time.
    /// </summary>
    private const float Upbeat = 0.25f;

    /// <summary>Length of the recording after the last beat, in seconds. Notes keep ringing during this time, the gong longest.</summary>
    private const float Tail = 8;

    private const float GraceLength = 0.075f;
    private const float RollLength = 0.078f;
    private const float StrumLength = 0.016f;
    private const float SlideTime = 0.16f;
    private const float LatePart = 0.007f;
    private const float AnswerOfHall = 0.22f;

    /// <summary>Longest pause between two phrases, in seconds.</summary>
    private const float Breath = 0.14f;

    private const float MostOfNote = 0.25f;

    public bool IsOnce => score.IsOnce;

    /// <summary>Length of the piece in seconds.</summary>
    public double Length => score.Order.Sum(part => part.Length * 60d / part.Tempo);

    /// <summary>Returns all tones of the piece. <c>At</c> is the time in seconds at which a tone starts.</summary>
    public IEnumerable<(string Player, double At, Tone Tone)> Tones()
    {
        var start = 0d;
        var heard = new HashSet<Score.Part>(ReferenceEqualityComparer.Instance);
        foreach (var part in score.Order)
        {
            var beat = 60d / part.Tempo;
            var isAgain = !heard.Add(part);
            foreach (var line in part.AllLines)
            {
                var isDrum = band[line.Player].IsDrum;
                var key = isDrum ? 0 : part.Key;
                var notes = isDrum ? line.Notes : Phrasing.Shape(line.Notes, part.Beats, isAgain);
                var place = 0f;
                for (var i = 0; place < part.Length - 0.01f; i = (i + 1) % notes.Length)
                {
                    var note = notes[i];
                    foreach (var (late, tone) in Play(note, key, (float)beat, WeightOf(place, part.Beats)))
                        yield return (line.Player, start + place * beat + late, tone);
                    place += note.Beats;
                }
            }

            start += part.Length * beat;
        }
    }

    public Stereo Render(int rate)
    {
        var loop = (int)(Length * rate);
        var before = score.IsOnce ? LatePart : Upbeat;
        var sound = new Stereo(rate, loop + (int)((before + Tail) * rate));
        var count = 0;
        foreach (var (player, at, tone) in Tones())
        {
            var late = (Paint.Noise.At(count++, 1, 1) - 0.5f) * 2 * LatePart;
            band[player].Play(sound, before + at + late, tone);
        }

        Room.Answer(sound, score.Hall, AnswerOfHall);
        return score.IsOnce ? sound : sound.Fold(loop, (int)(before * rate));
    }

    /// <summary>Returns a factor for the strength of a note. It is highest on the first beat of a bar, and lowest between beats.</summary>
    /// <param name="place">Position of the note in beats.</param>
    private static float WeightOf(float place, int beats)
    {
        if (place % beats < 0.01f)
            return 1.06f;
        return place % 1 < 0.01f ? 1 : 0.93f;
    }

    /// <summary>
    /// Returns a factor for the strength of each strike in a tremolo. Every second strike is weaker, as if played with the weaker hand.
    /// </summary>
    private static float ForceOf(int strike) => strike switch
    {
        0 => 1,
        _ when strike % 2 == 0 => 0.84f,
        _ => 0.76f,
    };

    private static IEnumerable<(float Late, Tone Tone)> Play(Note note, int key, float beat, float weight)
    {
        if (note.IsRest)
            yield break;
        var length = note.Beats * beat;
        if (note.IsBeforeBreath)
            length -= Math.Min(Breath, length * MostOfNote);
        var strength = Math.Clamp(note.Strength * weight * (note.IsAccented ? 1.2f : 1), 0.1f, 1);
        for (var i = 0; i < note.Graces.Length; i++)
        {
            var early = (note.Graces.Length - i) * GraceLength;
            yield return (-early, new Tone(key + note.Graces[i], GraceLength, strength * 0.8f));
        }

        var strikes = note.IsRolled ? Math.Max(2, (int)(length / RollLength)) : 1;
        for (var strike = 0; strike < strikes; strike++)
        {
            for (var i = 0; i < note.Pitches.Length; i++)
            {
                yield return (strike * length / strikes + i * StrumLength, new Tone(key + note.Pitches[i], 0, 0)
                {
                    Length = note.IsShort ? length / 2 : length / strikes,
                    Strength = strength * ForceOf(strike),
                    SlideFrom = -2 * note.Slide,
                    SlideTime = note.Slide == 0 ? 0 : Math.Min(SlideTime, length / 2),
                });
            }
        }
    }
}
