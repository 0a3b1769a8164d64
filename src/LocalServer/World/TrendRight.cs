namespace Hufu.LocalServer.World;

/// <summary>What a stage of the <see cref="WorldTrend"/> limits, numbered as in the table of rights.</summary>
internal enum TrendRight
{
    Rank = 1,
    CityLevel = 2,
    HeroLevel = 3,
}
