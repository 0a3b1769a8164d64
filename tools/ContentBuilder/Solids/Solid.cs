using System.Numerics;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>Builds models from a few solid shapes. Y is up, a model stands on y = 0 and looks along +z.</summary>
public sealed class Solid
{
    /// <summary>The game tells by a facet's alpha that it is not always drawn.</summary>
    private const byte OnlyFar = 253;
    private const byte OnlyNear = 254;

    /// <summary>What is smaller, beside a man who is 1.8 high, is less than a pixel from afar.</summary>
    private const float Speck = 0.13f;

    /// <summary>Nobody sees from afar how many sides thinner things have.</summary>
    private const float Round = 0.6f;

    /// <summary>Things with fewer sides are this much thicker, and so cover as much.</summary>
    private const float FarGrowth = 1.15f;

    public readonly List<Facet> Facets = [];

    private readonly Stack<Matrix4x4> outer = new();
    private Matrix4x4 place = Matrix4x4.Identity;
    private int part;
    private int parts;

    /// <summary>Whether what is built now is only seen from afar: small things are left out, and round ones have fewer sides.</summary>
    public bool IsFar { get; private set; }

    /// <summary>The roofs of buildings that show whose they are; null where nobody asks.</summary>
    public SKColor? OwnTile { get; set; }

    public SKColor Tile => OwnTile ?? Houses.Tile;

    /// <summary>Everything built until the returned scope ends is moved, turned (degrees) and scaled.</summary>
    public Scope At(float x, float y, float z, float turn = 0, float scale = 1, float tilt = 0, float lean = 0)
    {
        outer.Push(place);
        place = Matrix4x4.CreateScale(scale)
            * Matrix4x4.CreateRotationZ(Radians(lean))
            * Matrix4x4.CreateRotationX(Radians(tilt))
            * Matrix4x4.CreateRotationY(Radians(turn))
            * Matrix4x4.CreateTranslation(x, y, z)
            * place;
        return new Scope(this);
    }

    public readonly struct Scope(Solid solid) : IDisposable
    {
        public void Dispose() => solid.place = solid.outer.Pop();
    }

    /// <summary>Builds a thing twice: as it looks from near, and with as few facets as it needs from afar.</summary>
    public void Build(Action near, Action far)
    {
        var first = parts;
        Mark(near, OnlyNear);

        // Both shapes have the same ink lines.
        parts = first;
        Mark(far, OnlyFar);
    }

    /// <summary>Brings the facets into the order in which the game wants them: first what is only seen from afar, last what is only seen from near.</summary>
    public void Sort()
    {
        // From afar one looks down on things.
        Facets.RemoveAll(facet => facet.Color.Alpha == OnlyFar && facet.Normal.Y < -0.5f);
        Facet[] sorted = [.. Facets.OrderBy(facet => facet.Color.Alpha switch { OnlyFar => 0, OnlyNear => 2, _ => 1 })];
        Facets.Clear();
        Facets.AddRange(sorted);
    }

    /// <summary>Starts a part that gets its own ink outline.</summary>
    public void Ink() => part = ++parts;

    /// <summary>What follows gets no ink line, as land and water.</summary>
    public void NoInk() => part = 0;

    public void Triangle(Vector3 a, Vector3 b, Vector3 c, SKColor color) =>
        Facets.Add(new Facet(Place(a), Place(b), Place(c), color, part));

    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, SKColor color)
    {
        Triangle(a, b, c, color);
        Triangle(a, c, d, color);
    }

    /// <summary>A box standing on y; its top may be narrower (taper under 1) or wider.</summary>
    public void Box(float x, float y, float z, float w, float h, float d, SKColor color, float taper = 1)
    {
        if (IsFar && MathF.Max(w, MathF.Max(h, d)) < Speck) return;
        var low = Ring(x, y, z, w, d);
        var high = Ring(x, y + h, z, w * taper, d * taper);
        Band(low, high, color);
        Quad(high[0], high[1], high[2], high[3], color);
        if (!IsFar) Quad(low[3], low[2], low[1], low[0], color);
    }

    /// <summary>A bent bar through points, with its radius at each as w. It is a part with an ink line of its own.</summary>
    public void Strand(SKColor color, params Vector4[] way)
    {
        Ink();
        for (var i = 1; i < way.Length; i++)
            Bar(way[i - 1].AsVector3(), way[i].AsVector3(), way[i - 1].W, way[i].W, color);
    }

    /// <summary>A round bar between two points, as a limb, pole, tower or (with an end of 0) a cone.</summary>
    public void Bar(Vector3 from, Vector3 to, float start, float end, SKColor color, int sides = 6)
    {
        var axis = Vector3.Normalize(to - from);
        var side = Vector3.Normalize(Vector3.Cross(axis, MathF.Abs(axis.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY));
        var front = Vector3.Cross(axis, side);
        var thickness = MathF.Max(start, end);
        if (IsFar && thickness < Round && sides > 3)
        {
            sides = thickness < Speck ? 3 : 4;
            start *= FarGrowth;
            end *= FarGrowth;
        }
        var low = new Vector3[sides];
        var high = new Vector3[sides];
        for (var i = 0; i < sides; i++)
        {
            var angle = MathF.Tau * (i + 0.5f) / sides;
            var spoke = side * MathF.Cos(angle) + front * MathF.Sin(angle);
            low[i] = from + spoke * start;
            high[i] = to + spoke * end;
        }
        Band(low, high, color);
        if (IsFar && thickness < Speck) return;
        for (var i = 1; i < sides - 1; i++)
        {
            Triangle(high[0], high[i], high[i + 1], color);
            Triangle(low[0], low[i + 1], low[i], color);
        }
    }

    /// <summary>A faceted ball, or an egg when the radii differ.</summary>
    public void Ball(Vector3 centre, Vector3 radius, SKColor color, int rings = 4, int sides = 7)
    {
        Vector3 Point(int ring, int side)
        {
            var down = MathF.PI * ring / rings;
            var around = MathF.Tau * (side + ring * 0.5f) / sides;
            var unit = new Vector3(
                MathF.Sin(down) * MathF.Cos(around), MathF.Cos(down), MathF.Sin(down) * MathF.Sin(around));
            return centre + unit * radius;
        }

        if (IsFar && MathF.Max(radius.X, MathF.Max(radius.Y, radius.Z)) < Round)
        {
            rings = 2;
            sides = 5;
            radius *= new Vector3(FarGrowth, 1, FarGrowth);
        }
        for (var ring = 0; ring < rings; ring++)
        {
            for (var side = 0; side < sides; side++)
            {
                var a = Point(ring, side);
                var b = Point(ring, side + 1);
                var c = Point(ring + 1, side);
                var d = Point(ring + 1, side + 1);
                if (ring > 0) Triangle(a, b, c, color);
                if (ring < rings - 1) Triangle(b, d, c, color);
            }
        }
    }

    /// <summary>Closes the sides between two rings of the same number of points, both counter-clockwise from above.</summary>
    public void Band(Vector3[] low, Vector3[] high, SKColor color)
    {
        for (var i = 0; i < low.Length; i++)
        {
            var next = (i + 1) % low.Length;
            Quad(low[i], low[next], high[next], high[i], color);
        }
    }

    public static Vector3[] Ring(float x, float y, float z, float w, float d) =>
    [
        new(x - w / 2, y, z - d / 2), new(x - w / 2, y, z + d / 2),
        new(x + w / 2, y, z + d / 2), new(x + w / 2, y, z - d / 2),
    ];

    private void Mark(Action build, byte mark)
    {
        var first = Facets.Count;
        IsFar = mark == OnlyFar;
        build();
        IsFar = false;
        for (var i = first; i < Facets.Count; i++) Facets[i] = Facets[i] with { Color = Facets[i].Color.WithAlpha(mark) };
    }

    private Vector3 Place(Vector3 point) => Vector3.Transform(point, place);

    private static float Radians(float degrees) => degrees * MathF.PI / 180;
}
