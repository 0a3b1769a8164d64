using Hufu.Tables;

namespace Hufu.Game.State;

/// <summary>Finds the shortest way over the roads of the world. Lengths are those of the road table.</summary>
public sealed class RoadNetwork
{
    private static RoadNetwork? current;

    private readonly WorldPathPathTable table = WorldPathPathTable.Instance;
    private readonly Dictionary<int, List<(int Waypoint, int Length)>> neighbours = [];

    private RoadNetwork()
    {
        foreach (var road in table)
        {
            if (!road.InUse)
                continue;
            Connect(road.StartPoint, road.EndPoint, road.Length);
            Connect(road.EndPoint, road.StartPoint, road.Length);
        }
    }

    /// <summary>The roads of the season.</summary>
    public static RoadNetwork Instance => current?.table == WorldPathPathTable.Instance ? current : current = new RoadNetwork();

    /// <summary>The waypoints from one to another, both included; none when there is no way.</summary>
    public List<int> Route(int from, int to) => Route(from, new Dictionary<int, int> { [to] = 0 });

    /// <summary>The waypoints from one to a place on a road, up to the end of the road by which the way enters it.</summary>
    /// <param name="share">The place on the road, from 0 at its start to 1.</param>
    public List<int> RouteToRoad(int from, WorldPathPathData road, float share) => Route(from, new Dictionary<int, int>
    {
        [road.StartPoint] = (int)(share * road.Length),
        [road.EndPoint] = (int)((1 - share) * road.Length),
    });

    /// <summary>The length of a way that <see cref="Route(int, int)"/> found.</summary>
    public int LengthOf(List<int> route)
    {
        var sum = 0;
        for (var i = 1; i < route.Count; i++)
            sum += neighbours[route[i - 1]].Where(next => next.Waypoint == route[i]).Min(static next => next.Length);
        return sum;
    }

    /// <param name="ends">Where the way may end, with what is still to go from there.</param>
    private List<int> Route(int from, Dictionary<int, int> ends)
    {
        var costs = new Dictionary<int, int> { [from] = 0 };
        var previous = new Dictionary<int, int>();
        var open = new PriorityQueue<(int Waypoint, bool IsEnd), int>();
        open.Enqueue((from, false), 0);
        while (open.TryDequeue(out var next, out var cost))
        {
            if (next.IsEnd)
                return WayTo(next.Waypoint, previous);
            if (cost > costs[next.Waypoint])
                continue;
            if (ends.TryGetValue(next.Waypoint, out var rest))
                open.Enqueue((next.Waypoint, true), cost + rest);
            foreach (var (waypoint, length) in neighbours.GetValueOrDefault(next.Waypoint) ?? [])
            {
                if (costs.TryGetValue(waypoint, out var known) && known <= cost + length)
                    continue;
                costs[waypoint] = cost + length;
                previous[waypoint] = next.Waypoint;
                open.Enqueue((waypoint, false), cost + length);
            }
        }

        return [];
    }

    private static List<int> WayTo(int waypoint, Dictionary<int, int> previous)
    {
        var way = new List<int> { waypoint };
        while (previous.TryGetValue(way[^1], out var earlier))
            way.Add(earlier);
        way.Reverse();
        return way;
    }

    private void Connect(int from, int to, int length)
    {
        if (!neighbours.TryGetValue(from, out var list))
            neighbours.Add(from, list = []);
        list.Add((to, length));
    }
}
