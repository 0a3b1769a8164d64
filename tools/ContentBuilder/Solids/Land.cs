/*
 * Models a landscape as a grid of colored triangles and plants trees on it. Height is the core:
 * Corner uses it to shape the grid, Color to find the depth of water, and Plant to choose places
 * for trees and set them on the ground. Clearings change the height itself, while Roads only
 * change the color and keep trees away. Both lists are read during Build and Plant, so they must
 * be filled before.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>Builds land for background pictures, in the colors of old landscape paintings: ochre plains, green slopes and blue peaks.</summary>
public sealed class Land(int seed, float width, float depth, float cell)
{
    private static readonly SKColor foot = new(0xCE, 0xAF, 0x7A);
    private static readonly SKColor meadow = new(0x8C, 0xAE, 0x70);
    private static readonly SKColor slope = new(0x4E, 0xA4, 0x86);
    private static readonly SKColor peak = new(0x2A, 0x6C, 0xA4);
    private static readonly SKColor shore = new(0xE0, 0xC8, 0x94);
    private static readonly SKColor water = new(0x74, 0xBE, 0xBC);
    private static readonly SKColor deepWater = new(0x3A, 0x8E, 0xA2);
    private static readonly SKColor dust = new(0xE0, 0xC4, 0x92);
    private static readonly SKColor pine = new(0x23, 0x6B, 0x5C);
    private static readonly SKColor maple = new(0xD0, 0x5A, 0x38);
    private static readonly SKColor blossom = new(0xF0, 0xB0, 0xB0);

    /// <summary>Areas with level ground, for example for cities. X and y of each vector are the position on the ground, z is the radius.</summary>
    public List<Vector3> Clearings { get; } = [];

    /// <summary>Roads, each as a list of points.</summary>
    public List<Vector2[]> Roads { get; } = [];

    /// <summary>Returns the x position of the river's centre for a given z. Null if there is no river.</summary>
    public Func<float, float>? River { get; init; }
    /// <summary>
    /// A scale, not the exact width. With 13, the bed is level up to 7.15 from the centre, and the
    /// banks end at 19.5. It must not be 0 if there is a river.
    /// </summary>
    public float RiverWidth { get; init; } = 13;

    /// <summary>Returns how mountainous the land is at a point, from 0 for a plain to 1 for high mountains.</summary>
    public Func<float, float, float> Mountains { get; init; } = (_, _) => 0;
    /// <summary>
    /// Besides the height of mountains, this sets the height at which colors change and the limit
    /// above which no trees grow.
    /// </summary>
    public float PeakHeight { get; init; } = 46;

    /// <summary>
    /// Returns the height of the ground, which is negative in the river. The steps build on each
    /// other: plain, mountains, clearings, and finally the river, which therefore cuts through
    /// everything else.
    /// </summary>
    public float Height(float x, float z)
    {
        var plain = 1.6f + Noise.Cloud(x * 0.02f, z * 0.02f, 3, seed) * 4;
        // Folds the noise so that a value of 0.5 becomes a sharp crest of 1, and values near 0 or
        // 1 become valleys.
        var crag = MathF.Pow(1 - MathF.Abs(Noise.Cloud(x * 0.045f, z * 0.045f, 3, seed + 9) * 2 - 1), 2.2f);
        var height = plain + Mountains(x, z) * (0.12f + crag * 1.15f) * PeakHeight;
        foreach (var place in Clearings)
        {
            // Is 1 within the radius and falls to 0 at 1.7 times the radius. A clearing of radius
            // 10 is level up to 10 and blends into the land until 17.
            var near = 1 - Noise.Step(place.Z, place.Z * 1.7f, Vector2.Distance(new(x, z), new(place.X, place.Y)));
            height = Noise.Lerp(height, 3.2f, near);
        }
        if (River == null) return height;
        // The distance is measured along x only, so a river that runs diagonally looks narrower.
        var bank = MathF.Abs(x - River(z)) / RiverWidth;
        return Noise.Lerp(-2.4f, height, Noise.Step(0.55f, 1.5f, bank));
    }

    public void Build(Solid s)
    {
        s.NoInk();
        // A remainder smaller than a cell is dropped. The land then ends a little early on the
        // positive side.
        var columns = (int)(width / cell);
        var rows = (int)(depth / cell);
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var a = Corner(column, row);
                var b = Corner(column + 1, row);
                var c = Corner(column, row + 1);
                var d = Corner(column + 1, row + 1);
                // The diagonal changes direction from cell to cell, like on a chessboard, so that
                // no long parallel lines appear. In each case the corners are ordered so that the
                // normal points up, which Color relies on to recognize level ground.
                if ((row + column) % 2 == 0)
                {
                    Facet(s, a, c, b);
                    Facet(s, b, c, d);
                }
                else
                {
                    Facet(s, a, c, d);
                    Facet(s, a, d, b);
                }
            }
        }
    }

    /// <summary>
    /// Returns a grid point, shifted irregularly. The shift depends only on column, row and seed,
    /// so neighbouring cells get the same point and the surface has no holes. Ground below 0 is
    /// raised to 0 and forms the water's surface.
    /// </summary>
    private Vector3 Corner(int column, int row)
    {
        var x = (column + Noise.At(column, row, seed) * 0.7f) * cell - width / 2;
        var z = (row + Noise.At(column, row, seed + 1) * 0.7f) * cell - depth / 2;
        return new Vector3(x, MathF.Max(0, Height(x, z)), z);
    }

    private void Facet(Solid s, Vector3 a, Vector3 b, Vector3 c)
    {
        var middle = (a + b + c) / 3;
        s.Triangle(a, b, c, Color(middle, Vector3.Normalize(Vector3.Cross(b - a, c - a)).Y));
    }

    /// <summary>
    /// Chooses the color of a triangle from its middle. The value flat is the upward part of its
    /// normal, 1 for level ground. Water and shore are checked before roads, so a road never colors
    /// the river.
    /// </summary>
    private SKColor Color(Vector3 at, float flat)
    {
        var grain = Noise.At((int)(at.X * 3), (int)(at.Z * 3), seed) - 0.5f;
        if (at.Y <= 0.02f)
        {
            // The surface hides the ground below, so the true depth must be asked again.
            var deep = Noise.Step(0, -2.2f, Height(at.X, at.Z));
            return Palette.Mix(water, deepWater, Math.Clamp(deep + grain * 0.16f, 0, 1));
        }
        if (at.Y < 1.1f) return shore;
        // A value of 0.8 is a slope of about 37 degrees. Steeper ground shows no road.
        if (flat > 0.8f && OnRoad(at)) return dust;

        // The grain shifts the height by up to 0.05 either way, which makes the borders between
        // colors ragged. Each mixture below covers the one before, so their order matters.
        var height = at.Y / PeakHeight + grain * 0.10f;
        var color = Palette.Mix(meadow, foot,
            Noise.Step(0.42f, 0.62f, Noise.Cloud(at.X * 0.03f, at.Z * 0.03f, 3, seed + 4)));
        color = Palette.Mix(color, foot, Noise.Step(0.10f, 0.19f, height));
        color = Palette.Mix(color, slope, Noise.Step(0.20f, 0.40f, height));
        color = Palette.Mix(color, peak, Noise.Step(0.42f, 0.78f, height));
        return Palette.Mix(color, SKColors.White, 0.05f + grain * 0.08f);
    }

    private bool OnRoad(Vector3 at)
    {
        var point = new Vector2(at.X, at.Z);
        foreach (var road in Roads)
        {
            for (var i = 1; i < road.Length; i++)
            {
                var from = road[i - 1];
                var way = road[i] - road[i - 1];
                // Finds the nearest point of this piece of road, and the clamp keeps it between
                // the two ends. For a piece from (0, 0) to (10, 0), the point (12, 1) is measured
                // from (10, 0), is 2.24 away and so isn't on the road.
                var along = Math.Clamp(Vector2.Dot(point - from, way) / way.LengthSquared(), 0, 1);
                if (Vector2.Distance(point, from + way * along) < 1.25f) return true;
            }
        }
        return false;
    }

    /// <summary>Plants irregular woods. Pines grow on slopes, and a few maples and flowering trees on level ground.</summary>
    public void Plant(Solid s, float step, float thickness = 0.55f)
    {
        // The step must be greater than 0, or the loop never ends.
        for (var x = -width / 2; x < width / 2; x += step)
        {
            for (var z = -depth / 2; z < depth / 2; z += step)
            {
                // These keys select the noise for shift, size and kind. The seed isn't part of it,
                // so it affects only where trees may stand.
                var (kx, kz) = ((int)(x * 10), (int)(z * 10));
                var (px, pz) = (x + Noise.At(kx, kz, 5) * step, z + Noise.At(kx, kz, 6) * step);
                var height = Height(px, pz);
                if (height < 1.6f || height > PeakHeight * 0.5f) continue;
                // Trees grow where the noise reaches thickness, so a higher value gives fewer
                // trees.
                if (Noise.Cloud(px * 0.035f, pz * 0.035f, 2, seed + 20) < thickness) continue;
                if (Clearings.Any(c => Vector2.Distance(new(px, pz), new(c.X, c.Y)) < c.Z * 1.35f)) continue;
                if (OnRoad(new Vector3(px, 0, pz))) continue;
                // The tree is sunk by 0.3 so that its trunk doesn't float on a slope. Its kind
                // comes from noise alone.
                Tree(s, px, height - 0.3f, pz, 0.75f + Noise.At(kx, kz, 7) * 0.6f, Noise.At(kx, kz, 8));
            }
        }
    }

    /// <summary>Builds a tree.</summary>
    /// <param name="kind">A number from 0 to 1. Below 0.66 the tree is a pine, otherwise a round tree, a maple or a flowering tree.</param>
    public static void Tree(Solid s, float x, float y, float z, float size, float kind)
    {
        // The kind also sets the rotation, so 0.9 gives a maple turned by 324 degrees.
        using var _ = s.At(x, y, z, kind * 360, size);
        s.NoInk();
        s.Bar(new(0, 0, 0), new(0, 1.5f, 0), 0.22f, 0.16f, Houses.DarkWood, 4);
        if (kind < 0.66f)
        {
            var color = pine.Lighter(kind * 0.16f);
            s.Bar(new(0, 0.9f, 0), new(0, 3.1f, 0), 1.25f, 0.1f, color, 6);
            s.Bar(new(0, 2.1f, 0), new(0, 4.3f, 0), 0.95f, 0, color.Lighter(0.08f), 6);
            return;
        }
        var leaves = kind switch
        {
            < 0.84f => slope.Darker(0.15f),
            < 0.93f => maple,
            _ => blossom,
        };
        s.Ball(new(0, 2.3f, 0), new(1.25f, 1.1f, 1.25f), leaves, 4, 6);
        s.Ball(new(0.7f, 1.7f, 0.3f), new(0.8f, 0.7f, 0.8f), leaves.Darker(0.06f), 3, 6);
    }
}
