using System.Globalization;
using System.Numerics;
using System.Text;
using Hufu.ContentBuilder.Paint;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// All mountains: close together along the ranges of the layout, and here and there a single one in the plain. Each is as
/// large as the room between roads, cities and waters allows.
/// </summary>
public sealed class Peaks
{
    private const float Step = 56;
    private const float Square = 100;

    /// <summary>Mountains stand farther apart than this share of both their radii.</summary>
    private const float Overlap = 0.5f;

    private const float Smallest = 34;

    private const float Misty = 62;

    private readonly List<Peak>[,] squares;

    /// <param name="room">How far a place is from all that must stay free, up to a limit.</param>
    /// <param name="highest">The greatest height that hides nothing.</param>
    public Peaks(WorldLayout layout, Func<Vector2, float, float> room, Func<Vector2, float> highest)
    {
        var count = (int)(layout.Size / Square) + 1;
        squares = new List<Peak>[count, count];
        for (var x = 0; x < count; x++)
        {
            for (var y = 0; y < count; y++) squares[x, y] = [];
        }

        var ranges = layout.Mountains.Select(range => (Line: new Lines([Curve.Follow(Curve.Points(range.Points), 5)]), Range: range)).ToArray();
        foreach (var wish in Wishes(layout.Size, ranges).OrderByDescending(peak => peak.Radius))
        {
            var radius = MathF.Min(wish.Radius, room(wish.Place, wish.Radius * 1.1f) / 1.1f);
            if (radius < Smallest || All.Any(other => Vector2.Distance(other.Place, wish.Place) < (other.Radius + radius) * Overlap)) continue;
            var height = MathF.Min(wish.Height * radius / wish.Radius, highest(wish.Place));
            if (height > radius * 0.3f) Add(new Peak(wish.Place, radius, height));
        }
    }

    public List<Peak> All { get; } = [];

    /// <summary>How high mountains rise above the plain at a place, and which share of its mountain's height that is.</summary>
    public (float Height, float Share) At(Vector2 at)
    {
        var (x, y) = ((int)(at.X / Square), (int)(at.Y / Square));
        if (at.X < 0 || at.Y < 0 || x >= squares.GetLength(0) || y >= squares.GetLength(1)) return default;
        var (most, sum, share) = (0f, 0f, 0f);
        foreach (var peak in squares[x, y])
        {
            var height = peak.HeightAt(at);
            sum += height;
            if (height > most) (most, share) = (height, height / peak.Height);
        }
        return (most + (sum - most) * 0.2f, share);
    }

    /// <summary>The summit nearest to a place, within a distance.</summary>
    public Vector2? SummitNear(Vector2 at, float distance)
    {
        var (x, y) = ((int)(at.X / Square), (int)(at.Y / Square));
        if (at.X < 0 || at.Y < 0 || x >= squares.GetLength(0) || y >= squares.GetLength(1)) return null;
        foreach (var peak in squares[x, y])
        {
            if (MathF.Abs(peak.Place.X - at.X) < distance && MathF.Abs(peak.Place.Y - at.Y) < distance) return peak.Place;
        }
        return null;
    }

    /// <summary>A line for each mountain that mist gathers around: x and z of its summit, radius and height.</summary>
    public string Write()
    {
        var text = new StringBuilder();
        foreach (var peak in All.Where(peak => peak.Height > Misty))
            text.Append(CultureInfo.InvariantCulture, $"{peak.Place.X:F0} {peak.Place.Y:F0} {peak.Radius:F0} {peak.Height:F0}\n");
        return text.ToString();
    }

    private static IEnumerable<Peak> Wishes(float size, (Lines Line, WorldLayout.Range Range)[] ranges)
    {
        for (var x = 0; x < size / Step; x++)
        {
            for (var y = 0; y < size / Step; y++)
            {
                var place = new Vector2(x + Noise.At(x, y, 41), y + Noise.At(x, y, 42)) * Step;
                var chance = Noise.At(x, y, 43);
                var (near, height) = (0f, 0f);
                foreach (var (line, range) in ranges)
                {
                    var share = 1 - line.Distance(place, range.Width) / range.Width;
                    if (share > near) (near, height) = (share, range.Height);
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
        var (low, high) = (peak.Place - new Vector2(peak.Reach), peak.Place + new Vector2(peak.Reach));
        for (var x = Math.Max(0, (int)(low.X / Square)); x <= Math.Min(squares.GetLength(0) - 1, (int)(high.X / Square)); x++)
        {
            for (var y = Math.Max(0, (int)(low.Y / Square)); y <= Math.Min(squares.GetLength(1) - 1, (int)(high.Y / Square)); y++)
                squares[x, y].Add(peak);
        }
    }
}
