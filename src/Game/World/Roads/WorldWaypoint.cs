using System.Numerics;

namespace Hufu.Game.World;

/// <summary>A place where roads meet, mostly a city.</summary>
public sealed class WorldWaypoint(int id, Vector3 position)
{
    private readonly List<WorldPath> roads = [];

    public int Id { get; } = id;

    /// <summary>On the ground.</summary>
    public Vector3 Position { get; } = position;

    /// <summary>The roads that lead away, one to each neighbour.</summary>
    public IReadOnlyList<WorldPath> Roads => roads;

    /// <summary>A second road to the same neighbour is never used.</summary>
    internal void Connect(WorldPath road)
    {
        if (!roads.Exists(known => known.FarEnd(Id) == road.FarEnd(Id)))
            roads.Add(road);
    }
}
