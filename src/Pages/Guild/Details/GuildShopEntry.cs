/*
 * Shows whether the shop is unlocked and, if so, counts down to its next items. Show sets the lock
 * from the guild's level, while Follow requests the shop's data and refreshes the time regularly.
 */
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;

namespace Hufu.Pages.Guild;

/// <summary>The button for the guild's shop, with the time until the shop gets new items.</summary>
public sealed class GuildShopEntry : PagePart
{
    public GuildEntry Entry;

    private bool isOpen;

    public void Show(bool isOpenNow)
    {
        isOpen = isOpenNow;
        Entry.Lock(isOpen ? null : Util._T("LOC_UI_GUILDDETAILINFO_FUNCTION_NOT_OPEN"));
        ShowTime();
    }

    protected override void OnWake() => Entry.Open.Click.Set(Enter);

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnShopChanged, ShowTime);
        on.Every(1, ShowTime);
        // ShowTime has nothing to show until this data arrives, which OnShopChanged then reports.
        NetHelper.reqShopItem(Const.Shops.SHOP_GUILD);
    }

    private void ShowTime()
    {
        // While the shop is locked, the status must keep the reason that Lock wrote.
        if (isOpen && Player.ShopDataGet(Const.Shops.SHOP_GUILD) is { } shop)
            Entry.Status.Text = Util.Fill("LOC_UI_GUILDDETAILINFO_NEW_PRODUCT_ON_SALE", Util.ConvertSecondToCdTime(shop.RefreshTime, showHour: true, showSecond: true));
    }

    private void Enter()
    {
        // A locked entry can still be clicked, so the player gets a message instead of the shop.
        if (!isOpen)
        {
            GuildEntry.TellClosed();
            return;
        }

        MenuHelper.ShowShopRechargePanel(ShopShowUIType.Guild, 0, static _ => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_GUILD_CLOSE));
    }
}
