/*
 * Builds the land for one of four kinds of battlefield and renders it as a map. Build sets river,
 * mountains and clearings by kind before the land is built and planted. Map calls Build again and
 * looks down on the result.
 */
using System.Numerics;
using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.Places;

/// <summary>Grounds that armies meet on: level in the middle, x along the front, with woods, water or cliffs at the edge.</summary>
public static class Battlefield
{
    private const float Width = 420;
    private const float Depth = 300;

    public enum Kind { Plain, Forest, River, Pass }

    public static Solid Build(Kind kind)
    {
        // The first argument differs by kind, from 61 for Plain to 64 for Pass. The river runs
        // near x = -150, at one end of the front.
        var land = new Land((int)kind + 61, Width, Depth, 5)
        {
            River = kind == Kind.River ? z => -150 + MathF.Sin(z * 0.03f) * 14 : null,
            RiverWidth = 26,
            Mountains = (x, z) => kind == Kind.Pass
                ? Noise.Step(70, 112, MathF.Abs(z) + (Noise.Cloud(x * 0.04f, z * 0.04f, 2, 7) - 0.5f) * 34)
                : Noise.Step(120, 190, new Vector2(x * 0.72f, z * 1.1f).Length() + (Noise.Cloud(x * 0.04f, z * 0.04f, 2, 7) - 0.5f) * 40),
            PeakHeight = kind == Kind.Pass ? 58 : 34,
        };
        // The vector holds x, z and the size of the clearing, not a point in space.
        land.Clearings.Add(new Vector3(0, 0, kind == Kind.Forest ? 58 : 74));
        foreach (var side in (int[])[-1, 1])
            land.Clearings.Add(new Vector3(side * 62, 0, 56));
        var solid = new Solid();
        land.Build(solid);
        land.Plant(solid, 6, kind == Kind.Forest ? 0.36f : 0.5f);
        return solid;
    }

    /// <summary>The same ground from above, for drawing routes on.</summary>
    public static SKBitmap Map(Kind kind)
    {
        const int width = 1240, height = 760;
        // The camera stands at z = 1, so its line of sight is not exactly vertical.
        var camera = new Camera(new Vector3(0, 300, 1), Vector3.Zero, 30) { FlatHeight = Depth * 0.78f };
        return new Renderer(width, height, camera, new Light()) { CornerRadius = 2.5f, ShadowSize = 2048 }.Draw(Build(kind).Facets);
    }
}
