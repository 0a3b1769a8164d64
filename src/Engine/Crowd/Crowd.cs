using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Moves many agents at once so that they don't collide with each other or with walls. The same input gives the same result on every machine. Can
/// only be used on the main thread.
/// </summary>
public sealed class Crowd
{
    private const int MostCells = 1 << 14;

    private readonly List<CrowdAgent> agents = [];
    private readonly Walls walls = new();
    private readonly SafeVelocity safe = new();
    private Body[] bodies = [];
    private Vector2[] speeds = [];
    private int[] cells = [];
    private Neighbor[] near = new Neighbor[16];
    private Vector2 corner;
    private float cell = 1;
    private int columns;
    private int rows;
    private bool isSorted;

    public IReadOnlyList<CrowdAgent> Agents => agents;

    /// <summary>
    /// From this number of agents on, their velocities are calculated less often to save time. The more agents there are, the less often.
    /// </summary>
    public int LargeCrowd { get; init; } = int.MaxValue;

    public void Add(CrowdAgent agent)
    {
        if (agent.Crowd != null)
            return;
        agent.Crowd = this;
        agents.Add(agent);
        Moved();
    }

    public void Remove(CrowdAgent agent)
    {
        if (agent.Crowd != this)
            return;
        agent.Crowd = null;
        agents.Remove(agent);
        Moved();
    }

    /// <summary>Removes all agents. They can be added again.</summary>
    public void Clear()
    {
        foreach (var agent in agents)
            agent.Crowd = null;
        agents.Clear();
        Moved();
    }

    /// <summary>
    /// Adds walls from corner to corner. If <paramref name="isClosed"/> is set, another wall connects the last corner with the first.
    /// </summary>
    public void AddWalls(ReadOnlySpan<Vector2> corners, bool isClosed = true)
    {
        for (var i = 1; i < corners.Length; i++)
            walls.Add(new Wall(corners[i - 1], corners[i]));
        if (isClosed && corners.Length > 2)
            walls.Add(new Wall(corners[^1], corners[0]));
    }

    /// <summary>Returns the walls near a position on the ground.</summary>
    public ReadOnlySpan<Wall> WallsNear(Vector3 position) => walls.Near(new Vector2(position.X, position.Z));

    public void Step(float seconds)
    {
        Sort();
        for (var i = 0; i < agents.Count; i++)
            speeds[i] = bodies[i].Agent.IsLocked ? Vector2.Zero : Choose(bodies[i]);
        for (var i = 0; i < agents.Count; i++)
        {
            bodies[i].Agent.Speed = speeds[i];
            bodies[i].Agent.Place += speeds[i] * seconds;
        }

        Moved();
    }

    /// <summary>Finds agents near a position. Differences in height are ignored.</summary>
    /// <param name="range">Only agents that are closer than this are found.</param>
    /// <param name="found">Called for each agent that is found. Receives the agent and the square of the range. Returns the new square of the range:
    /// the same value to go on, a smaller value to find only nearer agents, or 0 to stop.</param>
    public void Search(Vector3 position, float range, Func<CrowdAgent, float, float> found)
    {
        Sort();
        var place = new Vector2(position.X, position.Z);
        var (left, top, right, bottom) = CellsAround(place, range);
        var square = range * range;
        for (var row = top; row <= bottom; row++)
        {
            for (int i = cells[row * columns + left], end = cells[row * columns + right + 1]; i < end; i++)
            {
                var way = bodies[i].Place - place;
                if (Vector2.Dot(way, way) >= square)
                    continue;
                square = found(bodies[i].Agent, square);
                if (square <= 0)
                    return;
            }
        }
    }

    internal void Moved() => isSorted = false;

    private Vector2 Choose(in Body me)
    {
        var agent = me.Agent;
        if (--agent.StepsToWait >= 0)
            return me.Speed;
        safe.Begin();
        var wallRange = agent.MaxSpeed * agent.WallTimeHorizon + me.Radius;
        foreach (var wall in walls.Near(me.Place))
        {
            var way = wall.Nearest(me.Place) - me.Place;
            if (Vector2.Dot(way, way) < wallRange * wallRange)
                safe.AvoidWall(wall, me.Place, me.Speed, me.Radius, agent.WallTimeHorizon);
        }

        var count = FindNeighbors(me, agent.NeighborDistance, agent.MaxNeighbors);
        for (var i = 0; i < count; i++)
        {
            ref readonly var other = ref bodies[near[i].Index];
            var isMutual = (other.CollidesWith & me.Layer) != 0 && !other.IsLocked;
            var way = other.Place - me.Place;
            if (way == Vector2.Zero)
                way = new Vector2(me.Order < other.Order ? 0.01f : -0.01f, 0);
            safe.Avoid(way, me.Speed - other.Speed, me.Speed, me.Radius + other.Radius, agent.AgentTimeHorizon, isMutual ? 0.5f : 1);
        }

        var wish = new Vector2(agent.Wish.X, agent.Wish.Z);
        var speed = safe.Find(wish, agent.MaxSpeed);
        var isHeldUp = speed.Length() < Math.Min(wish.Length(), agent.MaxSpeed) / 2;
        agent.StepsToWait = agents.Count / LargeCrowd + (isHeldUp ? agent.Patience : 0);
        return speed;
    }

    /// <summary>Collects the nearest agents that <paramref name="me"/> must avoid, sorted by distance.</summary>
    private int FindNeighbors(in Body me, float range, int most)
    {
        if (near.Length < most)
            near = new Neighbor[most];
        if (most <= 0)
            return 0;
        var (left, top, right, bottom) = CellsAround(me.Place, range);
        var count = 0;
        var limit = range * range;
        for (var row = top; row <= bottom; row++)
        {
            for (int i = cells[row * columns + left], end = cells[row * columns + right + 1]; i < end; i++)
            {
                ref readonly var other = ref bodies[i];
                var way = other.Place - me.Place;
                var distance = Vector2.Dot(way, way);
                if (distance >= limit || (me.CollidesWith & other.Layer) == 0 || other.Order == me.Order)
                    continue;
                if (count < most)
                    count++;
                var at = count - 1;
                for (; at > 0 && near[at - 1].Distance > distance; at--)
                    near[at] = near[at - 1];
                near[at] = new Neighbor(distance, i);
                if (count == most)
                    limit = near[count - 1].Distance;
            }
        }

        return count;
    }

    private (int Left, int Top, int Right, int Bottom) CellsAround(Vector2 place, float range)
    {
        var (low, high) = ((place - corner - new Vector2(range)) / cell, (place - corner + new Vector2(range)) / cell);
        return (Column(low.X), Row(low.Y), Column(high.X), Row(high.Y));
    }

    private int Column(float at) => (int)Math.Clamp(at, 0, columns - 1);

    private int Row(float at) => (int)Math.Clamp(at, 0, rows - 1);

    /// <summary>
    /// Sorts the agents by the cells of a grid, row by row. Agents in neighboring cells of the same row are then next to each other in the array.
    /// </summary>
    private void Sort()
    {
        if (isSorted)
            return;
        isSorted = true;
        if (bodies.Length < agents.Count)
        {
            bodies = new Body[agents.Count * 2];
            speeds = new Vector2[agents.Count * 2];
        }

        Measure();

        // This is a counting sort: count the agents in each cell, add up the numbers, and then fill the cells from back to front.
        Array.Clear(cells, 0, columns * rows + 1);
        foreach (var agent in agents)
            cells[CellOf(agent.Place) + 1]++;
        for (var i = 0; i < columns * rows; i++)
            cells[i + 1] += cells[i];
        for (var i = agents.Count - 1; i >= 0; i--)
        {
            var agent = agents[i];
            bodies[--cells[CellOf(agent.Place) + 1]] = new Body(agent, i);
        }

        for (var i = 0; i < columns * rows; i++)
            cells[i] = cells[i + 1];
        cells[columns * rows] = agents.Count;
    }

    private int CellOf(Vector2 place) => Row((place.Y - corner.Y) / cell) * columns + Column((place.X - corner.X) / cell);

    private void Measure()
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        cell = 1;
        foreach (var agent in agents)
        {
            low = Vector2.Min(low, agent.Place);
            high = Vector2.Max(high, agent.Place);
            cell = Math.Max(cell, agent.NeighborDistance);
        }

        var size = agents.Count > 0 ? high - low : Vector2.Zero;
        corner = agents.Count > 0 ? low : Vector2.Zero;
        while ((size.X / cell + 1) * (size.Y / cell + 1) > MostCells)
            cell *= 2;
        columns = (int)(size.X / cell) + 1;
        rows = (int)(size.Y / cell) + 1;
        if (cells.Length <= columns * rows)
            cells = new int[columns * rows * 2 + 1];
    }

    private readonly record struct Neighbor(float Distance, int Index);

    /// <summary>
    /// A copy of an agent's data, used to calculate how the agents avoid each other. The copies are next to each other in memory, which makes this
    /// faster.
    /// </summary>
    private readonly struct Body(CrowdAgent agent, int order)
    {
        public readonly CrowdAgent Agent = agent;
        public readonly Vector2 Place = agent.Place;
        public readonly Vector2 Speed = agent.Speed;
        public readonly float Radius = agent.Radius;
        public readonly uint Layer = agent.Layer;
        public readonly uint CollidesWith = agent.CollidesWith;
        public readonly int Order = order;
        public readonly bool IsLocked = agent.IsLocked;
    }
}
