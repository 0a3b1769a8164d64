using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Items;

/// <summary>Which things lie behind which tab of the bag.</summary>
internal static class BagTabs
{
    private const long NoStack = -1;

    public static BagTabType TabOf(ItemType type) => type switch
    {
        ItemType.ITEM_BOOK_SKILL => BagTabType.BAG_TAB_SKILL_BOOK,
        ItemType.ITEM_MATERIAL => BagTabType.BAG_TAB_MATERIAL,
        ItemType.ITEM_GIFT => BagTabType.BAG_TAB_GIFT,
        ItemType.ITEM_BANQUET_INVITATION => BagTabType.BAT_TAB_INVITY,
        _ => BagTabType.BAG_TAB_USABLE,
    };

    /// <summary>The rarest first.</summary>
    public static List<LocalPropData> SelectProps(BagTabType tab) =>
    [
        .. (tab == BagTabType.BAG_TAB_QUEST ? SelectQuestProps() : Player.Props.Where(stack => TabOf(stack.BasePropData.Type) == tab))
            .OrderBy(static stack => (-stack.BasePropData.Star, stack.BasePropData.ID)),
    ];

    /// <summary>What will lie in a tab, for as long as it is empty.</summary>
    public static string WhatComes(BagTabType tab) => tab switch
    {
        BagTabType.BAG_TAB_SKILL_BOOK => "LOC_BAG_SOON_BOOKS",
        BagTabType.BAG_TAB_MATERIAL => "LOC_BAG_SOON_MATERIALS",
        BagTabType.BAG_TAB_SHENBING => "LOC_BAG_SOON_WEAPONS",
        BagTabType.BAG_TAB_GIFT => "LOC_BAG_SOON_GIFTS",
        BagTabType.BAT_TAB_INVITY => "LOC_BAG_SOON_INVITATIONS",
        _ => "LOC_BAG_SOON_USABLE",
    };

    private static IEnumerable<LocalPropData> SelectQuestProps() =>
        from quest in Player.Quest
        where quest is { QuestType: NetMsg.QuestType.Discovery, QuestState: NetMsg.QuestState.FinishQuest }
        let item = ItemPropTable.Instance.findById((int)(quest.QuestData?.Discovery?.Item ?? 0))
        where item != null
        select new LocalPropData { UID = NoStack, BasePropData = item, Number = 1 };
}
