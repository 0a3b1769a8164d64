namespace Hufu.Game.State;

/// <summary>All biographies: one for each hero, and those of the countries whose history the player has started.</summary>
public sealed class LocalBiographyData
{
    public Dictionary<int, LocalBiographyHeroData> HeroData { get; } = [];

    public Dictionary<int, BiographyData> CountryData { get; } = [];
}
