using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Towns;

/// <summary>Builds the land around a town: level ground with roads and rivers, hills, and trees where nothing else stands.</summary>
public sealed class Valley(Fittings kit, Plots plots)
{
    /// <summary>The part of the land that cameras can see.</summary>
    private static readonly SKRect reach = new(-420, -420, 380, 230);

    private const float Cell = 8;
    private const float PeakHeight = 46;
    private const float TreeStep = 7;

    /// <summary>
    /// Vertical distance between strips of ground that lie on top of each other, such as a river and its banks. If it were smaller, they would
    /// flicker.
    /// </summary>
    private const float Layer = 0.03f;

    /// <summary>Maximum distance of trees from the centre of the town. Mist hides the land beyond.</summary>
    private const float WoodsReach = 290;

    private static readonly SKColor foot = new(0xCE, 0xB2, 0x7A);
    private static readonly SKColor slope = new(0x4E, 0xA4, 0x86);
    private static readonly SKColor peak = new(0x2A, 0x6C, 0xA4);
    private static readonly SKColor shore = new(0xE4, 0xCE, 0x9C);
    private static readonly SKColor shallows = new(0x7C, 0xC4, 0xC0);

    private readonly Solid s = kit.Solid;
    private readonly List<(Vector2 Middle, float Radius, float Height)> hills = [];

    public void AddHill(Vector2 middle, float radius, float height) => hills.Add((middle, radius, height));

    public float HeightAt(float x, float z)
    {
        var crag = 0.6f + Noise.Cloud(x * 0.09f, z * 0.09f, 2, 7) * 0.8f;
        var height = 0f;
        foreach (var hill in hills)
            height = MathF.Max(height, hill.Height * MathF.Pow(MathF.Max(0, 1 - Vector2.Distance(new(x, z), hill.Middle) / hill.Radius), 1.15f));
        return height * crag;
    }

    /// <summary>Builds a river with sandy banks. The water is lighter near the banks.</summary>
    public void River(Vector2[] through, float width)
    {
        var line = Smooth(through);
        plots.Take(line, width + 2);
        Band(line, width + 4, shore, 0.03f, 0);
        Band(line, width + 0.7f, Palette.Silk.Lighter(0.5f), 0, 1);
        Band(line, width, shallows, 0.03f, 2);
        Band(line, width * 0.66f, Fittings.Water, 0.04f, 3);
        foreach (var point in line)
            kit.Patch(point.X + kit.Between(-1, 1), point.Y + kit.Between(-0.3f, 0.3f) * width, kit.Between(1.2f, 3), 0.22f, shallows.Lighter(0.5f), Layer * 4);
    }

    public void Road(Vector2[] through, float width)
    {
        var line = Smooth(through);
        plots.Take(line, width + 1);
        Band(line, width + 1.2f, Houses.Earth, 0.02f, 2);
        Band(line, width, shore, 0.04f, 3);
    }

    public void Build()
    {
        s.NoInk();
        for (var row = (int)(reach.Top / Cell); row < reach.Bottom / Cell; row++)
        {
            for (var column = (int)(reach.Left / Cell); column < reach.Right / Cell; column++)
            {
                var a = Corner(column, row);
                var b = Corner(column + 1, row);
                var c = Corner(column, row + 1);
                var d = Corner(column + 1, row + 1);
                if ((row + column) % 2 == 0)
                {
                    Facet(a, c, b);
                    Facet(b, c, d);
                }
                else
                {
                    Facet(a, c, d);
                    Facet(a, d, b);
                }
            }
        }
    }

    /// <summary>
    /// Plants pines on hills, other trees on level ground, and willows near roads and rivers. Every free spot inside the town gets a tree.
    /// </summary>
    public void Plant(SKRect town)
    {
        for (var z = reach.Top; z < reach.Bottom; z += TreeStep)
        {
            for (var x = reach.Left; x < reach.Right; x += TreeStep)
            {
                var spot = new Vector2(x + kit.Between(0, TreeStep), z + kit.Between(0, TreeStep));
                var height = HeightAt(spot.X, spot.Y);
                if ((spot * new Vector2(1, spot.Y > 0 ? 1.7f : 1)).Length() > WoodsReach || height > PeakHeight * 0.3f
                    || !plots.IsFree(Plots.Around(spot.X, spot.Y, 2.4f, 2.4f)))
                {
                    continue;
                }

                var isWood = Noise.Cloud(spot.X * 0.028f, spot.Y * 0.028f, 2, 31) > (height > 1 ? 0.54f : 0.56f);
                if (town.Contains(spot.X, spot.Y))
                    kit.Tree(spot.X, 0, spot.Y, kit.Between(0.85f, 1.2f));
                else if (height == 0 && plots.ToStrip(spot) < 4 && kit.Chance(0.4f))
                    kit.Willow(spot.X, spot.Y, kit.Between(1, 1.3f));
                else if (isWood && kit.Chance(height > 1 ? 0.88f : 0.5f))
                    kit.Conifer(spot.X, height - 0.8f, spot.Y, kit.Between(1, 1.7f));
                else if (isWood || kit.Chance(0.03f))
                    kit.Tree(spot.X, height - 0.5f, spot.Y, kit.Between(0.9f, 1.4f));
                else if (height == 0 && kit.Chance(0.03f))
                    kit.Rock(spot.X, spot.Y, kit.Between(0.8f, 2));
            }
        }
    }

    /// <summary>Turns a line with corners into a curve, by cutting off the corners several times.</summary>
    public static Vector2[] Smooth(Vector2[] line)
    {
        for (var round = 0; round < 3; round++)
        {
            var cut = line.Zip(line.Skip(1), (a, b) => (Vector2[])[Vector2.Lerp(a, b, 0.25f), Vector2.Lerp(a, b, 0.75f)]);
            line = [line[0], .. cut.SelectMany(pair => pair), line[^1]];
        }

        return line;
    }

    private void Band(Vector2[] line, float width, SKColor color, float grain, int layer)
    {
        s.NoInk();
        for (var i = 1; i < line.Length; i++)
        {
            s.Triangle(Edge(i - 1, -1), Edge(i - 1, 1), Edge(i, 1), color.Darker(kit.Between(0, grain)));
            s.Triangle(Edge(i - 1, -1), Edge(i, 1), Edge(i, -1), color.Darker(kit.Between(0, grain)));
        }

        Vector3 Edge(int i, int side)
        {
            var way = Vector2.Normalize(line[Math.Min(i + 1, line.Length - 1)] - line[Math.Max(i - 1, 0)]) * side * width / 2;
            return new Vector3(line[i].X - way.Y, layer * Layer, line[i].Y + way.X);
        }
    }

    private Vector3 Corner(int column, int row)
    {
        var (x, z) = ((column + Noise.At(column, row, 1) * 0.7f) * Cell, (row + Noise.At(column, row, 2) * 0.7f) * Cell);
        return new Vector3(x, HeightAt(x, z) - 0.15f, z);
    }

    private void Facet(Vector3 a, Vector3 b, Vector3 c)
    {
        var at = (a + b + c) / 3;
        var height = at.Y / PeakHeight + kit.Between(-0.03f, 0.03f);
        var color = Palette.Mix(kit.Look.Meadow, foot, Noise.Step(0.5f, 0.75f, Noise.Cloud(at.X * 0.025f, at.Z * 0.025f, 3, 4)) * 0.7f);
        color = Palette.Mix(color, slope, Noise.Step(0.04f, 0.26f, height));
        color = Palette.Mix(color, peak, Noise.Step(0.3f, 0.72f, height));
        s.Triangle(a, b, c, color.Lighter(kit.Between(0, 0.05f)));
    }
}
