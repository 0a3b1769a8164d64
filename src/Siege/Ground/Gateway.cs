using Kind = Hufu.Tables.WorldWarSceneBuildingType;

namespace Hufu.SiegeField;

/// <summary>The way through a wall. Whoever comes near it keeps between its posts.</summary>
internal readonly record struct Gateway(Vector3 Middle)
{
    /// <summary>From its middle to a man who brushes a post.</summary>
    private const float HalfWidth = 4.8f;

    /// <summary>Of the masonry, with the men who stand at it.</summary>
    private const float HalfDepth = 4.5f;

    /// <summary>Before and behind it the way widens by so much with each unit.</summary>
    private const float Slope = 1.3f;

    /// <summary>That of a block; null when it has none.</summary>
    public static Gateway? On(WorldWarSceneBlock block) =>
        BuildingOn(block.BlockId) is Kind.WOOD_GATE_OPEN or Kind.STONE_GATE_OPEN ? new Gateway(block.WallLine) : null;

    /// <summary>The point, or the nearest beside it at which no masonry stands. Walls run along x.</summary>
    public Vector3 Clear(Vector3 point)
    {
        var room = HalfWidth + MathF.Max(0, MathF.Abs(point.Z - Middle.Z) - HalfDepth) * Slope;
        return point with { X = Math.Clamp(point.X, Middle.X - room, Middle.X + room) };
    }
}
