using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// The walkable part of the ground (x and z): a rectangle without the blocked areas, divided into small cells. Finds short paths through it.
/// </summary>
public sealed class WalkMap
{
    private const int Straight = 10;
    private const int Diagonal = 14;

    private readonly Vector2 corner;
    private readonly float cell;
    private readonly int columns;
    private readonly int rows;
    private readonly bool[] blocked;
    private readonly int[] regions;
    private readonly int[] costs;
    private readonly int[] origins;
    private readonly PriorityQueue<int, long> open = new();
    private readonly List<int> touched = [];
    private readonly List<int> way = [];
    private bool hasRegions;

    /// <param name="area">The part of the ground that the map covers. The rectangle's y axis is the z axis of the world.</param>
    /// <param name="cell">Side length of a cell. Paths may miss gaps that are narrower than this.</param>
    public WalkMap(Rect area, float cell)
    {
        Area = area;
        this.cell = cell;
        corner = new Vector2(area.X, area.Y);
        columns = Math.Max(1, (int)MathF.Ceiling(area.Width / cell));
        rows = Math.Max(1, (int)MathF.Ceiling(area.Height / cell));
        blocked = new bool[columns * rows];
        regions = new int[columns * rows];
        origins = new int[columns * rows];
        costs = new int[columns * rows];
        Array.Fill(costs, int.MaxValue);
        touched.EnsureCapacity(costs.Length);
        open.EnsureCapacity(costs.Length);
        way.EnsureCapacity(2 * (columns + rows));
    }

    public Rect Area { get; }

    /// <summary>Height (y) of the points in paths.</summary>
    public float Height { get; set; }

    /// <summary>Blocks all cells whose center is inside the polygon or closer to it than the margin.</summary>
    public void Block(ReadOnlySpan<Vector2> polygon, float margin = 0)
    {
        hasRegions = false;
        for (var i = 0; i < blocked.Length; i++)
            blocked[i] |= IsIn(polygon, Center(i), margin);
    }

    public bool IsWalkable(Vector3 position)
    {
        var place = new Vector2(position.X, position.Z);
        return Area.Contains(place) && !blocked[CellOf(place)];
    }

    /// <summary>
    /// Returns a short path without unnecessary corners, including its start and end. If the destination can't be reached, the path ends at the
    /// nearest point that can be reached.
    /// </summary>
    public List<Vector3> FindPath(Vector3 from, Vector3 to)
    {
        var path = new List<Vector3>();
        FindPath(from, to, path);
        return path;
    }

    /// <summary>Finds a path like the other overload, but writes it to an existing list to avoid an allocation.</summary>
    public void FindPath(Vector3 from, Vector3 to, List<Vector3> path)
    {
        if (!hasRegions)
            FindRegions();
        path.Clear();
        var start = new Vector2(from.X, from.Z);
        var goal = new Vector2(to.X, to.Z);
        var first = Nearest(start, region: 0);
        if (first < 0)
        {
            path.Add(from);
            return;
        }

        var last = Nearest(goal, regions[first]);
        if (last != CellOf(goal) || !Area.Contains(goal))
            goal = Inside(last, goal);
        path.Add(Point(start));
        if (!CanSee(start, goal))
        {
            Search(first, last);
            AddCorners(start, goal, path);
        }

        path.Add(Point(goal));
    }

    /// <summary>Returns the position itself if it is walkable, otherwise the nearest position that is.</summary>
    public Vector3 NearestWalkable(Vector3 position)
    {
        var place = new Vector2(position.X, position.Z);
        return !IsWalkable(position) && Nearest(place, region: 0) is >= 0 and var index ? Point(Inside(index, place)) : position;
    }

    /// <summary>Whether the straight line between two positions is walkable.</summary>
    public bool CanSee(Vector3 from, Vector3 to) => CanSee(new Vector2(from.X, from.Z), new Vector2(to.X, to.Z));

    private static bool IsIn(ReadOnlySpan<Vector2> polygon, Vector2 point, float margin)
    {
        var isInside = false;
        for (int i = 0, j = polygon.Length - 1; i < polygon.Length; j = i++)
        {
            var a = polygon[i];
            var b = polygon[j];
            if (a.Y > point.Y != b.Y > point.Y && point.X < (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) + a.X)
                isInside = !isInside;
            if (margin > 0 && Vector2.DistanceSquared(new Wall(a, b).Nearest(point), point) < margin * margin)
                return true;
        }

        return isInside;
    }

    private int CellOf(Vector2 place) => ColumnOf(place.X) + RowOf(place.Y) * columns;

    private int ColumnOf(float x) => (int)Math.Clamp((x - corner.X) / cell, 0, columns - 1);

    private int RowOf(float y) => (int)Math.Clamp((y - corner.Y) / cell, 0, rows - 1);

    private Vector2 Center(int index) => corner + new Vector2(index % columns + 0.5f, index / columns + 0.5f) * cell;

    /// <summary>Returns the point inside a cell that is nearest to a position.</summary>
    private Vector2 Inside(int index, Vector2 place)
    {
        var half = new Vector2(cell * 0.49f);
        return Vector2.Clamp(place, Center(index) - half, Center(index) + half);
    }

    /// <summary>Numbers the connected regions, so that no search is started for a destination in another region.</summary>
    private void FindRegions()
    {
        hasRegions = true;
        Array.Clear(regions);
        var region = 0;
        var waiting = new Stack<int>();
        for (var i = 0; i < blocked.Length; i++)
        {
            if (blocked[i] || regions[i] != 0)
                continue;
            regions[i] = ++region;
            waiting.Push(i);
            while (waiting.TryPop(out var at))
            {
                var (x, y) = (at % columns, at / columns);
                Spread(x - 1, y);
                Spread(x + 1, y);
                Spread(x, y - 1);
                Spread(x, y + 1);
            }
        }

        void Spread(int x, int y)
        {
            if (!IsFree(x, y) || regions[x + y * columns] != 0)
                return;
            regions[x + y * columns] = region;
            waiting.Push(x + y * columns);
        }
    }

    private bool IsFree(int x, int y) => x >= 0 && y >= 0 && x < columns && y < rows && !blocked[x + y * columns];

    /// <summary>Returns the index of the free cell nearest to a position, or -1 if there is none.</summary>
    /// <param name="region">Number of the connected region in which the cell must be; 0 for any region.</param>
    private int Nearest(Vector2 place, int region)
    {
        var (x, y) = (ColumnOf(place.X), RowOf(place.Y));
        var best = -1;
        var distance = float.MaxValue;
        for (var ring = 0; ring <= Math.Max(columns, rows); ring++)
        {
            // All cells that haven't been checked yet are at least this far away from the position. If a nearer cell was already found, stop
            // searching.
            var reach = (ring - 1) * cell;
            if (best >= 0 && reach > 0 && reach * reach > distance)
                break;
            for (var row = Math.Max(0, y - ring); row <= Math.Min(rows - 1, y + ring); row++)
            {
                var step = row == y - ring || row == y + ring ? 1 : ring * 2;
                for (var column = x - ring; column <= x + ring; column += Math.Max(1, step))
                {
                    if (!IsFree(column, row) || (region != 0 && regions[column + row * columns] != region))
                        continue;
                    var away = Vector2.DistanceSquared(Inside(column + row * columns, place), place);
                    if (away < distance)
                    {
                        best = column + row * columns;
                        distance = away;
                    }
                }
            }
        }

        return best;
    }

    /// <summary>Finds the cells of a shortest path and stores them from the last to the first. Both cells must be in the same region.</summary>
    private void Search(int first, int last)
    {
        foreach (var index in touched)
            costs[index] = int.MaxValue;
        touched.Clear();
        open.Clear();
        Reach(first, first, 0, last);
        while (open.TryDequeue(out var at, out _) && at != last)
        {
            var x = at % columns;
            var y = at / columns;
            var cost = costs[at];
            for (var dy = -1; dy <= 1; dy++)
            {
                for (var dx = -1; dx <= 1; dx++)
                {
                    // A diagonal step needs both neighboring cells free, so that paths don't cut corners.
                    if (IsFree(x + dx, y + dy) && IsFree(x + dx, y) && IsFree(x, y + dy))
                        Reach(x + dx + (y + dy) * columns, at, cost + (dx == 0 || dy == 0 ? Straight : Diagonal), last);
                }
            }
        }

        way.Clear();
        way.Add(last);
        while (way[^1] != first)
            way.Add(origins[way[^1]]);
    }

    private void Reach(int index, int origin, int cost, int last)
    {
        if (cost >= costs[index])
            return;
        if (costs[index] == int.MaxValue)
            touched.Add(index);
        costs[index] = cost;
        origins[index] = origin;
        var (dx, dy) = (Math.Abs(index % columns - last % columns), Math.Abs(index / columns - last / columns));
        var rest = Straight * Math.Max(dx, dy) + (Diagonal - Straight) * Math.Min(dx, dy);
        // Cells with equal costs are ordered by index, so that the same request always gives the same path.
        open.Enqueue(index, (long)(cost + rest) << 32 | (uint)index);
    }

    /// <summary>Adds the corners of the path. A corner is left out if the path can go straight past it.</summary>
    private void AddCorners(Vector2 start, Vector2 goal, List<Vector3> path)
    {
        var from = start;
        var last = start;
        for (var i = way.Count - 1; i >= 0; i--)
        {
            var next = i == 0 ? goal : Center(way[i]);
            if (!CanSee(from, next) && last != from)
            {
                path.Add(Point(last));
                from = last;
            }

            last = next;
        }
    }

    private Vector3 Point(Vector2 place) => new(place.X, Height, place.Y);

    /// <summary>Returns whether the straight line between two points only touches free cells.</summary>
    private bool CanSee(Vector2 from, Vector2 to)
    {
        var (start, end) = ((from - corner) / cell, (to - corner) / cell);
        var (x, y) = (ColumnOf(from.X), RowOf(from.Y));
        var (lastX, lastY) = (ColumnOf(to.X), RowOf(to.Y));
        var way = end - start;
        var (stepX, stepY) = (Math.Sign(lastX - x), Math.Sign(lastY - y));
        var perX = way.X == 0 ? float.MaxValue : 1 / Math.Abs(way.X);
        var perY = way.Y == 0 ? float.MaxValue : 1 / Math.Abs(way.Y);
        var nextX = ToNextCell(stepX, x, start.X, perX);
        var nextY = ToNextCell(stepY, y, start.Y, perY);
        while (IsFree(x, y))
        {
            if (x == lastX && y == lastY)
                return true;
            if (nextX == nextY && (!IsFree(x + stepX, y) || !IsFree(x, y + stepY)))
                return false;
            var (goesX, goesY) = (y == lastY || (x != lastX && nextX <= nextY), x == lastX || (y != lastY && nextY <= nextX));
            if (goesX)
            {
                x += stepX;
                nextX += perX;
            }

            if (goesY)
            {
                y += stepY;
                nextY += perY;
            }
        }

        return false;

        static float ToNextCell(int step, int here, float start, float per) => step switch
        {
            0 => float.MaxValue,
            > 0 => (here + 1 - start) * per,
            _ => (start - here) * per,
        };
    }
}
