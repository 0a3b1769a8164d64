using Hufu.Game.Core;
using NetMsg;
using Shareproto;

namespace Hufu.Game.World;

/// <summary>A marching team of another player. The server only reports the start of the march; the client calculates where the team is.</summary>
public sealed class OnlineWorldTeamData
{
    /// <summary>
    /// Value of <see cref="EndPercent"/> if the server reports no end point on the last road. The team then marches to the last waypoint of its
    /// route.
    /// </summary>
    private const float NoLimit = -1;

    private double reported = Timer.CurrentTime;
    private readonly List<int> route;
    private RoadPlace place;
    private int next = 1;

    private OnlineWorldTeamData(OnlineUserTeam info, List<int> route, RoadPlace place)
    {
        this.route = route;
        this.place = place;
        TeamId = Util.HashToLong((int)info.Info.UserId, (int)info.Position);
        UserInfo = info.Info;
        PathData = info.Path;
        CurrentSoldiers = (int)info.CurrentSoldiers;
        TotalSoldiers = (int)info.TotalSoldiers;
        Power = (int)info.Power;
        Heroes = [.. info.Heroes.Where(static hero => hero != 0).Select(static hero => (int)hero)];
        MoveSpeed = info.Mvspeed;
        EndPath = (int)info.Path.EndPath;
    }

    public long TeamId { get; }

    public FriendInfo UserInfo { get; }

    /// <summary>The march as the server reported it.</summary>
    public PathInfo PathData { get; }

    public int CurrentSoldiers { get; }

    public int TotalSoldiers { get; }

    public int Power { get; }

    public IReadOnlyList<int> Heroes { get; }

    /// <summary>Speed in world units per second.</summary>
    public float MoveSpeed { get; }

    public bool IsReach { get; private set; }

    public int CurrentPath => place.Road.Id;

    /// <summary>How much of the current road the team has already covered, from 0 to 1.</summary>
    public float CurrentPercent => place.Travelled;

    /// <summary>Position on the current road, from 0 (the road's start) to 1 (the road's end).</summary>
    public float RoadPercent => place.Percent;

    public int EndPath { get; }

    /// <summary>
    /// Where the march ends on the last road, from 0 (the road's start) to 1 (the road's end). If this is -1, the march ends at the last waypoint.
    /// </summary>
    public float EndPercent { get; private init; }

    /// <summary>
    /// The rest of the team's route: the last waypoint that the team has passed, followed by the waypoints ahead. If the march ends in the middle of
    /// a road, the list also contains the waypoint at the far end of that road.
    /// </summary>
    public IReadOnlyList<int> WayPoints => route[(next - 1)..];

    /// <summary>Creates a team from the server's report. Returns null if the report names roads that don't exist.</summary>
    public static OnlineWorldTeamData? Of(OnlineUserTeam info)
    {
        if (info is not { Path: { WayPoint.Count: > 0 } path, Info: not null } || WorldPathManager.Instance is not { } roads)
            return null;
        List<int> route = [.. path.WayPoint.Select(static waypoint => (int)waypoint)];
        if (roads.GetPath((int)path.EndPath) is not { } last)
            return null;
        if (path.EndPer is > 0 and < 1)
            route.Add(last.FarEnd(route[^1]));
        if (route.Count < 2 || roads.GetPath(route[0], route[1]) is not { } first)
            return null;
        var place = RoadPlace.Enter(first, route[0]).Advance(path.CurPer * first.Length, 1, out _);
        return new OnlineWorldTeamData(info, route, place)
        {
            EndPercent = path.EndPer == NoLimit || route[^2] == last.StartPointId ? path.EndPer : 1 - path.EndPer,
        };
    }

    /// <summary>Updates the team's position to the current time, in steps of one second.</summary>
    public void CountCurrentPathData()
    {
        for (; Timer.CurrentTime - reported >= 1 && !IsReach; reported++)
            GoOn();
    }

    private void GoOn()
    {
        var isLast = next == route.Count - 1;
        place = place.Advance(MoveSpeed, isLast && EndPercent != NoLimit ? place.Turn(EndPercent) : 1, out var fits);
        if (fits)
            return;
        if (isLast || WorldPathManager.Instance?.GetPath(route[next], route[next + 1]) is not { } road)
            IsReach = true;
        else
            place = RoadPlace.Enter(road, route[next++]);
    }
}
