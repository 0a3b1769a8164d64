namespace Hufu.LocalServer.World;

/// <summary>
/// The limits that rise when a country completes a stage of its development (<see cref="WorldTrend"/>): the highest rank of its rulers, the highest
/// level of the cities they can attack, and the highest level of their heroes. The values are those used in the design tables.
/// </summary>
internal enum TrendRight
{
    Rank = 1,
    CityLevel = 2,
    HeroLevel = 3,
}
