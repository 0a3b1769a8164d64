/*
 * Runs the page of one shop, from the choice of an offer to its purchase. _prepare_ picks the shop
 * and the offer, Follow subscribes to changes of the player's data and draws the list, and
 * ShowSelected redraws the details, the amount and the buy button. They share selectIndex: rows,
 * details and the purchase request all go by it, so it has to be reset when the goods are
 * replaced. Buying leads from OnClickBuyButton through the money check and an optional
 * confirmation to BuyItem.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Shop;

/// <summary>The goods of one shop, shown inside the frame of <see cref="ShopPanelUI"/>. The player selects an offer and a number, and buys.</summary>
public sealed class PropShopUI : PopupPage
{
    public Button CloseButton;
    public UIBetterWrapContent PropWrapContent;
    public Node EmptyLabel;
    public GoodsDetail PropInfo;
    public GoodsCount Amount;
    public Button BuyButton;
    public ShopRenewal Renewal;
    public Sprite CurrencyIcon;
    public Label RefreshNumber;
    public Button ContributionBtn;

    private int selectIndex;

    public ShopKind Shop { get; private set; }

    public LocalGoodsData? Selected => Goods.ElementAtOrDefault(selectIndex);

    private IReadOnlyList<LocalGoodsData> Goods => Shop.Record?.GoodsList ?? [];

    protected override void _init_()
    {
        LeaveBy(CloseButton.Node);
        BuyButton.Click.Set(OnClickBuyButton);
        ContributionBtn.Click.Set(() => CurrencyRoutes.GetMoneyWay(Shop, Selected, isBuying: false, Leave));
        PropWrapContent.onUpdateItem = OnUpdateScrollViewItem;
    }

    protected override void _prepare_()
    {
        if (InitialData is not MenuHelper.DataWrapper<int, int> wish)
            return;
        Renewal.Shop = Shop = new ShopKind(wish.Item1);
        // A negative index, or a shop without a record, falls back to the first offer.
        selectIndex = Math.Max(0, Shop.Record?.GetGoodsIndex(wish.Item2) ?? 0);
        CurrencyIcon.SpriteName = Const.GetShopCurrencySpriteName(Shop.Currency, Shop.CurrencyKey);
        ContributionBtn.Node.Active = CurrencyRoutes.HasWay(Shop);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnShopChanged, OnShopChanged);
        on.Hear(Player.OnHeroesChanged, static (uids, changes) => Newcomers.PresentFirst(uids, changes, Newcomers.ByPurchase));
        // Passing the current count keeps the player's number while the money and the owned amount
        // are redrawn.
        on.Hear(
            [
                Player.OnItemsChanged, Player.OnNormalMoneyChanged, Player.OnSpecialMoneyChanged, Player.OnBindSpecialMoneyChanged,
                Player.OnExploitChanged, Player.PlayerAttributeData.OnAttributeChanged,
            ],
            () => ShowSelected(Amount.Count));
        // Holding depends on this attribute, so it is requested if the player's data doesn't
        // contain it yet. Key 0 means that there is no attribute to ask for.
        if (Shop.CurrencyKey != 0 && !Player.PlayerAttributeData.HasUserAttr(Shop.CurrencyKey))
            NetHelper.reqGetUserAttr((uint)Shop.CurrencyKey);

        // Request the goods again if a reconnect has cleared them while this page was open.
        if (Shop is { Id: not 0, Record: null })
            NetHelper.reqShopItem(Shop.Id);
        RefreshGoodsList(fromStart: true);
        // The list has just been drawn from the top, so an offer chosen in advance has to be
        // scrolled into view.
        if (selectIndex != 0)
            PropWrapContent.MoveActualIndexPos(selectIndex);
    }

    /// <summary>
    /// Sends an event that closes the whole shop. In the arena's shop, also stores the number of remaining medals, which the arena shows.
    /// </summary>
    protected override void Leave()
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_SHOP_PANEL_CLOSE);
        if (Shop.Id == Const.Shops.SHOP_PVP && Player.PlayerAttributeData.HasUserAttr(Shop.CurrencyKey))
            Player.PvpMedal = Shop.Holding;
    }

    /// <summary>Updates the list. The scroll position stays the same after a purchase, but new goods are shown from the top.</summary>
    private void OnShopChanged()
    {
        var isRenewed = Renewal.TakeRenewal();
        // The old index would point at an unrelated offer among the new goods.
        if (isRenewed)
            selectIndex = 0;
        RefreshGoodsList(fromStart: isRenewed);
    }

    private void RefreshGoodsList(bool fromStart)
    {
        EmptyLabel.Active = Goods.Count == 0;
        PropWrapContent.Show(Goods.Count, fromStart);
        ShowSelected(count: 1);
    }

    private void OnUpdateScrollViewItem(UIBetterWrapContent.WrapItem item)
    {
        if (item.actualIndex >= Goods.Count)
            return;
        var row = item.trans.Get<GoodsListGoods>()!;
        row.InitGoodsData(Goods[item.actualIndex], Shop);
        row.Index = item.actualIndex;
        row.Selected.Active = item.actualIndex == selectIndex;
        Events.Of(row).Click.Set(OnClickGoods);
    }

    private void OnClickGoods(Node row)
    {
        // OnUpdateScrollViewItem sets the row's Index each time it fills the row, so the index is
        // read at the click instead of being captured with the handler.
        selectIndex = row.Get<GoodsListGoods>()!.Index;
        PropWrapContent.UpdateAllItem();
        ShowSelected(count: 1);
    }

    private void ShowSelected(int count)
    {
        RefreshNumber.Text = Util.GetNumber(Shop.Holding);
        PropInfo.Node.Active = Selected != null;
        if (Selected is not { } goods)
            return;
        PropInfo.UpdateGoodsInfo(goods, Shop);
        Amount.Show(goods, Shop, count);
        BuyButton.Disabled = Shop.Left(goods) == 0;
    }

    private void OnClickBuyButton()
    {
        // The player may press the button with an unsubmitted number in the field. TakeTyped
        // settles Count, on which the money check below depends, and invalid text ends the
        // purchase here.
        if (Selected is not { } goods || !Amount.TakeTyped())
            return;
        if (!Amount.IsAffordable)
        {
            // For coins, TryShowGetBagItemBoxPage gets the first try, and GetMoneyWay only follows
            // if it returns false. Other currencies go there directly.
            if (goods.CurrencyType != CurrencyType.COIN || !MenuHelper.TryShowGetBagItemBoxPage(Const.ConsumeResourceTypeId.COIN))
                CurrencyRoutes.GetMoneyWay(Shop, goods, isBuying: true, Leave);
            return;
        }

        // Count and name are copied now because a shop change during the confirmation redraws
        // both.
        var count = Amount.Count;
        var name = PropInfo.PropName.Text;
        var currency = Wording.Within(Shop.ResolveCurrencyName(goods));
        if (currency.Length == 0)
            BuyIfStillThere();
        else
            MenuHelper.Confirm(Util.Fill("LOC_USE_CURRENCY_BUY_ITEM_TIP", Amount.Total, currency, count, name), BuyIfStillThere, canCancel: false);

        // Buys the offer if it is still selected. The shop may have received new goods while the player was asked to confirm the purchase.
        void BuyIfStillThere()
        {
            // The request names the offer by its position, so that position must still hold the
            // same thing at the same price. If a renewal has put another offer there, the player
            // gets a message and nothing is bought.
            if (Selected is { } present && (present.ItemType, present.ItemId, present.Price) == (goods.ItemType, goods.ItemId, goods.Price))
                BuyItem(goods, count, name);
            else
                Tip.Say("LOC_UI_PROPSHOPUI_REFRESH_SICCESS");
        }
    }

    private void BuyItem(LocalGoodsData goods, int count, string name)
    {
        var record = Player.MallDataSDK;
        record.ShopType = $"{Shop.Id}";
        record.MoneyType = goods.CurrencyType.ToString();
        record.ItemID = $"{goods.ItemId}";
        // Read before the request, since the purchase can change the number. Things that aren't in
        // the bag count as 0.
        record.ItemNumBef = $"{Player.GetPropByid(goods.ItemId)?.Number ?? 0}";
        record.BuyNum = $"{count}";
        record.CostNum = $"{goods.Price * count}";
        this.Ask(done => NetHelper.reqBuyShop(Shop.Id, selectIndex, count, done), () =>
        {
            Player.UpdateMallData();
            MenuHelper.ShowChatTooFastIndicator(Util.Fill("LOC_UI_PROPSHOPUI_BUY_SUCCESS", name, count));
        });
    }
}
