using Hufu.LocalServer.Net;
using Hufu.Tables;
using Shareproto;

namespace Hufu.LocalServer.World;

/// <summary>Finds routes for teams on the roads.</summary>
/// <remarks>A route lists the waypoints that the team passes. Each end of a road is a waypoint. If a team starts in the middle of a road, the first
/// waypoint is the end of the road behind the team. Positions on a road, such as <c>StartPer</c>, are numbers from 0 to 1: 0 is the end of the road
/// behind the team, and 1 is the end in front of the team.</remarks>
internal static class Routes
{
    /// <summary>Distance between a city and the point outside its gate where teams stop, as a fraction of the road's length.</summary>
    private const float BeforeGate = 0.01f;

    /// <summary>Returns the shortest route, or null if there is none or both ends are the same.</summary>
    public static PathInfo? Plan(Land land, Destination from, Destination to)
    {
        if (to.IsGate && from.Spot == null && from.City == to.City)
            to = new Destination(OutOfGate(land, to.City));
        if (from.Spot is { } here && to.Spot is { } there && here.Road == there.Road)
            return Along(land.Road(here.Road)!, here.Share, there.Share);
        var ways =
            from start in Ends(land, @from)
            from end in Ends(land, to)
            let points = land.FindWayPoints(start.Point, end.Point)
            where points[^1] == end.Point && !points.Contains(start.Other) && !points.Contains(end.Other)
            select (Start: start, End: end, Points: points, Length: start.Length + land.LengthOf(points) + end.Length);
        return ways.ToArray() is { Length: > 0 } found && found.MinBy(way => way.Length) is var best
            ? Write(land, best.Points, best.Start, best.End, to.IsGate)
            : null;
    }

    /// <summary>Returns whether a route follows the roads without gaps.</summary>
    public static bool IsWhole(Land land, PathInfo way) =>
        way.WayPoint.Count > 0
        && way.WayPoint.Zip(way.WayPoint.Skip(1)).All(pair => land.Road(pair.First, pair.Second) != null)
        && Touches(land.Road(way.StartPath), way.WayPoint[0]) && Touches(land.Road(way.EndPath), way.WayPoint[^1]);

    /// <summary>Returns whether a place is in the half of its road that is closer to the city.</summary>
    public static bool IsInNearHalf(Land land, uint city, RoadSpot spot)
    {
        var home = land.WayPoint(city);
        var road = land.Road(spot.Road)!;
        var toStart = land.LengthOf(land.FindWayPoints(home, (uint)road.StartPoint));
        var toEnd = land.LengthOf(land.FindWayPoints(home, (uint)road.EndPoint));
        return IsInNearHalf(spot, toStart, toEnd);
    }

    /// <summary>
    /// Returns a random free place on a road near a city, where an enemy can wait. The place keeps a distance from the places in <paramref
    /// name="taken"/>.
    /// </summary>
    public static RoadSpot Near(Realm realm, uint city, IEnumerable<RoadSpot> taken)
    {
        const int FromEnds = 110, Apart = 80, Choice = 8;
        var land = realm.Land;
        var others = taken.ToArray();
        var home = land.WayPoint(city);
        var free = realm.Tables.Get<WorldPathPathTable>().filter(road => road is { InUse: true, CanHaveMonster: true })
            .SelectMany(Spots).OrderBy(place => place.Distance).Take(Choice).Select(place => place.Spot).ToArray();
        Refusal.Unless(free.Length > 0, ErrorCode.ExceedUpperLimit);
        return free[realm.Chance.Next(free.Length)];

        IEnumerable<(RoadSpot Spot, int Distance)> Spots(WorldPathPathData road)
        {
            var toStart = Distance(road.StartPoint);
            var toEnd = Distance(road.EndPoint);
            for (var along = FromEnds; along <= road.Length - FromEnds; along += Apart)
            {
                var spot = new RoadSpot((uint)road.ID, (float)along / road.Length);
                if (IsInNearHalf(spot, toStart, toEnd) && !others.Any(other => other.Road == spot.Road && Math.Abs(other.Share * road.Length - along) < Apart - 1))
                    yield return (spot, Math.Min(toStart + along, toEnd + road.Length - along));
            }
        }

        int Distance(int point) => land.LengthOf(land.FindWayPoints(home, (uint)point));
    }

    private static bool IsInNearHalf(RoadSpot spot, int toStart, int toEnd) => toStart <= toEnd ? spot.Share <= 0.5f : spot.Share >= 0.5f;

    private static bool Touches(WorldPathPathData? road, uint point) => road?.StartPoint == point || road?.EndPoint == point;

    private static RoadSpot OutOfGate(Land land, uint city)
    {
        var point = land.WayPoint(city);
        var road = land.Realm.Tables.Get<WorldPathPathTable>().find(road => road.InUse && Touches(road, point)) ?? throw new Refusal(ErrorCode.InvalidWorldPathRoute);
        return new RoadSpot((uint)road.ID, road.StartPoint == point ? BeforeGate : 1 - BeforeGate);
    }

    private static PathInfo Along(WorldPathPathData road, float from, float to)
    {
        var (behind, start, end) = from <= to ? (road.StartPoint, from, to) : (road.EndPoint, 1 - from, 1 - to);
        var id = (uint)road.ID;
        return new PathInfo { WayPoint = { (uint)behind }, StartPath = id, CurPath = id, EndPath = id, StartPer = start, CurPer = start, EndPer = end };
    }

    private static End[] Ends(Land land, Destination place) => place.Spot is { } spot && land.Road(spot.Road) is { } road
        ?
        [
            new End((uint)road.StartPoint, (uint)road.EndPoint, spot.Share, spot.Share * road.Length),
            new End((uint)road.EndPoint, (uint)road.StartPoint, 1 - spot.Share, (1 - spot.Share) * road.Length),
        ]
        : [new End(land.WayPoint(place.City), 0, 0, 0)];

    private static PathInfo? Write(Land land, List<uint> points, End start, End end, bool isGate)
    {
        if (start.Other != 0)
            points.Insert(0, start.Other);
        if (end.Other != 0)
            points.Add(end.Other);
        if (points.Count < 2)
            return null;
        var first = (uint)land.Road(points[0], points[1])!.ID;
        var last = (uint)land.Road(points[^2], points[^1])!.ID;
        var startPer = start.Other != 0 ? 1 - start.Share : 0;
        var endPer = isGate ? 1 - BeforeGate : 1;
        if (end.Other != 0)
            endPer = end.Share;
        return new PathInfo
        {
            WayPoint = { points.SkipLast(end.Other != 0 || isGate ? 1 : 0) },
            StartPath = first,
            CurPath = first,
            EndPath = last,
            StartPer = startPer,
            CurPer = startPer,
            EndPer = first == last ? Math.Max(startPer, endPer) : endPer,
        };
    }

    /// <summary>
    /// A waypoint where a route can leave its start or reach its target. A city has one such waypoint. A place on a road has two: the ends of the
    /// road.
    /// </summary>
    /// <param name="Point">Id of the waypoint.</param>
    /// <param name="Other">Id of the waypoint at the other end of the road. 0 for a city.</param>
    /// <param name="Share">Distance between the waypoint and the place on the road, as a fraction of the road's length. 0 for a city.</param>
    /// <param name="Length">The same distance, in the unit of the road's length. 0 for a city.</param>
    private readonly record struct End(uint Point, uint Other, float Share, float Length);
}
