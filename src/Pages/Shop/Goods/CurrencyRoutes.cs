using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using Shops = Hufu.Game.Core.Const.Shops;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Shop;

/// <summary>Leads a player who is short of a shop's currency to the place where they can earn it.</summary>
internal static class CurrencyRoutes
{
    private const int ExploitSource = 6;
    private const uint LastListedGuild = 49;

    /// <summary>Whether the player can be sent to a place where they can earn the shop's currency.</summary>
    public static bool HasWay(ShopKind shop) => shop.Id switch
    {
        Shops.SHOP_GUILD => Door.Exists(PAGE_GUILD_MY_INFO),
        Shops.SHOP_PVP => Door.Exists(PAGE_PVP),
        _ => shop.Id is Shops.SHOP_CITY or Shops.SHOP_FIXED or Shops.SHOP_TIMELIMIT or Shops.SHOP_Exploit,
    };

    /// <summary>Asks whether the player wants to go to the place where they can earn the shop's currency.</summary>
    /// <param name="isBuying">Whether the player has just tried to buy something that they can't afford. The question then says so.</param>
    /// <param name="close">Closes the shop. Called if the player goes to a place outside the shop.</param>
    public static void GetMoneyWay(ShopKind shop, LocalGoodsData? goods, bool isBuying, Action close)
    {
        if (!HasWay(shop))
        {
            Tip.Say("LOC_SHOP_PROP_UI_SHORT_OF_SCRIPT_POINTS");
            return;
        }

        switch (shop.Id)
        {
            case Shops.SHOP_CITY when goods?.CurrencyType == CurrencyType.GOLD:
                Offer("LOC_UI_PROPSHOPUI_NOT_WNOUGH_GO_RECHARGE", "LOC_UI_PROPSHOPUI_GO_SHOP", GoRecharge);
                break;
            case Shops.SHOP_CITY:
                Offer("LOC_UI_PROPSHOPUI_NOT_WNOUGH_GO_SHOP", "LOC_UI_PROPSHOPUI_GO_SHOP", static () => MenuHelper.ShowShopRechargePanel(ShopShowUIType.shop));
                break;
            case Shops.SHOP_Exploit:
                Offer("LOC_UI_PROPSHOPUI_NOT_WNOUGH_GO_GET_WAY", "LOC_UI_PROPSHOPUI_GO_GET_WAY", static () =>
                    MenuHelper.ShowGetWayMessageBoxUI(ExploitSource, SourceItemType.WARWORK, varType: AwardItemType.EXPLOIT));
                break;
            case Shops.SHOP_GUILD:
                Offer("LOC_UI_PROPSHOPUI_NOT_WNOUGH_GO_GUILD", "LOC_UI_PROPSHOPUI_GO_GUILD", GoToGuild + close);
                break;
            case Shops.SHOP_PVP:
                Offer("LOC_UI_PROPSHOPUI_NOT_WNOUGH_GO_TJE_NOT_SAME", "LOC_UI_PROPSHOPUI_GO_TJE_NOT_SAME", GoToArena + close);
                break;
            default:
                Offer("LOC_UI_PROPSHOPUI_NOT_WNOUGH_GO_RECHARGE", "LOC_UI_PROPSHOPUI_GO_RECHARGE", GoRecharge);
                break;
        }

        void Offer(string whenShort, string otherwise, Action go) => MenuHelper.Confirm(Util._T(isBuying ? whenShort : otherwise), go);
    }

    private static void GoRecharge() => MenuHelper.ShowShopRechargePanel(ShopShowUIType.recharge);

    private static void GoToArena()
    {
        if (Util.TryEnterFunc(FunctionType.ARENARANK))
            MenuManager.Instance.showPage(PAGE_PVP);
    }

    /// <summary>Opens the donations page of the player's guild. If the player has no guild, opens the list of guilds.</summary>
    private static void GoToGuild()
    {
        var pages = MenuManager.Instance;
        if (Player.GuildId == 0)
        {
            Util.AskWhileWaiting(MessageId.CSQueryGuildListReq, new CSQueryGuildListReq { End = LastListedGuild }, message =>
            {
                if (message.GetData<SCQueryGuildListAck>() is not { GuildInfoList: not null } reply)
                {
                    MenuHelper.ShowMessageBoxPage("Guild list is empty");
                    return;
                }

                Player.LGData.LegionLists.Clear();
                Player.LGData.UpdateLegionLists(reply, () => pages.showPage(PAGE_GUILD_CREATE, reply));
            });
            return;
        }

        OwnGuild.Read(
            reply =>
            {
                var details = new MenuHelper.DataWrapper<LegionType, bool>(LegionType.Legion_Details, false);
                pages.showPage(PAGE_GUILD_MY_INFO, details, _ => pages.showPage(PAGE_GUILD_DONATE, reply));
            },
            missing: static () => MenuHelper.ShowMessageBoxPage("Guild info is empty"));
    }
}
