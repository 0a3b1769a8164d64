using System.Numerics;
using Hufu.ContentBuilder.Solids;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// Stores the colors and heights of the original ground. <see cref="FarGround"/> creates a simplified ground for the distant view, and uses this
/// class to keep it similar to the original.
/// </summary>
public sealed class GroundPicture
{
    /// <summary>Maximum difference in height between the simplified ground and the original ground.</summary>
    private const float MostShift = 5;

    /// <summary>
    /// Maximum height of the simplified ground above the original ground near roads and clearings. If the simplified ground were higher, it would
    /// hide the roads.
    /// </summary>
    private const float MaxRiseNearRoads = 0.05f;

    /// <summary>The ground is divided into squares. Each square is checked for roads and clearings. This is the side length of a square.</summary>
    private const int Patch = 5;

    private static readonly Light light = new() { ToSun = new Light().ToSun * new Vector3(1, 1, -1) };

    private readonly Look[] looks;
    private readonly int left;
    private readonly int bottom;
    private readonly int width;
    private readonly int depth;

    /// <param name="ground">The triangles of the ground, as drawn in the close view.</param>
    /// <param name="isFree">Returns whether there is no road or clearing at a point.</param>
    public GroundPicture(IReadOnlyList<Facet> ground, Func<Vector2, bool> isFree)
    {
        var places = ground.SelectMany(static facet => (Vector3[])[facet.A, facet.B, facet.C]).ToArray();
        left = (int)MathF.Floor(places.Min(static place => place.X));
        bottom = (int)MathF.Floor(places.Min(static place => place.Z));
        width = (int)MathF.Ceiling(places.Max(static place => place.X)) - left + 1;
        depth = (int)MathF.Ceiling(places.Max(static place => place.Z)) - bottom + 1;
        looks = new Look[width * depth];
        foreach (var facet in ground)
        {
            var color = ToVector(facet.Color);
            var look = new Look(color, color * LightOn(facet), 0, MostShift);
            foreach (var row in Rows(facet))
                for (var i = 0; i < row.Count; i++) looks[row.First + i] = look with { Height = row.Height + row.Slope * i };
        }
        for (var z = 0; z < depth; z += Patch)
        {
            for (var x = 0; x < width; x += Patch)
                if (!isFree(new Vector2(left + x, bottom + z) + new Vector2(Patch / 2f))) HoldDown(x, z);
        }
    }

    /// <summary>Gives a triangle of the simplified ground the average color of the original ground in the same place.</summary>
    /// <returns>The colored triangle, and <c>Fault</c>: how much its color differs from the original ground. 0 means no difference. Null if the
    /// triangle is too far above or below the original ground.</returns>
    public (Facet Facet, float Fault)? Cover(Facet facet)
    {
        var count = 0;
        var colors = Vector3.Zero;
        var shades = Vector3.Zero;
        var squares = 0f;
        foreach (var row in Rows(facet))
        {
            var height = row.Height;
            foreach (ref var look in looks.AsSpan(row.First, row.Count))
            {
                if (height < look.Height - MostShift || height > look.Height + look.Room) return null;
                height += row.Slope;
                colors += look.Color;
                shades += look.Shade;
                squares += look.Shade.LengthSquared();
            }
            count += row.Count;
        }

        if (count == 0) return (facet, 0);
        var color = colors / count;
        var shade = color * LightOn(facet);
        var fault = squares - 2 * Vector3.Dot(shade, shades) + count * shade.LengthSquared();
        return (facet with { Color = ToColor(color) }, MathF.Max(0, fault));
    }

    private void HoldDown(int x, int z)
    {
        for (var row = z; row < Math.Min(z + Patch, depth); row++)
            foreach (ref var look in looks.AsSpan(row * width + x, Math.Min(Patch, width - x))) look.Room = MaxRiseNearRoads;
    }

    private IEnumerable<Row> Rows(Facet facet)
    {
        var a = facet.A;
        var b = facet.B;
        var c = facet.C;
        var across = Vector3.Cross(c - a, b - a);
        if (across.Y == 0) yield break;
        var slope = -across.X / across.Y;
        var rise = -across.Z / across.Y;
        var high = MathF.Max(a.Z, MathF.Max(b.Z, c.Z));
        for (var z = (int)MathF.Ceiling(MathF.Min(a.Z, MathF.Min(b.Z, c.Z))); z <= high; z++)
        {
            var (from, to) = (float.MaxValue, float.MinValue);
            Meet(a, b);
            Meet(b, c);
            Meet(c, a);
            if (from > to) continue;
            var first = (int)MathF.Ceiling(from);
            var count = (int)MathF.Floor(to) - first + 1;
            if (count > 0) yield return new Row((z - bottom) * width + first - left, count, a.Y + (first - a.X) * slope + (z - a.Z) * rise, slope);

            void Meet(Vector3 start, Vector3 end)
            {
                if (start.Z > z == end.Z > z) return;
                var x = start.X + (end.X - start.X) * (z - start.Z) / (end.Z - start.Z);
                (from, to) = (MathF.Min(from, x), MathF.Max(to, x));
            }
        }
    }

    /// <summary>Returns the factors by which the game's light changes the color of a facet.</summary>
    private static Vector3 LightOn(Facet facet)
    {
        var side = Vector3.Normalize(Vector3.Cross(facet.C - facet.A, facet.B - facet.A));
        var around = Vector3.Lerp(light.Ground, light.Sky, side.Y * 0.5f + 0.5f);
        return Vector3.SquareRoot(around + light.Sun * MathF.Max(0, Vector3.Dot(side, light.ToSun)));
    }

    private static Vector3 ToVector(SKColor color) => new Vector3(color.Red, color.Green, color.Blue) / 255;

    private static SKColor ToColor(Vector3 color) => new((byte)(color.X * 255 + 0.5f), (byte)(color.Y * 255 + 0.5f), (byte)(color.Z * 255 + 0.5f));

    /// <summary>Color and height of the original ground at one point.</summary>
    /// <param name="Color">The color without light.</param>
    /// <param name="Shade">The color that the player sees, in the game's light.</param>
    /// <param name="Room">How much higher than the original ground the simplified ground may be at this point. The simplified ground is drawn in the
    /// distant view.</param>
    private record struct Look(Vector3 Color, Vector3 Shade, float Height, float Room);

    /// <summary>The part of a row of points that lies inside a facet (a triangle of the ground).</summary>
    /// <param name="First">Index of the first point in <see cref="looks"/>.</param>
    /// <param name="Height">Height of the facet at the first point.</param>
    /// <param name="Slope">How much the height changes from each point to the next.</param>
    private readonly record struct Row(int First, int Count, float Height, float Slope);
}
