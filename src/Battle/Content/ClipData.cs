namespace Hufu.Battle;

/// <summary>Timing of an animation clip.</summary>
public sealed record ClipData(float Seconds)
{
    /// <summary>Seconds after the start of a skill's clip at which the skill's actions start, in order.</summary>
    public float[] Events { get; init; } = [];
}
