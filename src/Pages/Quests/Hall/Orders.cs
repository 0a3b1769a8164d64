/*
 * Maps a quest to the type of order it costs, and that type to its name, its table row and the
 * number held. Quest cards use this to show the price and to refuse a quest that the player can't
 * pay for.
 */
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Quests;

/// <summary>
/// The items that a quest costs when the player accepts it: military orders for military quests, government decrees for all others.
/// </summary>
internal static class Orders
{
    public static ItemType For(QuestQuestData? quest) =>
        quest?.Type == QuestType.MILITARY ? ItemType.ITEM_MILITARY_ORDER : ItemType.ITEM_GOVERNMENT_DECREE;

    public static string NameOf(ItemType order) =>
        Util._T(order == ItemType.ITEM_MILITARY_ORDER ? "LOC_ITEM_MILITARY_ORDER_NAME" : "LOC_ITEM_GOVERNMENT_DECREE_NAME");

    /// <summary>
    /// Counts the first stack of this type only, and gives 0 if there is none.
    /// </summary>
    public static int Held(ItemType order) => Player.GetPropListOfType(order).FirstOrDefault()?.Number ?? 0;

    public static ItemPropData? RowOf(ItemType order) => ItemPropTable.Instance.findByType(order).FirstOrDefault();

    public static void ShowSources(ItemType order)
    {
        if (RowOf(order) is { } item)
            MenuHelper.ShowGetWayMessageBoxUI(item.ID, SourceItemType.ITEM, varType: AwardItemType.ITEM);
    }

    /// <summary>
    /// The message box needs the item's table row, so nothing is shown if the type has none.
    /// </summary>
    public static void TellOfLack(ItemType order)
    {
        var tip = Util.Fill("LOC_UI_COMMON_CITYTASK_NO_ENOUGH", NameOf(order));
        if (RowOf(order) is { } item)
            MenuManager.Instance.showPage(PAGE_WING_MESSAGEBOX_UI, new NoEnoughItem { TipStr = tip, Data = item });
    }
}
