using Hufu.Game.World;

namespace Hufu.Game.State;

/// <summary>
/// Looks up facts about the world map, such as the owner of a city. These methods can also be called before the player has entered the game. They
/// then return null, 0 or an empty list.
/// </summary>
public static class WorldFacts
{
    private static WorldData? World => WorldData.Instance;

    /// <summary>Returns a city, even if its data is outdated. If the server hasn't sent the city yet, requests it and returns null.</summary>
    public static LocalCityData? City(int id) => World?.GetCity(id, ignoreTime: true, isReq: true);

    /// <summary>Returns the ids of the cities that a country owns.</summary>
    public static IEnumerable<int> CitiesOf(int force) => World?.GetCityIDByForceID(force) ?? [];

    /// <summary>Returns the id of the guild that owns a city; 0 if no guild owns it or the server hasn't sent the city yet.</summary>
    public static ulong GuildOf(int city) => World?.Cities.GetValueOrDefault(city)?.Guild ?? 0;

    /// <summary>Returns a resource point that countries can conquer. Null if there is no point with this id.</summary>
    public static LocalForceResourceData? ForceResource(ulong id) => World?.GetResourceByUid(id);

    /// <summary>Returns the id of the road on which a world war takes place. Null if the war is over.</summary>
    public static int? RoadOfWorldWar(ulong id) => World?.GetWorldWar(id)?.Path;

    /// <summary>Returns the id of the city that is attacked in a world war. Null if the war is over.</summary>
    public static int? CityOfWorldWar(ulong id) => World?.GetWorldWar(id)?.City2;

    /// <summary>
    /// Returns two ids for the invaders at a point of the map: the id of the city that they will attack, and the id of their invasion in the design
    /// tables. Null if there are no invaders at this point.
    /// </summary>
    public static (int CityId, int TriggerId)? BarbariansAt(ulong point) =>
        World?.GetBarbariansMonsterByPoint(point) is { LegionInfo: var legion } ? ((int)legion.AttackCityId, (int)legion.TriggerId) : null;
}
