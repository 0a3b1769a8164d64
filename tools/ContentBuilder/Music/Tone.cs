namespace Hufu.ContentBuilder.Music;

/// <summary>A note as an instrument plays it.</summary>
/// <param name="Key">The key number, which may lie between two keys. 60 is middle C.</param>
/// <param name="Length">Seconds until the note is released.</param>
/// <param name="Strength">From 0 to 1.</param>
public readonly record struct Tone(float Key, float Length, float Strength)
{
    /// <summary>Half-tones by which the recording is played higher. For drums, which have a recording of only one key.</summary>
    public float Shift { get; init; }

    /// <summary>
    /// Half-tones between the key and the pitch from which the note slides to it. <see cref="SlideTime"/> is the duration in seconds.
    /// </summary>
    public float SlideFrom { get; init; }

    public float SlideTime { get; init; }

    /// <summary>Factor by which the note rings longer than in its recording. 0 changes nothing.</summary>
    public float Ringing { get; init; }

    /// <summary>Strength of the vibrato in half-tones. Notes with vibrato also swell in volume.</summary>
    public float Vibrato { get; init; }
}
