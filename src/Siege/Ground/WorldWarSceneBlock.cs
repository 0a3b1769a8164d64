namespace Hufu.SiegeField;

/// <summary>One hexagon of the map. <see cref="X"/> is its column and <see cref="Z"/> its row.</summary>
public sealed class WorldWarSceneBlock
{
    public required int BlockId { get; init; }

    public required int X { get; init; }

    public required int Z { get; init; }

    /// <summary>The center of the block's ground.</summary>
    public required Vector3 Position { get; init; }

    /// <summary>The point where a wall crosses the block. Walls run straight along x, although their blocks form a zigzag.</summary>
    public Vector3 WallLine => Position + Vector3.UnitZ * Map.RowStep * (X % 2 == 0 ? 0.25f : -0.25f);

    public WorldWarSceneTerrainType TerrainType { get; init; } = WorldWarSceneTerrainType.NORMAL;

    /// <summary>The building on the block at the start of the siege.</summary>
    public WorldWarSceneBuildingType BuildingType { get; init; }

    public WorldWarSceneForceType BuildingTypeForce { get; init; }

    /// <summary>Returns the horizontal vector to another block.</summary>
    public Vector3 WayTo(WorldWarSceneBlock other) => (other.Position - Position) with { Y = 0 };

    /// <summary>Returns whether these soldiers can walk on the block's ground and its current building. Barriers are checked separately.</summary>
    public bool Bears(SoldierType soldiers) => Util.CanWalkOn(soldiers, TerrainType, BuildingOn(BlockId));
}
