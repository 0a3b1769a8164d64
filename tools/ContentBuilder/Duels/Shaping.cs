using System.Numerics;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Duels;

/// <summary>
/// Detailed shapes for the figures of duels, which are seen from close up. Each shape except <see cref="Leaf"/> gets its own dark outline.
/// </summary>
internal static class Shaping
{
    private const int Sides = 10;

    /// <summary>
    /// Adds a horizontal round shape, such as a horse's body. The shape connects several upright ovals, listed from the lowest Z to the highest.
    /// </summary>
    /// <param name="rings">The ovals. Z and Y are the position of an oval's center. Wide is half the oval's width, and High is half its
    /// height.</param>
    public static void Lying(this Solid s, SKColor color, params (float Z, float Y, float Wide, float High)[] rings) =>
        Skin(s, color, [.. rings.Select(ring => Oval(way => new Vector3(way.X * ring.Wide, ring.Y + way.Y * ring.High, ring.Z)))]);

    /// <summary>
    /// Adds an upright round shape. It consists of oval rings, listed from bottom to top. Y and Z are the position of a ring's center. Wide and Deep
    /// are half the ring's width and half its depth.
    /// </summary>
    public static void Upright(this Solid s, SKColor color, params (float Y, float Z, float Wide, float Deep)[] rings) =>
        Skin(s, color, [.. rings.Select(ring => Oval(way => new Vector3(way.X * ring.Wide, ring.Y, ring.Z - way.Y * ring.Deep)))]);

    public static void Lump(this Solid s, SKColor color, Vector3 middle, Vector3 radius)
    {
        s.Ink();
        s.Ball(middle, radius, color, 5, 8);
    }

    /// <summary>Adds an upright blade. It is thickest at one point and becomes thinner towards its edges.</summary>
    /// <param name="thickness">Half the thickness at the thickest point.</param>
    /// <param name="outline">First the thickest point, which is inside the blade. Then the corners of the blade's outline.</param>
    public static void Blade(this Solid s, SKColor color, float thickness, params (float Z, float Y)[] outline)
    {
        s.Ink();
        for (var i = 1; i < outline.Length; i++)
        {
            var (from, to) = (outline[i], outline[i % (outline.Length - 1) + 1]);
            foreach (var side in (int[])[-1, 1])
                s.Leaf(new(side * thickness, outline[0].Y, outline[0].Z), new(0, from.Y, from.Z), new(0, to.Y, to.Z), color);
        }
    }

    /// <summary>Adds a triangle that is visible from both sides.</summary>
    public static void Leaf(this Solid s, Vector3 a, Vector3 b, Vector3 c, SKColor color)
    {
        s.Triangle(a, b, c, color);
        s.Triangle(a, c, b, color);
    }

    private static Vector3[] Oval(Func<Vector2, Vector3> place) =>
        [.. Enumerable.Range(0, Sides).Select(i => MathF.Tau * i / Sides).Select(angle => place(new Vector2(MathF.Cos(angle), MathF.Sin(angle))))];

    private static void Skin(Solid s, SKColor color, Vector3[][] rings)
    {
        s.Ink();
        for (var i = 1; i < rings.Length; i++)
            s.Band(rings[i - 1], rings[i], color);
        for (var i = 1; i < Sides - 1; i++)
        {
            s.Triangle(rings[^1][0], rings[^1][i], rings[^1][i + 1], color);
            s.Triangle(rings[0][0], rings[0][i + 1], rings[0][i], color);
        }
    }
}
