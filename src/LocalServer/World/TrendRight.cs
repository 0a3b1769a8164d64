namespace Hufu.LocalServer.World;

/// <summary>
/// What players can develop only up to a limit. The limit depends on the current stage of the <see cref="WorldTrend"/>. The values are those used in
/// the design tables.
/// </summary>
internal enum TrendRight
{
    Rank = 1,
    CityLevel = 2,
    HeroLevel = 3,
}
