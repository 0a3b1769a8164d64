using System.Globalization;
using System.Numerics;
using System.Text;
using Hufu.ContentBuilder.Paint;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// All mountains of the world. Most belong to the mountain ranges of the layout, a few stand alone in the plain. Each is as large as possible without
/// touching roads, cities or water.
/// </summary>
public sealed class Peaks
{
    private const float Step = 56;
    private const float Square = 100;

    /// <summary>Minimum distance between two summits, as a share of the sum of the mountains' radii.</summary>
    private const float Overlap = 0.5f;

    private const float Smallest = 34;

    private const float Misty = 62;

    /// <summary>
    /// Distance from the world's border at which the mountains outside the world reach their full size. Nearer to the border, they are smaller.
    /// </summary>
    private const float Rim = 420;
    private const float RimHeight = 240;

    private readonly Dictionary<(int X, int Y), List<Peak>> squares = [];
    private readonly float size;

    /// <param name="room">Returns the distance from a point to the nearest place that mountains must not cover, such as a road or a city. The second
    /// argument is a limit: the result is never higher.</param>
    /// <param name="highest">Returns how high a mountain at a point can be without hiding a city from the cameras.</param>
    public Peaks(WorldLayout layout, Func<Vector2, float, float> room, Func<Vector2, float> highest)
    {
        size = layout.Size;
        var ranges = layout.Mountains.Select(range => (Line: new Lines([Curve.Follow(Curve.Points(range.Points), 5)]), Range: range)).ToArray();
        foreach (var wish in Wishes(layout.Terrain.Margin * layout.Terrain.BlockSize, ranges).OrderByDescending(peak => peak.Radius))
        {
            var radius = MathF.Min(wish.Radius, room(wish.Place, wish.Radius * 1.1f) / 1.1f);
            if (radius < Smallest || All.Any(other => Vector2.Distance(other.Place, wish.Place) < (other.Radius + radius) * Overlap)) continue;
            var height = MathF.Min(wish.Height * radius / wish.Radius, highest(wish.Place));
            if (height > radius * 0.3f) Add(new Peak(wish.Place, radius, height));
        }
    }

    public List<Peak> All { get; } = [];

    /// <summary>
    /// Returns the height of the mountains above the plain at a point. <c>Share</c> is this height relative to the summit: 0 in the plain, 1 on the
    /// summit.
    /// </summary>
    public (float Height, float Share) At(Vector2 at)
    {
        var most = 0f;
        var sum = 0f;
        var share = 0f;
        foreach (var peak in Near(at))
        {
            var height = peak.HeightAt(at);
            sum += height;
            if (height > most)
            {
                most = height;
                share = height / peak.Height;
            }
        }
        return (most + (sum - most) * 0.2f, share);
    }

    /// <summary>Returns the position of a summit near a point, or null if there is none within the given distance.</summary>
    public Vector2? SummitNear(Vector2 at, float distance)
    {
        foreach (var peak in Near(at))
        {
            if (MathF.Abs(peak.Place.X - at.X) < distance && MathF.Abs(peak.Place.Y - at.Y) < distance) return peak.Place;
        }
        return null;
    }

    /// <summary>
    /// Returns a text file with the high mountains, which the game surrounds with mist. Each line contains x and z of a summit, the radius and the
    /// height.
    /// </summary>
    public string Write()
    {
        var text = new StringBuilder();
        foreach (var peak in All.Where(peak => peak.Height > Misty && Outside(peak.Place) <= 0))
            text.Append(CultureInfo.InvariantCulture, $"{peak.Place.X:F0} {peak.Place.Y:F0} {peak.Radius:F0} {peak.Height:F0}\n");
        return text.ToString();
    }

    private static (int X, int Y) SquareOf(Vector2 at) => ((int)MathF.Floor(at.X / Square), (int)MathF.Floor(at.Y / Square));

    private IReadOnlyList<Peak> Near(Vector2 at) => squares.TryGetValue(SquareOf(at), out var near) ? near : Array.Empty<Peak>();

    /// <summary>Returns the distance of a point from the edge of the world. Negative for points inside the world.</summary>
    private float Outside(Vector2 at) => MathF.Max(MathF.Abs(at.X - size / 2), MathF.Abs(at.Y - size / 2)) - size / 2;

    private IEnumerable<Peak> Wishes(float margin, (Lines Line, WorldLayout.Range Range)[] ranges)
    {
        for (var x = -(int)(margin / Step); x < (size + margin) / Step; x++)
        {
            for (var y = -(int)(margin / Step); y < (size + margin) / Step; y++)
            {
                var place = new Vector2(x + Noise.At(x, y, 41), y + Noise.At(x, y, 42)) * Step;
                var chance = Noise.At(x, y, 43);

                // High mountains surround the world, except in the south, where y is negative. The cameras look from the south, and mountains there
                // would block their view.
                var near = place.Y > 0 ? Math.Clamp(Outside(place) / Rim, 0, 1) : 0;
                var height = RimHeight;
                foreach (var (line, range) in ranges)
                {
                    var share = 1 - line.Distance(place, range.Width) / range.Width;
                    if (share > near)
                    {
                        near = share;
                        height = range.Height;
                    }
                }
                if (near > 0.05f)
                    yield return new Peak(place, float.Lerp(50, 105, near) * (0.7f + chance * chance * 0.8f), height * float.Lerp(0.4f, 0.8f, near) * (0.7f + chance * chance * 0.7f));
                else if (Noise.Cloud(place.X * 0.004f, place.Y * 0.004f, 2, 44) + chance * 0.25f > 0.68f)
                    yield return new Peak(place, 44 + chance * 34, 34 + Noise.At(x, y, 45) * 46);
            }
        }
    }

    private void Add(Peak peak)
    {
        All.Add(peak);
        var (low, high) = (SquareOf(peak.Place - new Vector2(peak.Reach)), SquareOf(peak.Place + new Vector2(peak.Reach)));
        for (var x = low.X; x <= high.X; x++)
        {
            for (var y = low.Y; y <= high.Y; y++)
                (squares.TryGetValue((x, y), out var square) ? square : squares[(x, y)] = []).Add(peak);
        }
    }
}
