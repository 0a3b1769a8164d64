using Hufu.Game.World;

namespace Hufu.Game.State;

/// <summary>Who holds which city, as far as bonuses go by it; nobody before the world is known.</summary>
public static class HeldCities
{
    private static WorldData? World => WorldData.Instance;

    /// <summary>The ids of the cities of a force, in the world's order.</summary>
    public static IEnumerable<int> OfForce(int force) => World?.GetCityIDByForceID(force) ?? [];

    /// <summary>The guild that holds a city; 0 for none and for a city that nothing is known of.</summary>
    public static ulong Guild(int city) => World?.Cities.GetValueOrDefault(city)?.Guild ?? 0;
}
