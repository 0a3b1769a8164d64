using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>Finds the shortest routes on the roads of the world map. A route is a list of waypoints, which are the ends of roads.</summary>
public sealed class RoadNetwork
{
    /// <summary>Initial capacity for lists of waypoints. Only few routes have more waypoints.</summary>
    public const int LongWay = 16;

    private static RoadNetwork? current;

    private readonly WorldPathPathTable table = WorldPathPathTable.Instance;
    private readonly Dictionary<int, List<(int Waypoint, int Length, int Road)>> neighbours = [];

    // These collections are only used during a search. They are fields so that each search reuses their memory.
    private readonly Dictionary<int, int> costs = [];
    private readonly Dictionary<int, int> previous = [];
    private readonly PriorityQueue<int, (int Cost, int Order)> open = new();

    private RoadNetwork()
    {
        for (var i = table.NumRows - 1; i >= 0; i--)
        {
            var road = table.row(i);
            if (!road.InUse)
                continue;
            Connect(road.StartPoint, road.EndPoint, road);
            Connect(road.EndPoint, road.StartPoint, road);
        }

        costs.EnsureCapacity(neighbours.Count);
        previous.EnsureCapacity(neighbours.Count);
        open.EnsureCapacity(table.NumRows * 2);
    }

    /// <summary>The network of the current season's roads.</summary>
    public static RoadNetwork Instance => current?.table == WorldPathPathTable.Instance ? current : current = new RoadNetwork();

    /// <summary>Returns the route between two waypoints, including both. Empty if there is none.</summary>
    /// <param name="way">A list for the result, to avoid creating a new one.</param>
    public List<int> Route(int from, int to, List<int>? way = null) => Find([(from, 0)], [(to, 0)], [], way);

    /// <summary>
    /// Returns the shortest route from a waypoint to a position on a road. The last waypoint of the route is the start or the end of this road. Empty
    /// if there is no route.
    /// </summary>
    /// <param name="share">The position on the road: 0 is the road's start, 1 is its end.</param>
    public List<int> RouteToRoad(int from, WorldPathPathData road, float share) => Find([(from, 0)], Ends(road, share), []);

    /// <summary>Returns both ends of a road, and the distance from each of them to a position on the road.</summary>
    /// <param name="share">The position on the road, from 0 to 1.</param>
    public static (int Waypoint, int Cost)[] Ends(WorldPathPathData road, float share) =>
        [(road.StartPoint, (int)(share * road.Length)), (road.EndPoint, (int)((1 - share) * road.Length))];

    /// <summary>Returns the shortest route from one of several starts to one of several ends.</summary>
    /// <param name="starts">The possible first waypoints, each with a cost that is added to the route's length.</param>
    /// <param name="ends">The possible last waypoints, each with a cost that is added to the route's length.</param>
    /// <param name="closed">Ids of roads that the route must not use.</param>
    /// <param name="way">A list for the result, to avoid creating a new one.</param>
    public List<int> Find(
        ReadOnlySpan<(int Waypoint, int Cost)> starts, ReadOnlySpan<(int Waypoint, int Cost)> ends, ReadOnlySpan<int> closed, List<int>? way = null)
    {
        costs.Clear();
        previous.Clear();
        open.Clear();
        foreach (var (waypoint, cost) in starts)
            Reach(waypoint, cost, from: 0);

        var best = 0;
        var least = int.MaxValue;
        while (open.TryDequeue(out var waypoint, out var rank) && rank.Cost < least)
        {
            if (rank.Cost > costs[waypoint])
                continue;
            foreach (var (end, rest) in ends)
            {
                if (end == waypoint && rank.Cost + rest < least)
                {
                    best = waypoint;
                    least = rank.Cost + rest;
                }
            }

            foreach (var (next, length, road) in neighbours.GetValueOrDefault(waypoint) ?? [])
            {
                if (!closed.Contains(road))
                    Reach(next, rank.Cost + length, waypoint);
            }
        }

        return WayTo(best, way ?? []);

        void Reach(int waypoint, int cost, int from)
        {
            if (costs.TryGetValue(waypoint, out var known) && known <= cost)
                return;
            costs[waypoint] = cost;
            previous[waypoint] = from;
            open.Enqueue(waypoint, (cost, previous.Count));
        }
    }

    /// <summary>Returns the total length of the roads on a route. Each waypoint of the route must be connected with the next one by a road.</summary>
    public int LengthOf(List<int> route)
    {
        var sum = 0;
        for (var i = 1; i < route.Count; i++)
            sum += neighbours[route[i - 1]].Find(next => next.Waypoint == route[i]).Length;
        return sum;
    }

    private List<int> WayTo(int waypoint, List<int> way)
    {
        way.Clear();
        for (; waypoint != 0; waypoint = previous[waypoint])
            way.Add(waypoint);
        way.Reverse();
        return way;
    }

    /// <summary>Connects two waypoints. Does nothing if another road already connects them.</summary>
    private void Connect(int from, int to, WorldPathPathData road)
    {
        if (!neighbours.TryGetValue(from, out var list))
            neighbours.Add(from, list = []);
        if (!list.Exists(next => next.Waypoint == to))
            list.Add((to, road.Length, road.ID));
    }
}
