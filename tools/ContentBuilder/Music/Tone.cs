namespace Hufu.ContentBuilder.Music;

/// <summary>A note as a player plays it.</summary>
/// <param name="Key">60 is the C in the middle; it may lie between two keys.</param>
/// <param name="Length">Seconds until he lets go.</param>
/// <param name="Strength">0 to 1.</param>
public readonly record struct Tone(float Key, float Length, float Strength)
{
    /// <summary>Half-tones by which the recording of its key is played higher: for drums, which have one each.</summary>
    public float Shift { get; init; }

    /// <summary>Half-tones from which it slides to its key, and the seconds that takes.</summary>
    public float SlideFrom { get; init; }

    public float SlideTime { get; init; }

    /// <summary>How many times as long as its recording says it rings; 0 leaves it as it is.</summary>
    public float Ringing { get; init; }

    /// <summary>How far the pitch of a long note sways, in half-tones; such a note also swells.</summary>
    public float Vibrato { get; init; }
}
