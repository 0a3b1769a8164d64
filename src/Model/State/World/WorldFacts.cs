using Hufu.Game.World;

namespace Hufu.Game.State;

/// <summary>Facts about the world that texts and bonuses need. These methods also work before the world model exists.</summary>
public static class WorldFacts
{
    private static WorldData? World => WorldData.Instance;

    /// <summary>Returns the last known state of a city. If nothing is known, requests it from the server and returns null.</summary>
    public static LocalCityData? City(int id) => World?.GetCity(id, ignoreTime: true, isReq: true);

    /// <summary>Returns the ids of the cities owned by a force.</summary>
    public static IEnumerable<int> CitiesOf(int force) => World?.GetCityIDByForceID(force) ?? [];

    /// <summary>Returns the id of the guild that owns a city; 0 if there is none or nothing is known about the city.</summary>
    public static ulong GuildOf(int city) => World?.Cities.GetValueOrDefault(city)?.Guild ?? 0;

    /// <summary>Returns a resource point for which the forces fight.</summary>
    public static LocalForceResourceData? ForceResource(ulong id) => World?.GetResourceByUid(id);

    /// <summary>Returns the road on which a world war takes place. Null if the war is over.</summary>
    public static int? RoadOfWorldWar(ulong id) => World?.GetWorldWar(id)?.Path;

    /// <summary>Returns the city that is attacked in a world war. Null if the war is over.</summary>
    public static int? CityOfWorldWar(ulong id) => World?.GetWorldWar(id)?.City2;

    /// <summary>Returns the city that the invaders at a point will attack, and the id of the table row that triggered the invasion.</summary>
    public static (int CityId, int TriggerId)? BarbariansAt(ulong point) =>
        World?.GetBarbariansMonsterByPoint(point) is { LegionInfo: var legion } ? ((int)legion.AttackCityId, (int)legion.TriggerId) : null;
}
