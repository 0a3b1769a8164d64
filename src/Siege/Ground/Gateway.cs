using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.SiegeField;

/// <summary>The passage through a gate. It keeps the figures near the gate between its posts.</summary>
internal readonly record struct Gateway(Vector3 Middle)
{
    /// <summary>Distance from the center to a figure that touches a post.</summary>
    private const float HalfWidth = 4.8f;

    /// <summary>Half the depth of the wall, including the space for figures beside it.</summary>
    private const float HalfDepth = 4.5f;

    /// <summary>In front of the wall and behind it, the passage gets wider by this much per unit.</summary>
    private const float Slope = 1.3f;

    /// <summary>Returns the gate on a block; null if there is none.</summary>
    public static Gateway? On(WorldWarSceneBlock block) =>
        BuildingOn(block.BlockId) is Kind.WOOD_GATE_OPEN or Kind.STONE_GATE_OPEN ? new Gateway(block.WallLine) : null;

    /// <summary>Returns the point itself, or the nearest point beside it that isn't inside the wall. Walls run along x.</summary>
    public Vector3 Clear(Vector3 point)
    {
        var room = HalfWidth + MathF.Max(0, MathF.Abs(point.Z - Middle.Z) - HalfDepth) * Slope;
        return point with { X = Math.Clamp(point.X, Middle.X - room, Middle.X + room) };
    }
}
