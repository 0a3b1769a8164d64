namespace Hufu.Battle;

/// <summary>Timing of an animation clip.</summary>
public sealed record ClipData(float Seconds)
{
    /// <summary>The times at which the actions of a skill start, in seconds since the start of the skill's clip.</summary>
    public float[] Events { get; init; } = [];
}
