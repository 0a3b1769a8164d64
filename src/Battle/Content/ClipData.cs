namespace Hufu.Battle;

/// <summary>How long a movement of a figure takes.</summary>
public sealed record ClipData(float Seconds)
{
    /// <summary>The seconds of a skill's clip at which its actions start, one after another.</summary>
    public float[] Events { get; init; } = [];
}
