namespace Hufu.ContentBuilder.Music;

/// <summary>
/// Shapes a melody as a singer would. Each phrase gets louder towards its middle and ends softly, and high notes are louder. There is a short pause
/// after each phrase. When a phrase is repeated, its highest note gets a grace note. Notes that don't form a phrase stay unchanged.
/// </summary>
public static class Phrasing
{
    private const int FewestNotes = 4;

    /// <summary>A note with at least this many beats ends a phrase if it is the last note of a bar.</summary>
    private const float LongNote = 2;

    private const float Begin = 0.9f;
    private const float Growth = 0.17f;
    private const float End = 0.88f;
    private const float HalfToneHigher = 0.012f;
    private const float MostForHeight = 0.12f;

    /// <param name="beats">Beats per bar.</param>
    /// <param name="isAgain">Whether these notes have already been played in this piece.</param>
    public static Note[] Shape(Note[] notes, int beats, bool isAgain)
    {
        var shaped = (Note[])notes.Clone();
        var first = 0;
        var place = 0f;
        for (var i = 0; i < notes.Length; i++)
        {
            place += notes[i].Beats;
            if (notes[i].IsRest)
            {
                first = i + 1;
                continue;
            }

            var isBeforeRest = i + 1 < notes.Length && notes[i + 1].IsRest;
            var isLongAtBarEnd = notes[i].Beats >= LongNote && place % beats < 0.01f;
            if (i - first + 1 < FewestNotes || !(isBeforeRest || isLongAtBarEnd))
                continue;
            var phrase = shaped.AsSpan(first..(i + 1));
            ShapePhrase(phrase);
            if (isAgain)
                Adorn(phrase, beats);
            first = i + 1;
        }

        return shaped;
    }

    private static void ShapePhrase(Span<Note> phrase)
    {
        var length = 0f;
        var height = 0f;
        foreach (var note in phrase)
        {
            length += note.Beats;
            height += note.Pitches[^1] * note.Beats;
        }

        var middle = height / length;
        var place = 0f;
        for (var i = 0; i < phrase.Length; i++)
        {
            var isLast = i == phrase.Length - 1;
            var swell = isLast ? End : Begin + Growth * MathF.Sin(MathF.PI * place / length);
            var lift = Math.Clamp((phrase[i].Pitches[^1] - middle) * HalfToneHigher, -MostForHeight, MostForHeight);
            place += phrase[i].Beats;
            phrase[i] = phrase[i] with { Strength = phrase[i].Strength * swell * (1 + lift), IsBeforeBreath = isLast };
        }
    }

    /// <summary>
    /// Adds a grace note (a very short extra note) before the highest note of a phrase. Only changes phrases that are longer than a bar and contain a
    /// note shorter than a beat. Other phrases may be bass lines or rows of chords, which should stay plain. Also changes nothing if the highest note
    /// is shorter than a beat, is a chord, is already decorated, or is the first note of the phrase.
    /// </summary>
    private static void Adorn(Span<Note> phrase, int beats)
    {
        var isLively = false;
        var length = 0f;
        var highest = 0;
        for (var i = 0; i < phrase.Length; i++)
        {
            isLively |= phrase[i].Beats < 1;
            length += phrase[i].Beats;
            if (phrase[i].Pitches[^1] > phrase[highest].Pitches[^1])
                highest = i;
        }

        var top = phrase[highest];
        if (isLively && length > beats && highest > 0 && top is { Beats: >= 1, Pitches: [var pitch], Graces: [], Slide: 0, IsRolled: false })
            phrase[highest] = top with { Graces = [Notation.Move(pitch, -1)] };
    }
}
