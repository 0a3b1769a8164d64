using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Items;

/// <summary>Buys an item from the shop that has it, without the way there. Its opener hears whether anything was bought.</summary>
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

    private MenuHelper.BuyItemDataWrapper Order => (MenuHelper.BuyItemDataWrapper)InitialData!;

    protected override void _init_()
    {
        picker = new AmountPicker(Slider, SubtractButton, AddButton, MaxButton, ShowAmount);
        LeaveBy(ColliderBackground, CloseButton.Node);
        BuyButton.Click.Set(Buy);
    }

    protected override void _prepare_()
    {
        var shop = PlayerData.Instance.GetShopDataByItemId(Order.ItemId)!;
        (shopId, place) = (shop.UID, shop.GetGoodsIndex(Order.ItemId));
        goods = shop.GoodsList[place];
        Item.InitAward(goods.ItemType, goods.Number, goods.ItemId, isOpenGetWay: false);
        Description.Text = goods.BasePropData is { } item ? ItemSources.DescriptionOf(item) : "";
        Owned.Text = Util.Fill("LOC_UI_BUY_ITEM_OWNED", PlayerData.Instance.GetPropByid(goods.ItemId)?.Number ?? 0);
        var left = goods.MaxBuyNum > 0 ? goods.MaxBuyNum - goods.BuyTimes : MostAtOnce;
        BuyButton.Disabled = left <= 0;
        BuyButton.Text = Util._T(left > 0 ? "LOC_UI_SHOP_BUY" : "LOC_UI_BUY_ITEM_SOLD_OUT");
        picker.Begin(1, Math.Min(Math.Min(left, MostAtOnce), Util.GetMaxNumberCanBuy(goods.CurrencyType, goods.DiscountPrice, goods.CurrencyID)));
    }

    protected override void Leave() => Close(isBought: false);

    private void ShowAmount()
    {
        NumberLabel.Text = $"{picker.Amount}/{picker.Limit}";
        Price.Show(goods.CurrencyType, goods.CurrencyID, goods.DiscountPrice * picker.Amount);
    }

    private void Buy()
    {
        ShowAmount();
        if (!Price.CanPay())
            return;
        this.Ask(done => NetHelper.reqBuyShop(shopId, place, picker.Amount, done), () =>
        {
            MenuHelper.ShowChatTooFastIndicator(Util.Fill("LOC_UI_BUY_ITEM_DONE", Item.Name!.Text, goods.Number * picker.Amount));
            Close(isBought: true);
        });
    }

    private void Close(bool isBought)
    {
        base.Leave();
        Order.Callback?.Invoke(isBought);
    }
}
