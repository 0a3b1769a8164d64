namespace Hufu.Game.Heroes;

/// <summary>The tabs of the hero list. To choose the tab that the page opens with, pass its value as the page's argument.</summary>
public enum HeroListType
{
    HERO_LIST_HERO,
    HERO_LIST_SOUL,
    HERO_LIST_FAVOR,
    HERO_LIST_BOOK,
    HERO_LIST_HERODECOMPOSE,
    HERO_LIST_HEROSPLIT,
}
