using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.State;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Ui;

/// <content>Opens pages about items, awards and shops.</content>
public static partial class MenuHelper
{
    /// <summary>
    /// Set this to true before showing what the player gets for decomposing heroes. The award page then plays the sound of decomposing.
    /// </summary>
    public static bool IsDecompositionSoundDue { get; set; }

    /// <summary>Shows the details of an item or another award. For a hero, opens the hero's page.</summary>
    public static void ShowPropDetailPage(int itemId, AwardItemType type, bool IsShowBtn = true)
    {
        if (type != AwardItemType.HERO)
            Pages.showPage(PAGE_SHOW_MESSAGE_BOX_UI, new ShowItemDetail { mID = itemId, mType = type, IsShowBtn = IsShowBtn });
        else if (HeroHeroTable.Instance.findById(itemId) is { } card)
            Pages.showPage(PAGE_FEAST_HERO, new LocalHeroData { BaseHeroData = card, HeroLevel = 1 });
    }

    /// <summary>Shows those boxes in the player's bag that contain a certain resource. Returns false if there are none.</summary>
    public static bool TryShowGetBagItemBoxPage(int sourceId = -1)
    {
        if (Player.GetBagItemBoxList(sourceId).Count < 1)
        {
            Log.Info($"No item matched or you used a invalid ResourceId :{sourceId}");
            return false;
        }

        Pages.showPage(PAGE_COMMON_GRTUSEBAGITENBOX, sourceId);
        return true;
    }

    public static void ShowGetWayMessageBoxUI(
        int id, SourceItemType type, int cityID = -1, AwardItemType varType = AwardItemType.INVALID, ActionResult? cb = null) =>
        Pages.showPage(PAGE_GET_WAY_MESSAGEBOX_UI, new GetWayData { ID = id, CityID = cityID, Type = type, ItemType = varType }, Over(cb));

    /// <summary>
    /// Tells the player that an item is missing, and asks whether to buy it. If no shop sells the item, asks whether to show other ways to get it.
    /// </summary>
    public static void ShowDirectBugItem(int id, Action<bool>? callback = null)
    {
        var name = ItemPropTable.Instance.findById(id) is { } item ? Util._T(item.Name) : "";
        if (Player.GetShopDataByItemId(id) != null)
        {
            ShowMessageBoxConfirmPage(Util.Fill("LOC_UI_BANQUETPREPAREPAGE_NOT_ENOUGH_PROMPT", name), callback);
        }
        else
        {
            ShowMessageBoxConfirmPage(
                Util.Fill("LOC_UI_BANQUETPREPAREPAGE_NOT_ENOUGH_PROMPT_2", name), callback, Util._T("LOC_UI_FONT_SANS_GENERALS_GET_WAY"));
        }
    }

    /// <summary>Opens the page on which the player can buy an item. If no shop sells the item, shows other ways to get it.</summary>
    public static void ShowBuyItemPage(int itemId, Action<bool>? callback = null)
    {
        if (Player.GetShopDataByItemId(itemId) != null)
        {
            Pages.showPage(PAGE_BUY_ITEM, new BuyItemDataWrapper(itemId, callback));
            return;
        }

        ShowGetWayMessageBoxUI(itemId, SourceItemType.ITEM, varType: AwardItemType.ITEM);
        callback?.Invoke(false);
    }

    /// <summary>Requests the goods of the soul shop from the server, and opens the shop when they have arrived.</summary>
    public static void ShowSoulShop() => FetchShop(Const.Shops.SHOP_SOUL, static () => Pages.showPage(PAGE_SOUL_SHOP));

    /// <summary>Requests the goods of the city market from the server, and opens the market's shop when they have arrived.</summary>
    public static void ShowCityShop() => FetchShop(Const.Shops.SHOP_CITY, static () => ShowShopRechargePanel(ShopShowUIType.cityShop));

    /// <summary>Shows an award to the player. An open page can prevent this, for example because that page shows the award later.</summary>
    /// <param name="isIgnoreEvent">True to show the award even if an open page wants to prevent this.</param>
    public static void ShowAwardPage(Award? award, Action? callback, int crit = 1, bool isIgnoreEvent = false)
    {
        var info = new AwardInfo { mAwardWrapper = new AwardDataWrapper { Award = award, Crit = crit, CallBack = callback } };
        var offer = new Const.GiveAwardArgs(info, isOpen: true);
        Pages.sendEvent(Const.UIEvents.EVENT_ON_RECIVE_GIVE_AWARD, offer);
        if (award is not { Items.Count: > 0 })
            callback?.Invoke();
        else if (isIgnoreEvent || offer.isOpen)
            AwardLine.Show(info);
    }

    public static void ShowForceBattleAward(int[] awards) => Pages.showPage(PAGE_FORCE_BATTLE_AWARD_INFO, awards);

    public static void OpenShopPanel(ShopShowUIType type, int propId) => ShowShopRechargePanel(type, propId);

    /// <summary>Opens the shop with a certain tab. If the shop is already open, only changes the tab.</summary>
    public static void ShowShopRechargePanel(ShopShowUIType type, int propId = 0, ActionResult? cb = null)
    {
        if (type == ShopShowUIType.recharge && RemoteConfig.Instance.IsShowIOSRecharge)
            Pages.showPage(PAGE_IOS_SHOP_GOLD_RECHANGE);
        else if (Pages.isPageShowed(PAGE_SHOP_PANEL_UI))
            Pages.sendEvent(Const.UIEvents.EVENT_CHANGE_SHOP_TYPE, new Const.ChangeShopType(type, 0));
        else if (Pages.getPageState(PAGE_SHOP_PANEL_UI) == MenuPanel.Status.HIDING)
            Timer.once(0, () => ShowShopRechargePanel(type, propId, cb));
        else
            Pages.showPage(PAGE_SHOP_PANEL_UI, new DataWrapper<ShopShowUIType, int>(type, propId), cb);
    }

    /// <summary>
    /// Uses a stack of items in the player's bag. All items of the stack are used at once, except hero tickets and soul boxes, which are used one at
    /// a time.
    /// </summary>
    public static void UsePropMethod(LocalPropData propdata, bool isShowContinue = false)
    {
        var isTicket = propdata.BasePropData?.Type == ItemType.ITEM_HERO_TICKET;
        var isSingle = isTicket || propdata.BasePropData?.Type == ItemType.ITEM_GENERALSOUL_BOX;
        var request = new ReqUseItem { ItemId = (ulong)propdata.UID, Num = isSingle ? 1 : (uint)propdata.Number };
        if (isTicket)
            NetManager.Instance.setMessageNotify(MessageId.ReqRaffleHero, drawn => ShowTicketDraw(drawn, isShowContinue));
        OpenQuestions.Send(request, done => NetHelper.send(NetRpc.Create(MessageId.ReqUseItem, request, done)), reply =>
        {
            if (isTicket && reply.Error != ErrorCode.NoError)
                NetManager.Instance.setMessageNotify(MessageId.ReqRaffleHero, null);
        });
    }

    private static void ShowTicketDraw(NetMessage message, bool isShowContinue)
    {
        NetManager.Instance.setMessageNotify(MessageId.ReqRaffleHero, null);
        if (Util.BodyOf<RaffleHeroAck>(message) is not { } drawn)
            return;
        Pages.registerEvent(DrawResult.Seen, OnSeen);
        DrawResult.Show(drawn.HeroUId, DrawResult.NoPool, isShowContinue);

        static void OnSeen(EventArgs args)
        {
            Pages.unregisteEvent(DrawResult.Seen, OnSeen);
            if (args is not Const.CityStreetFeastResult result)
                return;

            // The result page sends this event after every hero draw, but this handler is only for draws with a hero ticket. These draws have the
            // pool id NoPool. Ignore the event after any other draw.
            var isFromTicket = result.obj.Get<MenuPanel>()?.InitialData is DrawResult { PoolId: DrawResult.NoPool };
            if (!isFromTicket)
                return;
            if (result.continueExc)
                Pages.showPage(PAGE_FEAST_BACKGROUND_UI);
            else
                Pages.hidePage(PAGE_FEAST_BACKGROUND_UI);
            Pages.hidePage(DrawResult.Page);
        }
    }
}
