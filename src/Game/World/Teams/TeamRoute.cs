using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.World;

/// <summary>Plans the routes of teams, in the format that the server expects. All methods return null if there is no route.</summary>
/// <remarks>In the server's format, a position on a road is a number from 0 to 1. 0 is the beginning of the road in the direction of the march, 1 is
/// its end.</remarks>
internal static class TeamRoute
{
    /// <summary>Teams that are sent to the gate of a city stop at this distance from the city. It is a fraction of the road's length.</summary>
    private const float BeforeGate = 0.01f;

    private static WorldPathManager Roads => WorldPathManager.Instance!;

    /// <summary>Plans the route to a city and into it. The city is given by its waypoint.</summary>
    public static PathInfo? Home(WorldAgent team, int waypoint) => Of(team, team.FindWay(waypoint), endPer: 1, endsOnRoad: false);

    /// <summary>Plans the route to the gate of a city. If the team is inside the city, it marches out to the gate.</summary>
    public static PathInfo? ToGate(WorldAgent team, WorldCityCityData city)
    {
        if (team.CurrentWaypoint != city.Waypoint)
            return Of(team, team.FindWay(city.Waypoint), 1 - BeforeGate, endsOnRoad: true);
        if (Roads.Paths.FirstOrDefault(road => road.StartPointId == city.Waypoint || road.EndPointId == city.Waypoint) is { } first)
            return Of(team, [city.Waypoint, first.FarEnd(city.Waypoint)], BeforeGate, endsOnRoad: true);
        Engine.Log.Error($"Can't find path data of city {city.ID}");
        return null;
    }

    /// <summary>Plans the route to a point on a road.</summary>
    /// <param name="percent">Distance of the point from the road's start waypoint, as a fraction of the road's length (0 to 1).</param>
    public static PathInfo? ToRoad(WorldAgent team, int pathId, float percent)
    {
        if (Roads.GetPath(pathId) is not { } road || team.FindWay(road, percent) is not [.., var entry, _] way)
            return null;
        return Of(team, way, WorldAgent.Travelled(road, entry, percent), endsOnRoad: true);
    }

    /// <summary>Converts a route to the server's format.</summary>
    /// <param name="way">Ids of the waypoints on the route. If the route begins or ends in the middle of a road, the list contains both ends of that
    /// road.</param>
    /// <param name="endPer">Where the team stops on the last road. 0 is the end at which the team enters the road, 1 is the other end.</param>
    private static PathInfo? Of(WorldAgent team, List<int> way, float endPer, bool endsOnRoad)
    {
        if (way.Count < 2 || Roads.GetPath(way[0], way[1]) is not { } first || Roads.GetPath(way[^2], way[^1]) is not { } last)
            return null;
        var startPer = team.CurrentWaypoint >= 0 ? 0 : WorldAgent.Travelled(first, way[0], team.CurrentPathPercent);
        return new PathInfo
        {
            StartPath = (uint)first.Id,
            StartPer = startPer,
            CurPath = (uint)first.Id,
            CurPer = startPer,
            EndPath = (uint)last.Id,
            EndPer = first == last ? Math.Max(startPer, endPer) : endPer,
            WayPoint = { way.SkipLast(endsOnRoad ? 1 : 0).Select(static waypoint => (uint)waypoint) },
        };
    }
}
