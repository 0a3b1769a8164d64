/*
 * Decides which item types offer the "Use" button and which page or action a stack then leads to.
 * The two methods keep separate lists of types: IsOffered controls the button, while Begin sends
 * any type without a case of its own to the last two cases, which choose by the number of items.
 */
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Items;

/// <summary>What the bag's "Use" button does for each type of item.</summary>
internal static class BagUse
{
    public static bool IsOffered(ItemType type) => type is ItemType.ITEM_BOX or ItemType.ITEM_GENERALSOUL_BOX or ItemType.ITEM_BANQUET_APPLICATION
        or ItemType.ITEM_HERO_TICKET or ItemType.ITEM_SELECT_HERO_TICKET or ItemType.ITEM_WEAPON or ItemType.ITEM_SELECT_ITEM
        or ItemType.ITEM_CHANGE_NAME or ItemType.ITEM_CHANGE_GUILD_NAME;

    /// <summary>
    /// The order of the cases matters, because the later ones also match types named above them.
    /// The callback closeBag runs only for banquet applications.
    /// </summary>
    public static void Begin(LocalPropData stack, Action closeBag)
    {
        var pages = MenuManager.Instance;
        switch (stack.BasePropData.Type)
        {
            case ItemType.ITEM_BANQUET_APPLICATION:
                // Checked before closeBag, so the bag stays open if the player can't enter the
                // banquets.
                if (!Util.TryEnterFunc(FunctionType.BANQUET))
                    break;
                closeBag();
                var showsOwn = UIUpdateTips.Instance.UITipsFunction.Contains(FunctionType.BANQUET) && Player.Banquets.Count > 0;
                pages.showPage(PAGE_BANQUET_LIST, showsOwn ? null : new MenuHelper.IntArgs(stack.BasePropData.ID));
                break;
            case ItemType.ITEM_SELECT_HERO_TICKET:
                pages.showPage(PAGE_SELECT_HERO_TICKET, new MenuHelper.LongArgs(stack.UID));
                break;
            // A larger stack matches neither this case nor the next ones: with 3 items, it reaches
            // the default case and opens the details page.
            case ItemType.ITEM_SELECT_ITEM when stack.Number <= 1:
                pages.showPage(PAGE_SELECT_ITEM_TICKET, new MenuHelper.LongArgs(stack.UID));
                break;
            case ItemType.ITEM_CHANGE_NAME or ItemType.ITEM_CHANGE_GUILD_NAME:
                pages.showPage(PAGE_CHANGE_NAME, stack);
                break;
            // Hero tickets are used directly whatever their number, other types only if the stack
            // is a single item.
            case var type when type == ItemType.ITEM_HERO_TICKET || stack.Number <= 1:
                MenuHelper.UsePropMethod(stack);
                break;
            default:
                pages.showPage(PAGE_PROPS_DETAIL, new MenuHelper.PropsDetailDataWrapper(stack));
                break;
        }
    }
}
