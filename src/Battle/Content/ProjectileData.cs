namespace Hufu.Battle;

/// <summary>How the shots of one name fly and hit.</summary>
public sealed record ProjectileData(ProjectileFlight Flight)
{
    public float HorizontalSpeed { get; init; } = 50;

    public float Gravity { get; init; } = 45;

    /// <summary>Seconds that it stays after its hit.</summary>
    public float LifeTime { get; init; }

    /// <summary>Seconds after its arrival at which it hits, as far as they lie within its life; without any it hits once, at once.</summary>
    public float[] HitTimes { get; init; } = [];

    /// <summary>Seconds from showing up at the target to the hit.</summary>
    public float ActionDelay { get; init; }

    /// <summary>What is heard when it shows up at its target.</summary>
    public string SoundName { get; init; } = "";
}
