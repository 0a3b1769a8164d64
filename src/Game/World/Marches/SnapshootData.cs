namespace Hufu.Game.World;

/// <summary>The state of an agent's march when the world scene was left.</summary>
public sealed record SnapshootData
{
    internal int Waypoint { get; init; }

    /// <summary>-1 if the agent is not on a road.</summary>
    internal int Road { get; init; } = -1;

    internal float Percent { get; init; }

    internal bool IsPause { get; init; }

    internal List<int>? Route { get; init; }

    internal int Next { get; init; }

    internal float StartPercent { get; init; }

    internal float EndPercent { get; init; }
}
