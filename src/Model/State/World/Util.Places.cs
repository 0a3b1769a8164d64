using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Core;

/// <content>Where things in the world are: near which city, and how far away.</content>
public static partial class Util
{
    private const int NoCity = -1;

    /// <summary>The last city on the way from the camp to a road; -1 when there is none.</summary>
    public static int sGetNearestCityAroundPath(int path)
    {
        if (WorldPathPathTable.Instance.findById(path) is not { } road || CampWaypoint is not { } camp)
            return NoCity;
        var route = RoadNetwork.Instance.RouteToRoad(camp, road, share: 0.5f);
        for (var i = route.Count - 1; i >= 0; i--)
        {
            if (CityAt(route[i]) is { } city)
                return city.ID;
        }

        return NoCity;
    }

    /// <summary>A road at the camp's city on which monsters may stand; 0 when there is none.</summary>
    public static int sGetRandomPathAroundSelfCity()
    {
        var camp = CampWaypoint;
        var roads = WorldPathPathTable.Instance.filter(road =>
            road is { InUse: true, CanHaveMonster: true } && (road.StartPoint == camp || road.EndPoint == camp));
        return roads.Count == 0 ? 0 : roads[Chance.Any.Next(roads.Count)].ID;
    }

    /// <summary>A city at an end of the road of a contested resource point, the one with the smaller id; 0 when there is none.</summary>
    public static int GetResourceNearCityIdByResourceId(ulong resourceId)
    {
        if (RoadOfForceResource(resourceId) is not { } path || WorldPathPathTable.Instance.findById(path) is not { } road)
            return 0;
        var (start, end) = (CityAt(road.StartPoint)?.ID, CityAt(road.EndPoint)?.ID);
        return start is { } first && end is { } second ? Math.Min(first, second) : start ?? end ?? 0;
    }

    public static string GetResourceNearCityPosition(ulong resourceId) => NearCity(GetResourceNearCityIdByResourceId(resourceId));

    /// <summary>Where a resource point of the player's own is.</summary>
    public static string GetResourcePosition(int posId) =>
        NearCity(ResourcePlayerPositionTable.Instance.findById(posId) is { } place ? sGetNearestCityAroundPath(place.Path) : NoCity);

    public static string GetForceResourcePosition(int path) => NearCity(sGetNearestCityAroundPath(path));

    /// <summary>The way from the camp's city to a place on a road.</summary>
    public static int GetCityPathDistance(int path, float endPercent)
    {
        if (WorldPathPathTable.Instance.findById(path) is not { } road || CampWaypoint is not { } camp)
            return 0;
        var roads = RoadNetwork.Instance;
        var route = roads.RouteToRoad(camp, road, endPercent);
        if (route.Count == 0)
            return 0;
        var share = route[^1] == road.StartPoint ? endPercent : 1 - endPercent;
        return roads.LengthOf(route) + (int)MathF.Ceiling(share * road.Length);
    }

    /// <summary>The way between two cities; 0 when there is none.</summary>
    public static int GetCityCityDistance(int startCityId, int endCityId)
    {
        var cities = WorldCityCityTable.Instance;
        if (cities.findById(startCityId) is not { } start || cities.findById(endCityId) is not { } end)
            return 0;
        var roads = RoadNetwork.Instance;
        return roads.LengthOf(roads.Route(start.Waypoint, end.Waypoint));
    }

    /// <summary>Tells that a city is attacked; empty when the tables don't know the city or the attacker.</summary>
    public static string GetBorderAttackedMessage(SCBorderAttackedNtf notice) =>
        WorldCityCityTable.Instance.findById((int)notice.CityId) is { } city && ForceForceTable.Instance.findById((int)notice.Force) is { } force
            ? Fill("LOC_BORDER_ATTACKED", _T(city.LocName), _T(force.Name))
            : "";

    /// <summary>The name of a city; empty for one that the tables don't know.</summary>
    public static string CityName(int cityId) => WorldCityCityTable.Instance.findById(cityId) is { } city ? _T(city.LocName) : "";

    /// <summary>The land around a city, like "Xiapi area"; empty for a city that the tables don't know.</summary>
    public static string AreaOf(int cityId) => CityName(cityId) is { Length: > 0 } name ? name + _T("LOC_UI_COMMON_NEARBY") : "";

    /// <summary>The land through which a road leads, named after the nearest city.</summary>
    public static string AreaOfRoad(int path) => AreaOf(sGetNearestCityAroundPath(path));

    internal static WorldCityCityData? CityAt(int waypoint) => WorldCityCityTable.Instance.findByWaypoint(waypoint);

    public static int? RoadOfForceResource(ulong resourceId) => WorldFacts.ForceResource(resourceId)?.Place?.Path;

    private static int? CampWaypoint => WorldCityCityTable.Instance.findById(Player.CampCityId)?.Waypoint;

    private static string NearCity(int cityId) => Fill("LOC_UTIL_NEAR", CityName(cityId));
}
