using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>Plants the trees of the world. They grow in groups: pines on slopes, maples and flowering trees in the plain.</summary>
public static class Woods
{
    private const float Step = 12;

    /// <summary>Radius of the free space that a tree needs.</summary>
    private const float Crown = 4;

    /// <summary>Minimum distance of trees from roads. Bandits and visitors stand beside the roads, and trees must not hide them.</summary>
    private const float Wayside = 23;

    /// <summary>
    /// Distant trees are rotated randomly by up to half this angle to each side, in degrees. These trees have no back, so the player must only see
    /// them from the front.
    /// </summary>
    private const float FarTurn = 50;

    /// <summary>Angles of the corners of a distant tree's crown, in full turns: 0.25 is 90 degrees.</summary>
    private static readonly float[] farRing = [0.05f, 0.35f, 0.65f, 0.95f];

    private static readonly SKColor willow = new(0x86, 0xB0, 0x58);
    private static readonly SKColor pine = new(0x23, 0x6B, 0x5C);
    private static readonly SKColor maple = new(0xD0, 0x5A, 0x38);
    private static readonly SKColor blossom = new(0xF0, 0xB0, 0xB0);

    public static void Plant(Site site, Func<Vector2, bool> isTaken)
    {
        var terrain = site.Terrain;
        foreach (var (at, x, y) in site.Scatter(Step, 5))
        {
            if (!terrain.IsFree(at, Crown) || terrain.DistanceToRoad(at, Wayside) < Wayside || isTaken(at)) continue;
            var height = site.Surface.HeightAt(at);
            var rise = terrain.Look(at).Rise;
            if (height < Terrain.Plain - 2 || rise > 0.34f) continue;
            var grove = terrain.Grove(at);
            var isBank = terrain.Shore(at) < 20;
            if (Noise.At(x, y, 26) > (isBank ? 0.2f : 0.025f) + grove * 0.85f) continue;
            // Trees are tallest in the middle of a group. Neighbouring trees are usually of the same kind.
            var size = 2.2f + grove * 1.1f + Noise.At(x, y, 7) * 1.3f - rise * 2;
            var kind = Noise.At(x, y, 8) * 0.6f + Noise.Cloud(at.X * 0.01f, at.Y * 0.01f, 2, 27) * 0.8f - rise;
            var (isConifer, color) = Kind(kind, isBank, shade: Noise.At(x, y, 10));
            var turn = Noise.At(x, y, 9);
            Action<Solid, SKColor> near = isConifer ? Conifer : Broadleaf;
            Action<Solid, SKColor> far = isConifer ? FarConifer : FarBroadleaf;
            site.Solid.Build(near: () => Build(near, turn * 360), far: () => Build(far, (turn - 0.5f) * FarTurn));

            void Build(Action<Solid, SKColor> tree, float degrees)
            {
                using var _ = site.At(at, height - 0.6f, degrees, size);
                tree(site.Solid, color);
            }
        }
    }

    private static (bool IsConifer, SKColor Color) Kind(float kind, bool isBank, float shade)
    {
        if (isBank && kind > 0.5f) return (false, kind < 0.85f ? willow : blossom);
        if (kind < 0.76f) return (true, Palette.Mix(pine, Pigments.Slope, shade * 0.4f));
        if (kind < 0.9f) return (false, Palette.Mix(Pigments.Slope, willow, shade * 0.6f));
        return (false, kind < 1 ? maple : blossom);
    }

    /// <summary>Builds a pine. There are thousands of trees, so it has as few facets as possible.</summary>
    private static void Conifer(Solid s, SKColor color)
    {
        Cone(s, 0.5f, 1.3f, 2.6f, color.Darker(0.08f));
        Cone(s, 1.9f, 0.98f, 2.5f, color.Lighter(0.08f));
    }

    private static void Cone(Solid s, float foot, float radius, float height, SKColor color)
    {
        const int sides = 5;
        for (var i = 0; i < sides; i++) s.Triangle(Around(i, sides, radius, foot), Around(i + 1, sides, radius, foot), new(0, foot + height, 0), color);
    }

    /// <summary>Builds a tree with a round crown. The crown has no lower side, because cameras never see it.</summary>
    private static void Broadleaf(Solid s, SKColor color)
    {
        const int sides = 5;
        Vector3 Low(int i) => Around(i, sides, 1.05f, 0.2f);
        Vector3 High(int i) => Around(i + 0.5f, sides, 1.35f, 1.6f);
        Vector3 tip = new(0, 3.1f, 0);
        for (var i = 0; i < sides; i++)
        {
            s.Triangle(High(i), High(i + 1), tip, color.Lighter(0.12f));
            s.Triangle(Low(i), Low(i + 1), High(i), color);
            s.Triangle(Low(i + 1), High(i + 1), High(i), color.Lighter(0.04f));
        }
    }

    private static void FarConifer(Solid s, SKColor color) => FarCone(s, 0.4f, 1.45f, 3.6f, color.Lighter(0.08f));

    private static void FarBroadleaf(Solid s, SKColor color)
    {
        FarCone(s, 1.6f, 1.5f, 1.5f, color.Lighter(0.12f));
        s.Triangle(Around(farRing[1], 1, 1.5f, 1.6f), new(0, 0.2f, -1.05f), Around(farRing[2], 1, 1.5f, 1.6f), color);
    }

    private static void FarCone(Solid s, float foot, float radius, float height, SKColor color)
    {
        // Leave the back of the crown open, because cameras never see it.
        for (var i = 1; i < farRing.Length; i++) s.Triangle(Around(farRing[i - 1], 1, radius, foot), Around(farRing[i], 1, radius, foot), new(0, foot + height, 0), color);
    }

    private static Vector3 Around(float step, int sides, float radius, float height)
    {
        var (sin, cos) = MathF.SinCos(step * MathF.Tau / sides);
        return new Vector3(sin * radius, height, cos * radius);
    }
}
