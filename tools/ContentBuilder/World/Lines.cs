using System.Numerics;

namespace Hufu.ContentBuilder.World;

/// <summary>
/// A set of lines that can quickly calculate the distance from a point to the nearest line. The world is divided into squares, and only the lines in
/// squares near the point are checked.
/// </summary>
public sealed class Lines
{
    private const float Square = 100;

    private readonly Dictionary<(int X, int Y), List<(Vector2 From, Vector2 To)>> pieces = [];

    private readonly Vector2 least;
    private readonly Vector2 most;

    public Lines(IReadOnlyList<Vector2[]> lines)
    {
        All = lines;
        least = lines.SelectMany(line => line).Aggregate(Vector2.Min);
        most = lines.SelectMany(line => line).Aggregate(Vector2.Max);
        foreach (var line in lines)
        {
            for (var i = 1; i < line.Length; i++) Add(line[i - 1], line[i]);
        }
    }

    public IReadOnlyList<Vector2[]> All { get; }

    /// <summary>Returns the distance to the nearest line. Returns <paramref name="limit"/> if all lines are further away.</summary>
    public float Distance(Vector2 at, float limit)
    {
        if (at.X < least.X - limit || at.X > most.X + limit || at.Y < least.Y - limit || at.Y > most.Y + limit) return limit;
        var nearest = limit * limit;
        var (left, right) = ((int)MathF.Floor((at.X - limit) / Square), (int)MathF.Floor((at.X + limit) / Square));
        var (low, high) = ((int)MathF.Floor((at.Y - limit) / Square), (int)MathF.Floor((at.Y + limit) / Square));
        for (var x = left; x <= right; x++)
        {
            for (var y = low; y <= high; y++)
            {
                if (!pieces.TryGetValue((x, y), out var square)) continue;
                foreach (var (from, to) in square)
                {
                    var way = to - from;
                    var along = Math.Clamp(Vector2.Dot(at - from, way) / way.LengthSquared(), 0, 1);
                    nearest = MathF.Min(nearest, Vector2.DistanceSquared(at, from + way * along));
                }
            }
        }
        return MathF.Sqrt(nearest);
    }

    /// <summary>Returns whether the first line encloses a point. The line must be a closed ring.</summary>
    public bool Surrounds(Vector2 at)
    {
        var inside = false;
        var line = All[0];
        for (var i = 1; i < line.Length; i++)
        {
            var a = line[i - 1];
            var b = line[i];
            if (a.Y > at.Y != b.Y > at.Y && at.X < a.X + (at.Y - a.Y) / (b.Y - a.Y) * (b.X - a.X)) inside = !inside;
        }
        return inside;
    }

    private void Add(Vector2 from, Vector2 to)
    {
        if (from == to) return;
        var (low, high) = (Vector2.Min(from, to) / Square, Vector2.Max(from, to) / Square);
        for (var x = (int)MathF.Floor(low.X); x <= (int)MathF.Floor(high.X); x++)
        {
            for (var y = (int)MathF.Floor(low.Y); y <= (int)MathF.Floor(high.Y); y++)
            {
                if (!pieces.TryGetValue((x, y), out var square)) pieces[(x, y)] = square = [];
                square.Add((from, to));
            }
        }
    }
}
