namespace Hufu.Battle;

/// <summary>How one kind of projectile flies and hits.</summary>
public sealed record ProjectileData(ProjectileFlight Flight)
{
    public float HorizontalSpeed { get; init; } = 50;

    public float Gravity { get; init; } = 45;

    /// <summary>Seconds that the projectile stays visible after its arrival.</summary>
    public float LifeTime { get; init; }

    /// <summary>
    /// The times at which the projectile hits, in seconds after its arrival. Times later than <see cref="LifeTime"/> are ignored. If the list is
    /// empty, the projectile hits once, on arrival.
    /// </summary>
    public float[] HitTimes { get; init; } = [];

    /// <summary>
    /// Seconds from the moment when the projectile appears at its target until it hits. Only for <see cref="ProjectileFlight.Teleport"/>.
    /// </summary>
    public float ActionDelay { get; init; }

    /// <summary>Sound that is played when the projectile appears at its target. Only for <see cref="ProjectileFlight.Teleport"/>.</summary>
    public string SoundName { get; init; } = "";
}
