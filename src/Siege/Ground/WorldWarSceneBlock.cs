namespace Hufu.SiegeField;

/// <summary>One hexagon of the map. <see cref="X"/> is its column and <see cref="Z"/> its row.</summary>
public sealed class WorldWarSceneBlock
{
    public required int BlockId { get; init; }

    public required int X { get; init; }

    public required int Z { get; init; }

    /// <summary>The middle of its ground.</summary>
    public required Vector3 Position { get; init; }

    /// <summary>Where a wall crosses it. Walls run straight along x, through the zigzag of their blocks.</summary>
    public Vector3 WallLine => Position + Vector3.UnitZ * Map.RowStep * (X % 2 == 0 ? 0.25f : -0.25f);

    public WorldWarSceneTerrainType TerrainType { get; init; } = WorldWarSceneTerrainType.NORMAL;

    /// <summary>What the map has on it at the start.</summary>
    public WorldWarSceneBuildingType BuildingType { get; init; }

    public WorldWarSceneForceType BuildingTypeForce { get; init; }

    /// <summary>The level way to another block.</summary>
    public Vector3 WayTo(WorldWarSceneBlock other) => (other.Position - Position) with { Y = 0 };

    /// <summary>Whether its ground and what stands on it now bear these soldiers. Barriers are a matter of their own.</summary>
    public bool Bears(SoldierType soldiers) => Util.CanWalkOn(soldiers, TerrainType, BuildingOn(BlockId));
}
