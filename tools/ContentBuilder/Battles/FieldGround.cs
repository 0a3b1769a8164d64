using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Battles;

/// <summary>
/// The land of a battlefield. The area where the armies fight is mostly flat. Hills and mountains surround it. They are lower in the south, because
/// the camera looks from there.
/// </summary>
public sealed class FieldGround(FieldPlan plan, Climate climate)
{
    private const float Cell = 6.5f;

    /// <summary>Factor by which each cell outside the battlefield is wider than its inner neighbour.</summary>
    private const float Widening = 1.075f;

    private const float RiverHalfWidth = 21;
    private const float PeakHeight = 150;

    private static readonly Vector2 low = new(-820, -420);
    private static readonly Vector2 high = new(820, 760);
    private static readonly SKColor slope = new(0x46, 0x96, 0x7C);
    private static readonly SKColor peak = new(0x2A, 0x6C, 0xA4);
    private static readonly SKColor shore = new(0xB8, 0xAC, 0x84);
    private static readonly SKColor ford = new(0x74, 0xA4, 0x9C);
    private static readonly SKColor water = new(0x50, 0x94, 0x9C);
    private static readonly SKColor deepWater = new(0x30, 0x70, 0x88);
    private static readonly SKColor cliff = new(0x9C, 0x84, 0x6C);

    private readonly bool hasRiver = plan.Depth(Obstacle.Water, default) > float.MinValue;
    private readonly bool hasCliffs = plan.Depth(Obstacle.Cliff, default) > float.MinValue;

    /// <summary>
    /// Converts a point from the game's coordinates to those of <see cref="Solid"/>, whose x axis points in the opposite direction.
    /// </summary>
    public static Vector3 Mirrored(Vector2 point, float height) => new(-point.X, height, point.Y);

    public float Height(Vector2 point)
    {
        var beyond = plan.Beyond(point);
        var north = Noise.Step(-120, 160, point.Y);
        var hills = Noise.Step(8, 110, beyond) * Cloud(point, 0.012f, 0) * (10 + 36 * north);
        var ridges = MathF.Pow(1 - MathF.Abs(Cloud(point, 0.009f, 9) * 2 - 1), 2.4f);
        var mountains = Noise.Step(70, 300, beyond) * (0.1f + ridges) * PeakHeight * (0.12f + 0.88f * north);
        var cliffDepth = hasCliffs ? MathF.Max(plan.Depth(Obstacle.Cliff, point), point.Y - plan.Size.Y / 2 + 6) : -1;
        var cliffs = Noise.Step(0, 13, cliffDepth) * (16 + 30 * Cloud(point, 0.04f, 3)) + Noise.Step(12, 70, cliffDepth) * 60 * ridges;
        var crags = Noise.Step(0, 11, plan.Depth(Obstacle.Crag, point)) * (3 + 17 * Cloud(point, 0.06f, 3));
        var valley = Noise.Step(0, 90, -Wetness(point));
        return ((hills + mountains) * valley * (1 - CampShare(point)) + cliffs + crags) - Noise.Step(0, 9, Deep(point)) * 1.6f;
    }

    /// <summary>Returns how far a point is from the river's bank: positive in the river (also at fords), negative on land.</summary>
    public float Wetness(Vector2 point) => hasRiver ? RiverHalfWidth - MathF.Abs(point.X - RiverMiddle(point.Y)) : float.MinValue;

    /// <summary>Returns 1 inside the camp of either army and 0 far away from both. The camps are behind the two ends of the battlefield.</summary>
    public float CampShare(Vector2 point) => Noise.Step(120, 75, Vector2.Distance(Vector2.Abs(point), new Vector2(plan.Size.X / 2 + 50, 0)));

    /// <summary>
    /// Returns 0 for grass and 1 for bare earth. There is bare earth on the road between the camps, and in patches, especially where the armies meet.
    /// </summary>
    public float Bareness(Vector2 point)
    {
        var road = Noise.Step(17, 7, MathF.Abs(point.Y - MathF.Sin(point.X * 0.013f + climate.Seed) * 26) + (Cloud(point, 0.07f, 6) - 0.5f) * 12);
        var trampled = Noise.Step(130, 20, (point * new Vector2(1, 1.5f)).Length()) * 0.13f;
        var patches = Noise.Step(-0.07f, 0.07f, Cloud(point, 0.016f, 4) + trampled + CampShare(point) * 0.3f + climate.Bareness - 1.03f);
        return MathF.Max(road * 0.9f, patches);
    }

    public float Cloud(Vector2 point, float fineness, int kind) => Noise.Cloud(point.X * fineness, point.Y * fineness, 3, climate.Seed + kind * 7);

    public void Build(Solid solid)
    {
        var xs = Lines(low.X, high.X, plan.Size.X / 2);
        var zs = Lines(low.Y, high.Y, plan.Size.Y / 2);
        var corners = new Vector3[xs.Count - 1, zs.Count - 1];
        for (var column = 0; column < xs.Count - 1; column++)
        {
            for (var row = 0; row < zs.Count - 1; row++)
            {
                var point = new Vector2(
                    Noise.Lerp(xs[column], xs[column + 1], Noise.At(column, row, climate.Seed) * 0.7f),
                    Noise.Lerp(zs[row], zs[row + 1], Noise.At(column, row, climate.Seed + 1) * 0.7f));
                corners[column, row] = Mirrored(point, Height(point));
                if (column == 0 || row == 0)
                    continue;
                var a = corners[column - 1, row - 1];
                var b = corners[column, row - 1];
                var c = corners[column - 1, row];
                var d = corners[column, row];
                var isEven = (row + column) % 2 == 0;
                Facet(solid, a, isEven ? b : d, c);
                Facet(solid, isEven ? c : a, b, d);
            }
        }
    }

    private static float RiverMiddle(float z) => 18 * MathF.Sin(z * 0.0105f) + z * MathF.Abs(z) * 0.00012f;

    private static List<float> Lines(float from, float to, float half)
    {
        List<float> lines = [0];
        for (var step = Cell; lines[^1] < to; step *= lines[^1] > half ? Widening : 1)
            lines.Add(lines[^1] + step);
        for (var step = Cell; lines[0] > from; step *= lines[0] < -half ? Widening : 1)
            lines.Insert(0, lines[0] - step);
        return lines;
    }

    /// <summary>
    /// Returns how far a point is inside the deep part of the river. Negative if the point is outside. The river is deep everywhere except at its
    /// fords, where soldiers can cross.
    /// </summary>
    private float Deep(Vector2 point) => plan.Beyond(point) > 0 ? Wetness(point) : MathF.Min(Wetness(point), plan.Depth(Obstacle.Water, point) + 3);

    private void Facet(Solid solid, Vector3 a, Vector3 b, Vector3 c)
    {
        var middle = (a + b + c) / 3;
        var flatness = MathF.Abs(Vector3.Normalize(Vector3.Cross(b - a, c - a)).Y);
        var grain = Noise.At((int)(middle.X * 3), (int)(middle.Z * 3), climate.Seed) - 0.5f;
        var color = Color(new Vector2(-middle.X, middle.Z), middle.Y, flatness, grain);
        solid.Triangle(a, b, c, grain > 0 ? color.Lighter(grain * 0.05f) : color.Darker(-grain * 0.05f));
    }

    private SKColor Color(Vector2 point, float height, float flatness, float grain)
    {
        var wetness = Wetness(point);
        if (wetness > 0)
        {
            var shallow = Palette.Mix(shore, ford, Noise.Step(-3, 7, wetness + grain * 2));
            return Palette.Mix(Palette.Mix(shallow, water, Noise.Step(-14, 3, Deep(point)) * Noise.Step(0, 6, wetness)), deepWater, Noise.Step(3, 19, Deep(point) + grain * 5));
        }

        var color = Palette.Mix(climate.Grass, climate.LushGrass, Noise.Step(0.38f, 0.66f, Cloud(point, 0.021f, 5) + Noise.Step(-70, 40, plan.Beyond(point)) * 0.16f));
        var earth = climate.Earth.Darker(Noise.Step(0.45f, 0.75f, Cloud(point, 0.045f, 11)) * 0.11f);
        color = Palette.Mix(color, earth, Bareness(point) * Noise.Step(22, 4, height));
        color = Palette.Mix(color, climate.LushGrass.Darker(0.22f), Noise.Step(-12, 4, plan.Depth(Obstacle.Wood, point)));
        color = Palette.Mix(color, shore, Noise.Step(-18, -2, wetness + grain * 3));
        color = Palette.Mix(color, slope, Noise.Step(0.1f, 0.3f, height / PeakHeight + grain * 0.06f));
        color = Palette.Mix(color, peak, Noise.Step(0.3f, 0.75f, height / PeakHeight + grain * 0.1f));

        // Make the middle of the battlefield the brightest part, to draw attention to it.
        color = color.Darker(Noise.Step(70, 230, (point * new Vector2(0.9f, 1.5f)).Length()) * 0.1f);
        return hasCliffs ? Palette.Mix(color, cliff, Noise.Step(0.86f, 0.6f, flatness) * Noise.Step(70, 25, height)) : color;
    }
}
