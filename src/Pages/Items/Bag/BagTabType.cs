namespace Hufu.Pages.Items;

public enum BagTabType
{
    BAG_TAB_NULL = -1,
    BAG_TAB_USABLE,
    BAG_TAB_SKILL_BOOK,
    BAG_TAB_MATERIAL,

    /// <summary>Weapons. This tab is always empty because weapons are kept in the armoury.</summary>
    BAG_TAB_SHENBING,

    /// <summary>Items that were found for a quest and must still be handed in.</summary>
    BAG_TAB_QUEST,
    BAG_TAB_GIFT,
    BAT_TAB_INVITY,
}
