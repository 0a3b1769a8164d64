namespace Hufu.ContentBuilder.Music;

/// <summary>A note with the values that an instrument needs to play it.</summary>
/// <param name="Key">The key number. 60 is middle C. Values between two keys are allowed.</param>
/// <param name="Length">Number of seconds until the note is released.</param>
/// <param name="Strength">From 0 to 1.</param>
public readonly record struct Tone(float Key, float Length, float Strength)
{
    /// <summary>
    /// Number of half-tones by which the recording is played higher. Only used for drums: their <see cref="Key"/> selects the kind of drum, so it
    /// can't also set the pitch.
    /// </summary>
    public float Shift { get; init; }

    /// <summary>
    /// Difference between the pitch at the start of the note and the note's own pitch, in half-tones. Negative if the note starts lower. The sound
    /// then slides to the note's own pitch within <see cref="SlideTime"/> seconds.
    /// </summary>
    public float SlideFrom { get; init; }

    public float SlideTime { get; init; }

    /// <summary>
    /// Makes the note fade more slowly, and sound duller over time. With 2, the note takes twice as long to fade. With 0, the note sounds as in the
    /// recording.
    /// </summary>
    public float Ringing { get; init; }

    /// <summary>Strength of the vibrato in half-tones. The volume of notes with vibrato rises and falls too.</summary>
    public float Vibrato { get; init; }
}
