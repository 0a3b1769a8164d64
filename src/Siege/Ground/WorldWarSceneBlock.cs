namespace Hufu.SiegeField;

/// <summary>One of the hexagons that make up the map. <see cref="X"/> is its column and <see cref="Z"/> its row.</summary>
public sealed class WorldWarSceneBlock
{
    public required int BlockId { get; init; }

    public required int X { get; init; }

    public required int Z { get; init; }

    /// <summary>The center of the block's ground.</summary>
    public required Vector3 Position { get; init; }

    /// <summary>
    /// The place for a wall or gate on this block. The walls in a row of blocks must form a straight line, but the centers of these blocks form a
    /// zigzag. So this place is a little beside the block's center.
    /// </summary>
    public Vector3 WallLine => Position + Vector3.UnitZ * Map.RowStep * (X % 2 == 0 ? 0.25f : -0.25f);

    public WorldWarSceneTerrainType TerrainType { get; init; } = WorldWarSceneTerrainType.NORMAL;

    /// <summary>The building that is on the block when the siege begins.</summary>
    public WorldWarSceneBuildingType BuildingType { get; init; }

    public WorldWarSceneForceType BuildingTypeForce { get; init; }

    /// <summary>Returns the way from this block to another one, ignoring their heights.</summary>
    public Vector3 WayTo(WorldWarSceneBlock other) => (other.Position - Position) with { Y = 0 };

    /// <summary>
    /// Returns whether the block's terrain and building let this kind of soldiers enter. For obstacles that stop all soldiers, see <see
    /// cref="WorldWarSceneController.IsBuildingBarrier"/>.
    /// </summary>
    public bool Bears(SoldierType soldiers) => Util.CanWalkOn(soldiers, TerrainType, BuildingOn(BlockId));
}
