namespace Hufu.Pages.Heroes;

/// <summary>What the list of the player's heroes is sorted by.</summary>
public enum HeroSortType
{
    Star,
    Level,
    Power,
    Formation,
}
