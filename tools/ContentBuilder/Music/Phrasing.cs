namespace Hufu.ContentBuilder.Music;

/// <summary>
/// Shapes a melody as a singer does: each phrase grows towards its middle and ends softly, what lies higher is louder, and between two
/// phrases there is a breath. A figure that runs on without an end stays even.
/// </summary>
public static class Phrasing
{
    private const int FewestNotes = 4;

    /// <summary>In beats: such a note ends a phrase if the bar ends with it.</summary>
    private const float LongNote = 2;

    private const float Begin = 0.9f;
    private const float Growth = 0.17f;
    private const float End = 0.88f;
    private const float HalfToneHigher = 0.012f;
    private const float MostForHeight = 0.12f;

    /// <param name="beats">Beats of a bar.</param>
    public static Note[] Shape(Note[] notes, int beats)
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
            ShapePhrase(shaped.AsSpan(first..(i + 1)));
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
}
