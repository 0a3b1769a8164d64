namespace Hufu.LocalServer.World;

/// <summary>What a stage of the <see cref="WorldTrend"/> limits, with the numbers used in the design tables.</summary>
internal enum TrendRight
{
    Rank = 1,
    CityLevel = 2,
    HeroLevel = 3,
}
