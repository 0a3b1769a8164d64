namespace Hufu.Pages.Heroes;

/// <summary>The main sort key for the list of the player's heroes.</summary>
public enum HeroSortType
{
    Star,
    Level,
    Power,
    Formation,
}
