namespace Hufu.Engine;

/// <summary>Where a voice stands in its sound and how loud each ear hears it; the mixer's own part of a <see cref="Voice"/>.</summary>
internal sealed class VoiceTrack
{
    public volatile bool IsOver;
    public volatile bool IsEnding;
    public volatile bool Loops;
    public volatile float TargetLeft;
    public volatile float TargetRight;

    /// <summary>How many times a loop has come to its end.</summary>
    public volatile int Passes;

    /// <summary>Unpacks a sound that is packed.</summary>
    public OpusReader? Reader;

    /// <summary>Frames of the sound for each frame that is heard.</summary>
    public double Step;

    /// <summary>Frames to wait before it begins.</summary>
    public long Delay;

    public double Position;
    public float Left;
    public float Right;

    public bool IsSilent => (Left, Right, TargetLeft, TargetRight) == (0, 0, 0, 0);
}
