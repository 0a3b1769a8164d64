using System.Numerics;

namespace Hufu.Engine;

/// <summary>All walls of a field, stored in a grid so that those near a position are found quickly.</summary>
internal sealed class Walls
{
    private const float Cell = 64;

    private readonly Dictionary<(int X, int Y), Wall[]> cells = [];

    /// <summary>
    /// Distance up to which <see cref="Near"/> finds every wall around a position. The result can also contain walls that are further away.
    /// </summary>
    public const float Reach = 96;

    public void Add(Wall wall)
    {
        var (low, high) = (Vector2.Min(wall.From, wall.To) - new Vector2(Reach), Vector2.Max(wall.From, wall.To) + new Vector2(Reach));
        var (first, last) = (CellOf(low), CellOf(high));
        for (var y = first.Y; y <= last.Y; y++)
        {
            for (var x = first.X; x <= last.X; x++)
                cells[(x, y)] = [.. cells.GetValueOrDefault((x, y), []), wall];
        }
    }

    public ReadOnlySpan<Wall> Near(Vector2 place) => cells.Count == 0 ? default : cells.GetValueOrDefault(CellOf(place));

    private static (int X, int Y) CellOf(Vector2 place) => ((int)MathF.Floor(place.X / Cell), (int)MathF.Floor(place.Y / Cell));
}
