namespace Hufu.Game.World;

/// <summary>Stores the march of a <see cref="WorldAgent"/> when the player leaves the world, so that it can continue later.</summary>
public sealed record SnapshootData
{
    internal int Waypoint { get; init; }

    /// <summary>Id of the current road; -1 if there is none.</summary>
    internal int Road { get; init; } = -1;

    internal float Percent { get; init; }

    internal bool IsPause { get; init; }

    internal List<int>? Route { get; init; }

    internal int Next { get; init; }

    internal float StartPercent { get; init; }

    internal float EndPercent { get; init; }
}
