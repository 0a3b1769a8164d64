using System.Numerics;
using SkiaSharp;

namespace Hufu.ContentBuilder.Solids;

/// <summary>
/// A 3D model that is built from simple shapes such as boxes and balls. Y points up. The model's front faces +z, and it stands on y = 0.
/// </summary>
public sealed class Solid
{
    /// <summary>
    /// Marks facets that are only drawn when the model is far away. <see cref="OnlyNear"/> marks facets that are only drawn when the model is near.
    /// The mark is stored as the alpha value of the facet's color.
    /// </summary>
    private const byte OnlyFar = 253;
    private const byte OnlyNear = 254;

    /// <summary>
    /// The distant view leaves out details smaller than this, because they would cover less than a pixel. For comparison, a man is 1.8 units high.
    /// </summary>
    private const float Speck = 0.13f;

    /// <summary>Round shapes with a smaller radius than this have fewer sides in the distant view.</summary>
    private const float Round = 0.6f;

    /// <summary>In the distant view, the radius of small round shapes is multiplied by this factor. Otherwise they would look too thin.</summary>
    private const float FarGrowth = 1.15f;

    public readonly List<Facet> Facets = [];

    private readonly Stack<Matrix4x4> outer = new();
    private Matrix4x4 place = Matrix4x4.Identity;
    private int part;
    private int parts;

    /// <summary>
    /// True while the shapes for the distant view are built. Small details are then left out, and small round shapes have fewer sides.
    /// </summary>
    public bool IsFar { get; private set; }

    /// <summary>
    /// Color for the roofs of all houses that are built from now on. The color shows who owns the houses. Null for the default color.
    /// </summary>
    public SKColor? OwnTile { get; set; }

    public SKColor Tile => OwnTile ?? Houses.Tile;

    /// <summary>Moves, rotates and scales everything that is built until the returned scope is disposed. Angles are in degrees.</summary>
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

    /// <summary>Builds a part of the model twice: with all details for the close view, and with few facets for the distant view.</summary>
    public void Build(Action near, Action far)
    {
        var first = parts;
        Mark(near, OnlyNear);

        // Use the same part numbers for the distant version as for the close version. These numbers decide where the game draws dark outlines, so
        // both versions get the same outlines.
        parts = first;
        Mark(far, OnlyFar);
    }

    /// <summary>
    /// Sorts the facets into the order that the game needs: first those that are only visible from far away, then those that are always visible, then
    /// those that are only visible from near.
    /// </summary>
    public void Sort()
    {
        // In the distant view, the camera looks at the model from above. Facets that face down are never visible there, so remove them.
        Facets.RemoveAll(facet => facet.Color.Alpha == OnlyFar && facet.Normal.Y < -0.5f);
        Facet[] sorted = [.. Facets.OrderBy(facet => facet.Color.Alpha switch { OnlyFar => 0, OnlyNear => 2, _ => 1 })];
        Facets.Clear();
        Facets.AddRange(sorted);
    }

    /// <summary>
    /// Starts a new part of the model. All following shapes belong to this part and share one dark outline. The part ends at the next call of this
    /// method, <see cref="NoInk"/> or <see cref="Strand"/>.
    /// </summary>
    public void Ink() => part = ++parts;

    /// <summary>
    /// Call this before adding shapes that need no dark outline, for example land and water. It applies until the next call of <see cref="Ink"/>.
    /// </summary>
    public void NoInk() => part = 0;

    public void Triangle(Vector3 a, Vector3 b, Vector3 c, SKColor color) =>
        Facets.Add(new Facet(Place(a), Place(b), Place(c), color, part));

    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, SKColor color)
    {
        Triangle(a, b, c, color);
        Triangle(a, c, d, color);
    }

    /// <summary>Builds a box. The center of its base is at (x, y, z).</summary>
    /// <param name="taper">Width of the top relative to the base. Below 1, the box gets narrower towards the top.</param>
    public void Box(float x, float y, float z, float w, float h, float d, SKColor color, float taper = 1)
    {
        if (IsFar && MathF.Max(w, MathF.Max(h, d)) < Speck) return;
        var low = Ring(x, y, z, w, d);
        var high = Ring(x, y + h, z, w * taper, d * taper);
        Band(low, high, color);
        Quad(high[0], high[1], high[2], high[3], color);
        if (!IsFar) Quad(low[3], low[2], low[1], low[0], color);
    }

    /// <summary>Adds a bent bar through the given points. <c>W</c> of each point is the bar's radius there.</summary>
    public void Strand(SKColor color, params Vector4[] way)
    {
        Ink();
        for (var i = 1; i < way.Length; i++)
            Bar(way[i - 1].AsVector3(), way[i].AsVector3(), way[i - 1].W, way[i].W, color);
    }

    /// <summary>Builds a straight round bar, for example a limb, a pole or a tower. It is a cone if one of the radii is 0.</summary>
    /// <param name="start">Radius at the start.</param>
    /// <param name="end">Radius at the end.</param>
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

    /// <summary>Builds a ball, or an egg if the radii differ.</summary>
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

    /// <summary>
    /// Builds the surface between two rings of points. Both must have the same number of points, in counter-clockwise order when seen from above.
    /// </summary>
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
