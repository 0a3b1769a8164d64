using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Sieges;

/// <summary>
/// Builds flat markings for the ground of a siege, such as arrows and rings. They have a dark edge, so that they are visible on any ground.
/// </summary>
public static class SiegeMarks
{
    private const float Edge = 0.5f;
    private const float Layer = 0.12f;

    /// <summary>Builds an arrow along the z axis. It is as long as the space between the troops on two neighbouring blocks.</summary>
    public static void Arrow(Solid s, SKColor color)
    {
        Shape(Palette.Ink, Edge, 0);
        Shape(color, 0, Layer);

        void Shape(SKColor paint, float more, float y)
        {
            s.Quad(new(-1.7f - more, y, -7 - more), new(-1.7f - more, y, 1), new(1.7f + more, y, 1), new(1.7f + more, y, -7 - more), paint);
            s.Triangle(new(-4.8f - more * 2.2f, y, 0.5f - more), new(0, y, 7.5f + more * 1.8f), new(4.8f + more * 2.2f, y, 0.5f - more), paint);
        }
    }

    /// <summary>Builds a flat ring, for example a hexagon with 6 corners or almost a circle with 24.</summary>
    public static void Ring(Solid s, SKColor color, int corners, float radius, float width)
    {
        Band(s, Palette.Ink, corners, radius + Edge, width + 2 * Edge, 0);
        Band(s, color, corners, radius, width, Layer);
    }

    /// <summary>Builds six triangles that point from the edge of a block to its middle, to mark a target.</summary>
    public static void Sights(Solid s, SKColor color)
    {
        for (var corner = 0; corner < 6; corner++)
        {
            using var _ = s.At(0, 0, 0, corner * 60);
            s.Triangle(new(9.6f, 0, 0), new(15.4f, 0, 3.3f), new(15.4f, 0, -3.3f), Palette.Ink);
            s.Triangle(new(10.6f, Layer, 0), new(14.9f, Layer, 2.4f), new(14.9f, Layer, -2.4f), color);
        }
    }

    /// <summary>Builds the round stone platform where the troops of one side start.</summary>
    public static void Spawn(Solid s, SKColor color)
    {
        Band(s, Houses.Stone.Lighter(0.2f), 12, 12.5f, 12.5f, 0.3f);
        Band(s, color, 12, 11.5f, 1.6f, 0.3f + Layer);
        Band(s, color, 6, 6, 1.2f, 0.3f + Layer);
    }

    private static void Band(Solid s, SKColor color, int corners, float radius, float width, float y)
    {
        s.Band(Corners(radius), Corners(radius - width), color);

        Vector3[] Corners(float reach) =>
            [.. Enumerable.Range(0, corners).Select(corner => new Vector3(MathF.Cos(corner * MathF.Tau / corners) * reach, y, MathF.Sin(corner * MathF.Tau / corners) * reach))];
    }
}
