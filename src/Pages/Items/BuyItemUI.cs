/*
 * Lets the player pick an amount of one item and buys it from the shop that stocks it. The page is
 * opened with an order that holds the item's id and an optional callback. ShowGoods looks up the
 * shop and the item's place in it, stores both for the purchase, and sets the range of the picker.
 * The picker calls ShowAmount, which keeps the number and the price in step with it. Leaving and a
 * successful purchase both end in Close, which tells the callback whether anything was bought.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Items;

/// <summary>Buys an item without a visit to its shop. Reports to the page that opened this one whether anything was bought.</summary>
public sealed class BuyItemUI : PopupPage
{
    private const int MostAtOnce = 99;

    public Node ColliderBackground;
    public Button CloseButton;
    public PropItemBox Item;
    public Label Description;
    public Label Owned;
    public Slider Slider;
    public Label NumberLabel;
    public Button SubtractButton;
    public Button AddButton;
    public Button MaxButton;
    public PriceTag Price;
    public Button BuyButton;

    private AmountPicker picker;
    private LocalGoodsData goods;
    private int shopId;
    private int place;
    private int lot;
    private int wanted;

    private MenuHelper.BuyItemDataWrapper Order => (MenuHelper.BuyItemDataWrapper)InitialData!;

    protected override void _init_()
    {
        picker = new AmountPicker(Slider, SubtractButton, AddButton, MaxButton, ShowAmount);
        LeaveBy(ColliderBackground, CloseButton.Node);
        BuyButton.Click.Set(Buy);
    }

    /// <summary>
    /// Resets the amount to 1 for each opening. While the page is open, ShowAmount keeps the
    /// player's choice here.
    /// </summary>
    protected override void _prepare_() => wanted = 1;

    /// <summary>Asks for the shop's stock again if it may have been refilled since the last reply.</summary>
    protected override void Follow(Following on)
    {
        on.Show(ShowGoods);
        // Tests the shop that ShowGoods stored last. Nothing is requested if that shop isn't known
        // locally.
        if (Player.ShopDataGet(shopId) is { RefreshTime: 0 })
            NetHelper.reqShopItem(shopId);
    }

    protected override void Leave() => Close(isBought: false);

    private void ShowGoods()
    {
        if (Player.GetShopDataByItemId(Order.ItemId) is not { } shop)
        {
            ShowSoldOut(true);
            return;
        }

        shopId = shop.UID;
        place = shop.GetGoodsIndex(Order.ItemId);
        goods = shop.GoodsList[place];
        // Pieces in one purchase. With a lot of 10, choosing 3 shows 30 in the message after
        // buying.
        lot = shop.SellsByThePiece ? 1 : goods.Number;
        Item.InitAward(goods.ItemType, lot, goods.ItemId, isOpenGetWay: false);
        Description.Text = goods.BasePropData is { } item ? ItemSources.DescriptionOf(item) : "";
        Owned.Text = Util.Fill("LOC_UI_BUY_ITEM_OWNED", Player.GetPropByid(goods.ItemId)?.Number ?? 0);
        // A MaxBuyNum of 0 means that purchases aren't limited, so only MostAtOnce applies. With a
        // maximum of 5 and 3 already bought, 2 are left.
        var left = goods.MaxBuyNum > 0 ? goods.MaxBuyNum - goods.BuyTimes : MostAtOnce;
        ShowSoldOut(left <= 0);
        // The smallest of three limits wins: 20 left and money for 7 gives 7. Passing the stored
        // amount keeps the player's choice when the goods are shown again.
        picker.Begin(wanted, Math.Min(Math.Min(left, MostAtOnce), Util.GetMaxNumberCanBuy(goods.CurrencyType, goods.DiscountPrice, goods.CurrencyID)));
    }

    private void ShowSoldOut(bool isSoldOut)
    {
        BuyButton.Disabled = isSoldOut;
        BuyButton.Text = Util._T(isSoldOut ? "LOC_UI_BUY_ITEM_SOLD_OUT" : "LOC_UI_SHOP_BUY");
    }

    private void ShowAmount()
    {
        wanted = picker.Amount;
        NumberLabel.Text = $"{wanted}/{picker.Limit}";
        Price.Show(goods.CurrencyType, goods.CurrencyID, goods.DiscountPrice * picker.Amount);
    }

    private void Buy()
    {
        // Works out the price again before CanPay, because CanPay only returns what the last
        // Price.Show found out about the player's money.
        ShowAmount();
        if (!Price.CanPay())
            return;
        this.Ask(done => NetHelper.reqBuyShop(shopId, place, picker.Amount, done), () =>
        {
            MenuHelper.ShowChatTooFastIndicator(Util.Fill("LOC_UI_BUY_ITEM_DONE", Item.Name!.Text, lot * picker.Amount));
            Close(isBought: true);
        });
    }

    private void Close(bool isBought)
    {
        base.Leave();
        Order.Callback?.Invoke(isBought);
    }
}
