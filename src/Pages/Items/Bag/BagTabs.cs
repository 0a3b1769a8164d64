/*
 * Sorts the player's item stacks into the tabs of the bag and supplies the look of each tab.
 * SelectProps filters Player.Props through TabOf at each call, so no list is kept here; only the
 * quest tab is built from finished discovery quests instead. The default cases of TabOf and LookOf
 * treat whatever they don't list as usable, so a new item tab needs a case in both.
 */
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Items;

/// <summary>Assigns items to the tabs of the bag.</summary>
internal static class BagTabs
{
    private const long NoStack = -1;

    /// <summary>
    /// Weapons have no case here, so ITEM_WEAPON stacks land in the usable tab and the weapons tab
    /// gets none.
    /// </summary>
    public static BagTabType TabOf(ItemType type) => type switch
    {
        ItemType.ITEM_BOOK_SKILL => BagTabType.BAG_TAB_SKILL_BOOK,
        ItemType.ITEM_MATERIAL => BagTabType.BAG_TAB_MATERIAL,
        ItemType.ITEM_GIFT => BagTabType.BAG_TAB_GIFT,
        ItemType.ITEM_BANQUET_INVITATION => BagTabType.BAT_TAB_INVITY,
        _ => BagTabType.BAG_TAB_USABLE,
    };

    /// <summary>Returns the stacks of a tab, rarest first.</summary>
    public static List<LocalPropData> SelectProps(BagTabType tab) =>
    [
        .. (tab == BagTabType.BAG_TAB_QUEST ? SelectQuestProps() : Player.Props.Where(stack => TabOf(stack.BasePropData.Type) == tab))
            .OrderBy(static stack => (-stack.BasePropData.Star, stack.BasePropData.ID)),
    ];

    public static BagTabLook LookOf(BagTabType tab) => tab switch
    {
        BagTabType.BAG_TAB_SKILL_BOOK => new("MainStories", "study", "LOC_BAG_SOON_BOOKS"),
        BagTabType.BAG_TAB_MATERIAL => new("Shop_11", "smithy", "LOC_BAG_SOON_MATERIALS"),
        BagTabType.BAG_TAB_SHENBING => new("MainGear", "armoury", "LOC_BAG_SOON_WEAPONS", "LOC_BAG_GEAR_ELSEWHERE"),
        BagTabType.BAG_TAB_GIFT => new("MainGifts", "mansion_room", "LOC_BAG_SOON_GIFTS"),
        BagTabType.BAT_TAB_INVITY => new("Envelope", "banquet", "LOC_BAG_SOON_INVITATIONS"),
        _ => new("MainBag", "city_market", "LOC_BAG_SOON_USABLE"),
    };

    /// <summary>
    /// Builds new stacks of one item at each call, which share the UID NoStack. A quest without
    /// discovery data looks up id 0; quests whose item has no table row are left out.
    /// </summary>
    private static IEnumerable<LocalPropData> SelectQuestProps() =>
        from quest in Player.Quest
        where quest is { QuestType: NetMsg.QuestType.Discovery, QuestState: NetMsg.QuestState.FinishQuest }
        let item = ItemPropTable.Instance.findById((int)(quest.QuestData?.Discovery?.Item ?? 0))
        where item != null
        select new LocalPropData { UID = NoStack, BasePropData = item, Number = 1 };
}
