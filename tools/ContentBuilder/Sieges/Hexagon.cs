using System.Numerics;

namespace Hufu.ContentBuilder.Sieges;

/// <summary>
/// A block of a siege's map, or of the land around the map. The values for terrain, building and side are the same as in the design table for siege
/// maps (worldwarscenepath_path_table).
/// </summary>
public sealed record Hexagon(int Id, int X, int Z, int Terrain, int Building = 0, int Side = 0)
{
    public const float Radius = 16;
    public const float ColumnStep = 1.5f * Radius;
    public const float RowStep = 2 * 0.86602545f * Radius;

    public const int Plain = 1;
    public const int River = 2;
    public const int Woods = 3;
    public const int Hill = 4;

    public const int Base = 1;
    public const int WoodenGate = 20;
    public const int StoneGate = 21;

    /// <summary>The centre of the block. Blocks in odd columns are half a block further along z.</summary>
    public Vector2 Middle => new(X * ColumnStep, (Z + (X & 1) * 0.5f) * RowStep);

    /// <summary>Height of the ground on which troops stand.</summary>
    public float Height => Terrain switch { River => -1.2f, Hill => 3, _ => 0 };

    public bool IsOnMap => Id > 0;

    /// <summary>Returns the vector from a block's centre to one of its six corners. Corner 0 lies on the x axis.</summary>
    public static Vector2 Spoke(int corner) => new Vector2(MathF.Cos(corner * MathF.Tau / 6), MathF.Sin(corner * MathF.Tau / 6)) * Radius;
}
