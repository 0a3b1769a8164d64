using Shareproto;

namespace Hufu.Game.World;

/// <content>Converts marches to and from the server's format, and stores them while the player is away from the world.</content>
public sealed partial class WorldAgent
{
    /// <summary>
    /// Converts the march to the server's format. In this format, a position on a road is a number from 0 to 1. The number increases as the march
    /// moves along the road.
    /// </summary>
    public PathInfo GeneratePathInfo(RunState state)
    {
        var info = new PathInfo { CurWayPointInd = (uint)Progress.Passed };
        if (route is not { Count: > 1 } || Roads.GetPath(route[0], route[1]) is not { } first || Roads.GetPath(route[^2], route[^1]) is not { } last)
            return info;
        info.StartPath = (uint)first.Id;
        info.StartPer = Travelled(first, route[0], startPercent);
        info.EndPath = (uint)last.Id;
        info.EndPer = Travelled(last, route[^2], endPercent < 0 ? 1 : endPercent);
        info.WayPoint.AddRange((endPercent < 0 ? route : route.SkipLast(1)).Select(static waypoint => (uint)waypoint));
        if (state == RunState.ArrivedTarget)
        {
            info.CurPath = info.EndPath;
            info.CurPer = info.EndPer;
        }
        else if (state != RunState.NonRunState && place != null)
        {
            info.CurPath = (uint)CurrentPath;
            info.CurPer = Progress.Share;
        }

        return info;
    }

    /// <summary>Continues a march that the server has stored. If the march has already ended, only places the agent at its end.</summary>
    public void Restore(PathInfo info, RunState state)
    {
        if (StandOn(info, state == RunState.ArrivedTarget) is not { } way)
            return;
        IsPause = state == RunState.PauseRun;
        if (state == RunState.ArrivedTarget)
            return;
        route = way;
        Begin(isReported: false);
    }

    /// <summary>Limits a fraction sent by the server to the range from 0 to 1.</summary>
    private static float ShareOf(float told) => told > 0 ? Math.Min(told, 1) : 0;

    /// <summary>
    /// Places the agent at the current position of a march that the server has stored. An agent is anything that travels on the map, such as a team.
    /// Returns the march's route, or null if the route's roads don't exist.
    /// </summary>
    /// <param name="hasArrived">Whether the march has ended. The agent is then placed at the end of the route.</param>
    internal List<int>? StandOn(PathInfo info, bool hasArrived)
    {
        Stop();
        List<int> way = [.. info.WayPoint.Select(static waypoint => (int)waypoint)];
        if (way.Count == 0 || Roads.GetPath((int)info.StartPath) is not { } first || Roads.GetPath((int)info.EndPath) is not { } last)
            return null;
        startPercent = Travelled(first, way[0], ShareOf(info.StartPer));
        endPercent = -1;
        if (way.Count < 2 || Roads.GetPath(way[^2], way[^1]) != last)
        {
            endPercent = Travelled(last, way[^1], ShareOf(info.EndPer));
            way.Add(last.FarEnd(way[^1]));
        }

        next = hasArrived ? way.Count - 1 : Math.Clamp((int)info.CurWayPointInd + 1, 1, way.Count - 1);
        if (Roads.GetPath(way[next - 1], way[next]) is not { } road)
            return null;
        var isReverse = way[next - 1] != road.StartPointId;
        var travelled = ShareOf(info.CurPer);
        if (hasArrived)
        {
            // If the march ends at a waypoint, place the agent at the end of the last road. Don't use the server's value EndPer in this case, because
            // it is sometimes 0 (the beginning of the road) instead of 1 (its end).
            var endsAtWaypoint = endPercent < 0;
            travelled = endsAtWaypoint ? 1 : ShareOf(info.EndPer);
        }

        StandAt(new RoadPlace(road, isReverse ? 1 - travelled : travelled, isReverse));
        return way;
    }

    public SnapshootData Snapshoot() => new()
    {
        Waypoint = CurrentWaypoint,
        Road = CurrentPath,
        Percent = CurrentPathPercent,
        IsPause = IsPause,
        Route = route?.ToList(),
        Next = next,
        StartPercent = startPercent,
        EndPercent = endPercent,
    };

    public void Restore(SnapshootData data)
    {
        Stop();
        IsPause = data.IsPause;
        next = data.Next;
        startPercent = data.StartPercent;
        endPercent = data.EndPercent;
        if (Roads.GetPath(data.Road) is { } road)
            StandAt(new RoadPlace(road, data.Percent, data.Route != null && data.Route[next - 1] != road.StartPointId));
        else if (Roads.GetWaypoint(data.Waypoint) is { } waypoint)
            StandAt(waypoint);
        if (data.Route == null || place == null)
            return;
        route = data.Route;
        Begin(isReported: true);
    }

    /// <summary>
    /// Converts a position on a road from the map's format to the server's format, or back. On the map, 0 is the start of the road and 1 is its end.
    /// On the server, 0 is where the march enters the road and 1 is where it leaves the road.
    /// </summary>
    /// <param name="entry">Id of the waypoint at which the march enters the road.</param>
    /// <param name="percent">The position to convert, from 0 to 1.</param>
    internal static float Travelled(WorldPath road, int entry, float percent) => entry == road.EndPointId ? 1 - percent : percent;
}
