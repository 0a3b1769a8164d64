using Hufu.Game.World;

namespace Hufu.Game.State;

/// <summary>What texts and bonuses ask about the world; there may be none yet.</summary>
public static class WorldFacts
{
    private static WorldData? World => WorldData.Instance;

    /// <summary>A city as it was last told; null while nothing is known, and then the world model asks for it.</summary>
    public static LocalCityData? City(int id) => World?.GetCity(id, ignoreTime: true, isReq: true);

    /// <summary>The ids of the cities of a force, in the world's order.</summary>
    public static IEnumerable<int> CitiesOf(int force) => World?.GetCityIDByForceID(force) ?? [];

    /// <summary>The guild that holds a city; 0 for none and for a city that nothing is known of.</summary>
    public static ulong GuildOf(int city) => World?.Cities.GetValueOrDefault(city)?.Guild ?? 0;

    /// <summary>A resource point that the countries fight for.</summary>
    public static LocalForceResourceData? ForceResource(ulong id) => World?.GetResourceByUid(id);

    /// <summary>The road on which a world war is fought; null for one that is over.</summary>
    public static int? RoadOfWorldWar(ulong id) => World?.GetWorldWar(id)?.Path;

    /// <summary>The city that a world war is about; null for one that is over.</summary>
    public static int? CityOfWorldWar(ulong id) => World?.GetWorldWar(id)?.City2;

    /// <summary>The city that the barbarians at a point attack, and the row that sent them.</summary>
    public static (int CityId, int TriggerId)? BarbariansAt(ulong point) =>
        World?.GetBarbariansMonsterByPoint(point) is { LegionInfo: var legion } ? ((int)legion.AttackCityId, (int)legion.TriggerId) : null;
}
