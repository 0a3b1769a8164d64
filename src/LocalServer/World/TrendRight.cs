namespace Hufu.LocalServer.World;

/// <summary>
/// Kinds of limits that rise when a country completes a stage of its development: the highest rank of its players, the highest level of the cities
/// they can attack, and the highest level of their heroes. Don't change the numbers, because the design tables contain them.
/// </summary>
internal enum TrendRight
{
    Rank = 1,
    CityLevel = 2,
    HeroLevel = 3,
}
