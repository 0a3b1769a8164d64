namespace Hufu.Game.State;

/// <summary>All biographies: one for each hero class that can be owned, and those of the countries that the player has begun.</summary>
public sealed class LocalBiographyData
{
    public Dictionary<int, LocalBiographyHeroData> HeroData { get; } = [];

    public Dictionary<int, BiographyData> CountryData { get; } = [];
}
