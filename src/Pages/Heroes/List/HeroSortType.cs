namespace Hufu.Pages.Heroes;

/// <summary>What comes first in the list of the player's heroes.</summary>
public enum HeroSortType
{
    Star,
    Level,
    Power,
    Formation,
}
