using System.Numerics;

namespace Hufu.Game.World;

/// <summary>
/// Finds the cheapest way over the roads: always goes on from the place that promises the shortest whole, the earliest among equals.
/// It is told where the way may begin and end, each with what that costs, and which roads are cut.
/// </summary>
internal sealed class RouteFinder
{
    private const int LeaveCost = 1;

    private readonly Dictionary<int, Visit> visits = [];
    private readonly PriorityQueue<Visit, (int Whole, int Order)> open = new();
    private readonly List<(int Waypoint, int Cost)> ends = [];
    private readonly HashSet<WorldPath> closed = [];
    private WorldPathManager roads = null!;
    private Vector3? target;

    private sealed class Visit(WorldWaypoint waypoint, int order)
    {
        public WorldWaypoint Waypoint { get; } = waypoint;

        public int Order { get; } = order;

        public Visit? Parent { get; set; }

        public int Cost { get; set; } = int.MaxValue;

        public bool IsDone { get; set; }
    }

    /// <param name="target">For guesses of what is left; without it all directions are searched alike.</param>
    public void Begin(WorldPathManager manager, Vector3? target)
    {
        (roads, this.target) = (manager, target);
        visits.Clear();
        open.Clear();
        ends.Clear();
        closed.Clear();
    }

    public void Start(WorldWaypoint waypoint, int cost) => Reach(waypoint, cost, null);

    /// <summary>The way begins on this road and may leave it by both ends.</summary>
    public void Leave(WorldPath road)
    {
        Close(road);
        Start(roads.GetWaypoint(road.StartPointId)!, LeaveCost);
        Start(roads.GetWaypoint(road.EndPointId)!, LeaveCost);
    }

    /// <summary>No way goes through this road.</summary>
    public void Close(WorldPath road) => closed.Add(road);

    public void End(WorldWaypoint waypoint, int cost) => ends.Add((waypoint.Id, cost));

    public List<int>? Find()
    {
        var (best, least) = ((Visit?)null, int.MaxValue);
        while (open.TryDequeue(out var visit, out var rank) && rank.Whole < least)
        {
            if (visit.IsDone)
                continue;
            visit.IsDone = true;
            foreach (var (waypoint, cost) in ends)
            {
                if (waypoint == visit.Waypoint.Id && visit.Cost + cost < least)
                    (best, least) = (visit, visit.Cost + cost);
            }

            foreach (var road in visit.Waypoint.Roads)
            {
                if (!closed.Contains(road))
                    Reach(roads.GetWaypoint(road.FarEnd(visit.Waypoint.Id))!, visit.Cost + road.Length, visit);
            }
        }

        return best == null ? null : WayTo(best);
    }

    private void Reach(WorldWaypoint waypoint, int cost, Visit? parent)
    {
        if (!visits.TryGetValue(waypoint.Id, out var visit))
            visits[waypoint.Id] = visit = new Visit(waypoint, visits.Count);
        if (visit.IsDone || cost >= visit.Cost)
            return;
        (visit.Cost, visit.Parent) = (cost, parent);
        var left = target is { } place ? (int)Vector3.Distance(waypoint.Position, place) : 0;
        open.Enqueue(visit, (cost + left, visit.Order));
    }

    private static List<int> WayTo(Visit? visit)
    {
        var way = new List<int>();
        for (; visit != null; visit = visit.Parent)
            way.Add(visit.Waypoint.Id);
        way.Reverse();
        return way;
    }
}
