/*
 * Keeps the number of pieces to buy for the offer on display, and derives the total price and the
 * button states from it. PropShopUI has to call Show first, because it sets the offer and the shop
 * that the other methods read. Buttons and submitted text go through UpdateItemNumber, which
 * limits the number and writes it back to the field. Typing only reaches ShowPrice, so the text
 * isn't rewritten under the player's cursor.
 */
using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;

namespace Hufu.Pages.Shop;

/// <summary>Lets the player choose how many pieces of the selected offer to buy, and shows the total price.</summary>
public sealed class GoodsCount : Component
{
    private static readonly Color enough = Color.Parse("F8F0DC");

    public Button SubNumber;
    public Button AddNumber;
    public InputField ItemNumberInput;
    public Label ItemPrice;
    public Sprite ItemPriceIcon;
    public Label ItemTotalPrice;
    public Sprite ItemTotalPriceIcon;

    private LocalGoodsData goods = new();
    private ShopKind shop;

    /// <summary>
    /// ShowPrice is the only writer and passes each value through ShopKind.Fit, so the number stays
    /// within 1 to 99, even for an offer without stock.
    /// </summary>
    public int Count { get; private set; } = 1;

    public int Total => shop.UnitPrice(goods) * Count;

    public bool IsAffordable => Util.HasEnoughMoney(goods.CurrencyType, Total, goods.CurrencyID);

    public void Show(LocalGoodsData chosen, ShopKind of, int count)
    {
        goods = chosen;
        shop = of;
        ItemPriceIcon.SpriteName = ItemTotalPriceIcon.SpriteName = Const.GetShopCurrencySpriteName(goods.CurrencyType, goods.CurrencyID);
        ItemNumberInput.Enabled = shop.Left(goods) > (shop.Id == Const.Shops.SHOP_FIXED ? 0 : 1);
        // A redraw, for example after a change of money, must not discard a number that is still
        // being typed, so readable text in a focused field wins over the count.
        UpdateItemNumber(ItemNumberInput.IsFocused && TryRead(out var typed) ? typed : count);
    }

    /// <summary>Reads the number that the player typed. If it isn't valid, shows a message and returns false.</summary>
    public bool TakeTyped()
    {
        var isNumber = TryRead(out var count);
        if (!isNumber)
            Tip.Say("LOC_UI_PROPSHOPUI_ENTER_CORRECT_COUNT");
        ItemNumberInput.Blur();
        // Unreadable text leaves the count at 0, which Fit raises to 1, so the field then shows 1.
        UpdateItemNumber(count);
        return isNumber;
    }

    protected override void OnWake()
    {
        SubNumber.Click.Set(() => UpdateItemNumber(Count - 1));
        AddNumber.Click.Set(OnClickAddNumberButton);
        ItemNumberInput.Submitted.Set(_ => TakeTyped());
        ItemNumberInput.Changed.Set(_ =>
        {
            if (ItemNumberInput.IsFocused && TryRead(out var count))
                ShowPrice(count);
        });
    }

    private bool TryRead(out int count) => int.TryParse(ItemNumberInput.Value, CultureInfo.InvariantCulture, out count);

    private void OnClickAddNumberButton()
    {
        var isAllowed = shop.Allows(Count + 1, goods);
        if (!isAllowed)
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_PROPSHOPUI_MAX_PURCHASE_COUNT"));
        // In a shop bound by stock with 5 pieces, a press at 5 fails the check for 6 and starts
        // again at 1.
        UpdateItemNumber(isAllowed ? Count + 1 : 1);
    }

    private void UpdateItemNumber(int count)
    {
        ShowPrice(count);
        ItemNumberInput.Offer(Count.ToString(CultureInfo.InvariantCulture));
    }

    private void ShowPrice(int count)
    {
        // Count comes first because Total, IsAffordable and both buttons depend on it.
        Count = shop.Fit(count, goods);
        ItemPrice.SetNumber(shop.UnitPrice(goods));
        ItemTotalPrice.SetNumber(Total);
        ItemTotalPrice.Color = IsAffordable ? enough : Verdict.BadColor;
        SubNumber.Disabled = Count <= 1;
        AddNumber.Disabled = shop.Left(goods) == 0 || !shop.OffersMore(Count, goods);
    }
}
