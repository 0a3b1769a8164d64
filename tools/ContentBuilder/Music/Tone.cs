namespace Hufu.ContentBuilder.Music;

/// <summary>A note with the values that an instrument needs to play it.</summary>
/// <param name="Key">The key number. 60 is middle C. Values between two keys are allowed.</param>
/// <param name="Length">Number of seconds until the note is released.</param>
/// <param name="Strength">From 0 to 1.</param>
public readonly record struct Tone(float Key, float Length, float Strength)
{
    /// <summary>
    /// Number of half-tones by which the recorded sound of a drum is raised. A negative number lowers the sound. Always 0 for other instruments. Set
    /// by <see cref="Player.Play"/>.
    /// </summary>
    public float Shift { get; init; }

    /// <summary>
    /// The note starts this many half-tones above its own pitch, or below it if the value is negative. The note then slides to its own pitch within
    /// <see cref="SlideTime"/> seconds.
    /// </summary>
    public float SlideFrom { get; init; }

    public float SlideTime { get; init; }

    /// <summary>
    /// Makes the note ring longer. A value above 1 multiplies the time that the note takes to fade. Any value above 0 also makes the note gradually
    /// duller while it sounds. The default 0 has no effect.
    /// </summary>
    public float Ringing { get; init; }

    /// <summary>Strength of the vibrato in half-tones. The volume of notes with vibrato rises and falls too.</summary>
    public float Vibrato { get; init; }
}
