namespace Hufu.ContentBuilder.Music;

/// <summary>A written note, or a rest if it has no pitches.</summary>
/// <param name="Beats">The length in beats.</param>
/// <param name="Pitches">Half-tones above the tone "1" of the key. Several pitches form a chord.</param>
public sealed record Note(float Beats, int[] Pitches)
{
    /// <summary>Loudness from 0 to 1.</summary>
    public float Strength { get; init; }

    /// <summary>Pitches of the grace notes, which are played quickly just before the note.</summary>
    public int[] Graces { get; init; } = [];

    /// <summary>1 to slide up to the note, -1 to slide down, 0 for no slide.</summary>
    public int Slide { get; init; }

    public bool IsAccented { get; init; }

    /// <summary>Whether the note ends after half its length.</summary>
    public bool IsShort { get; init; }

    /// <summary>Whether the note is struck repeatedly for its whole length.</summary>
    public bool IsRolled { get; init; }

    /// <summary>Whether the note is the last of a phrase. Such a note ends a little early.</summary>
    public bool IsBeforeBreath { get; init; }

    public bool IsRest => Pitches.Length == 0;
}
