namespace Hufu.Engine;

/// <summary>The mixer's state of a <see cref="Voice"/>: playback position and the volumes of both channels.</summary>
internal sealed class VoiceTrack
{
    public volatile bool IsOver;
    public volatile bool IsEnding;
    public volatile bool Loops;
    public volatile float TargetLeft;
    public volatile float TargetRight;

    /// <summary>Number of times a loop has reached its end.</summary>
    public volatile int Passes;

    /// <summary>Decodes the sound if it is compressed.</summary>
    public OpusReader? Reader;

    /// <summary>
    /// Playback speed: the number of the sound's frames that are played per output frame. Depends on the sound's sample rate and pitch. 0 while the
    /// sound is paused.
    /// </summary>
    public double Step;

    /// <summary>Number of output frames before the sound starts.</summary>
    public long Delay;

    public double Position;
    public float Left;
    public float Right;

    public bool IsSilent => (Left, Right, TargetLeft, TargetRight) == (0, 0, 0, 0);
}
