namespace Hufu.ContentBuilder.Music;

/// <summary>A note or a chord in a score. Without pitches, it is a rest.</summary>
/// <param name="Beats">The length in beats.</param>
/// <param name="Pitches">The pitches in half-tones, counted from the note that is written as "1" in the score. Several pitches form a chord.</param>
public sealed record Note(float Beats, int[] Pitches)
{
    /// <summary>Loudness from 0 to 1.</summary>
    public float Strength { get; init; }

    /// <summary>Pitches of the grace notes, which are played quickly just before the note.</summary>
    public int[] Graces { get; init; } = [];

    /// <summary>1 if the pitch slides up to the note, -1 if it slides down to it, 0 if it doesn't slide.</summary>
    public int Slide { get; init; }

    public bool IsAccented { get; init; }

    /// <summary>Whether the note only sounds for half of its length.</summary>
    public bool IsShort { get; init; }

    /// <summary>Whether the note is struck repeatedly for its whole length.</summary>
    public bool IsRolled { get; init; }

    /// <summary>Whether the note is the last of a phrase. Such a note ends a little early.</summary>
    public bool IsBeforeBreath { get; init; }

    public bool IsRest => Pitches.Length == 0;
}
