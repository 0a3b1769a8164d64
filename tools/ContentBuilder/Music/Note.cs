namespace Hufu.ContentBuilder.Music;

/// <summary>A written note or, without pitches, a rest.</summary>
/// <param name="Beats">How long it lasts.</param>
/// <param name="Pitches">Half-tones above the key's "1"; several are a chord.</param>
public sealed record Note(float Beats, int[] Pitches)
{
    /// <summary>0 to 1.</summary>
    public float Strength { get; init; }

    /// <summary>Quick notes right before it.</summary>
    public int[] Graces { get; init; } = [];

    /// <summary>1 slides up into it, -1 down.</summary>
    public int Slide { get; init; }

    public bool IsAccented { get; init; }

    /// <summary>Cut off at half its length.</summary>
    public bool IsShort { get; init; }

    /// <summary>Struck again and again while it lasts.</summary>
    public bool IsRolled { get; init; }

    /// <summary>The last of a phrase: it ends a little early.</summary>
    public bool IsBeforeBreath { get; init; }

    public bool IsRest => Pitches.Length == 0;
}
