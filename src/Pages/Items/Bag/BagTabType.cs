namespace Hufu.Pages.Items;

/// <summary>The tabs of the bag.</summary>
public enum BagTabType
{
    BAG_TAB_NULL = -1,
    BAG_TAB_USABLE,
    BAG_TAB_SKILL_BOOK,
    BAG_TAB_MATERIAL,

    /// <summary>Weapons, of which the bag holds none.</summary>
    BAG_TAB_SHENBING,

    /// <summary>What was found for a quest and is still to be handed in.</summary>
    BAG_TAB_QUEST,
    BAG_TAB_GIFT,
    BAT_TAB_INVITY,
}
