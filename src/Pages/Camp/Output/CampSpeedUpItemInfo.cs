/*
 * Fills one row of the speed-up panel and handles its button. InitItemInfo looks up the player's
 * stack of the item and keeps it, and a click later decides by that stack whether to use one item
 * or to open the shop.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Camp;

/// <summary>One kind of boost item in the speed-up panel. The player can use one or, if they have none, buy some.</summary>
public sealed class CampSpeedUpItemInfo : Component
{
    public Label ItemName;
    public Label ItemDes;
    public Label ItemNumber;
    public Image ItemIcon;
    public Button UseButton;

    private LocalPropData? stack;

    public void InitItemInfo(ItemPropData item)
    {
        stack = Player.GetCampSpeedUpItem(item.Type, item.ID);
        ItemName.Text = Util._T(item.Name);
        ItemDes.Text = Util._T(item.Desc);
        ItemIcon.Texture = ResourceManager.getItemIcon((uint)item.ID);
        ItemNumber.SetNumber(stack?.Number ?? 0);
        UseButton.LookLikeUse(stack is { Number: > 0 }, "LOC_UI_CAMPSPEEDUPITEMINFO_USE");
        UseButton.Click.Set(OnClickUseButton);
    }

    private void OnClickUseButton()
    {
        if (stack is { Number: > 0 })
        {
            // The request names the player's stack by its UID, not the item's table ID.
            this.Ask(MessageId.ReqUseItem, new ReqUseItem { ItemId = (ulong)stack.UID, Num = 1 });
        }
        else
        {
            // Closes the whole panel, not just this row, before the shop opens.
            Node.GetInParents<CampSpeedUpPanel>()!.OnClickCloseButton();
            MenuHelper.ShowShopRechargePanel(ShopShowUIType.shop);
        }
    }
}
