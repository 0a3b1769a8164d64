using Hufu.Engine;
using Hufu.Game.State;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Core;

/// <content>Distances on the world map, and texts that describe where something is.</content>
public static partial class Util
{
    private const int NoCity = -1;

    /// <summary>
    /// Returns the id of a city near a road: the last city on the way from the player's camp to the road. Returns -1 if there is none.
    /// </summary>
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

    /// <summary>
    /// Returns the id of a random road on which monsters can appear. The road begins or ends at the city of the player's camp. Returns 0 if there is
    /// none.
    /// </summary>
    public static int sGetRandomPathAroundSelfCity()
    {
        var camp = CampWaypoint;
        var roads = WorldPathPathTable.Instance.filter(road =>
            road is { InUse: true, CanHaveMonster: true } && (road.StartPoint == camp || road.EndPoint == camp));
        return roads.Count == 0 ? 0 : roads[Chance.Any.Next(roads.Count)].ID;
    }

    /// <summary>Returns the id of a city near the resource point, or 0 if there is none.</summary>
    /// <param name="resourceId">Id of a resource point that countries can conquer.</param>
    public static int GetResourceNearCityIdByResourceId(ulong resourceId)
    {
        if (RoadOfForceResource(resourceId) is not { } path || WorldPathPathTable.Instance.findById(path) is not { } road)
            return 0;
        var (start, end) = (CityAt(road.StartPoint)?.ID, CityAt(road.EndPoint)?.ID);
        return start is { } first && end is { } second ? Math.Min(first, second) : start ?? end ?? 0;
    }

    public static string GetResourceNearCityPosition(ulong resourceId) => NearCity(GetResourceNearCityIdByResourceId(resourceId));

    /// <summary>Describes where one of the player's own resource points is, like "near Xiapi".</summary>
    /// <param name="posId">Id of the table row with the point's position.</param>
    public static string GetResourcePosition(int posId) =>
        NearCity(ResourcePlayerPositionTable.Instance.findById(posId) is { } place ? sGetNearestCityAroundPath(place.Path) : NoCity);

    public static string GetForceResourcePosition(int path) => NearCity(sGetNearestCityAroundPath(path));

    /// <summary>Returns the distance from the city of the player's camp to a position on a road.</summary>
    /// <param name="path">Id of the road.</param>
    /// <param name="endPercent">The position on the road, from 0 to 1.</param>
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

    /// <summary>Returns the distance by road between two cities; 0 if there is no route.</summary>
    public static int GetCityCityDistance(int startCityId, int endCityId)
    {
        var cities = WorldCityCityTable.Instance;
        if (cities.findById(startCityId) is not { } start || cities.findById(endCityId) is not { } end)
            return 0;
        var roads = RoadNetwork.Instance;
        return roads.LengthOf(roads.Route(start.Waypoint, end.Waypoint));
    }

    /// <summary>Returns a text that says which country is attacking a city. Empty if the tables don't contain the city or the country.</summary>
    public static string GetBorderAttackedMessage(SCBorderAttackedNtf notice) =>
        WorldCityCityTable.Instance.findById((int)notice.CityId) is { } city && ForceForceTable.Instance.findById((int)notice.Force) is { } force
            ? Fill("LOC_BORDER_ATTACKED", _T(city.LocName), _T(force.Name))
            : "";

    /// <summary>Returns the name of a city. Empty if the table doesn't contain the city.</summary>
    public static string CityName(int cityId) => WorldCityCityTable.Instance.findById(cityId) is { } city ? _T(city.LocName) : "";

    /// <summary>Returns the name of the area around a city, like "Xiapi area". Empty if the table doesn't contain the city.</summary>
    public static string AreaOf(int cityId) => CityName(cityId) is { Length: > 0 } name ? name + _T("LOC_UI_COMMON_NEARBY") : "";

    /// <summary>Returns the name of the area in which a road is. Areas are named after cities.</summary>
    public static string AreaOfRoad(int path) => AreaOf(sGetNearestCityAroundPath(path));

    internal static WorldCityCityData? CityAt(int waypoint) => WorldCityCityTable.Instance.findByWaypoint(waypoint);

    public static int? RoadOfForceResource(ulong resourceId) => WorldFacts.ForceResource(resourceId)?.Place?.Path;

    private static int? CampWaypoint => WorldCityCityTable.Instance.findById(Player.CampCityId)?.Waypoint;

    private static string NearCity(int cityId) => Fill("LOC_UTIL_NEAR", CityName(cityId));
}
