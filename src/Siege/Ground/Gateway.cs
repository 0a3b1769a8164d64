using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.SiegeField;

/// <summary>An open gate in a wall. Corrects the positions of figures in the gate, so that they don't touch the wall.</summary>
internal readonly record struct Gateway(Vector3 Middle)
{
    /// <summary>Half the width of the passage that figures can use.</summary>
    private const float HalfWidth = 4.8f;

    /// <summary>Half the thickness of the wall, plus the space that a figure needs in front of it.</summary>
    private const float HalfDepth = 4.5f;

    /// <summary>The passage widens like a funnel on both sides of the wall. A higher value makes the funnels wider.</summary>
    private const float Slope = 1.3f;

    /// <summary>Returns the open gate on a block; null if there is none.</summary>
    public static Gateway? On(WorldWarSceneBlock block) =>
        BuildingOn(block.BlockId) is Kind.WOOD_GATE_OPEN or Kind.STONE_GATE_OPEN ? new Gateway(block.WallLine) : null;

    /// <summary>
    /// Returns the nearest point in the gate's passage if <paramref name="point"/> is inside the wall. Otherwise returns <paramref name="point"/>.
    /// </summary>
    public Vector3 Clear(Vector3 point)
    {
        var room = HalfWidth + MathF.Max(0, MathF.Abs(point.Z - Middle.Z) - HalfDepth) * Slope;
        return point with { X = Math.Clamp(point.X, Middle.X - room, Middle.X + room) };
    }
}
