using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Items;

/// <summary>The price of a purchase, in red if the player can't afford it.</summary>
public sealed class PriceTag : Component
{
    public Sprite Coin;
    public Label Amount;

    private CurrencyType currency;
    private bool isAffordable;

    public void Show(CurrencyType type, int currencyId, int price)
    {
        currency = type;
        isAffordable = price == 0 || Util.HasEnoughMoney(type, price, currencyId);
        Coin.SpriteName = Const.GetShopCurrencySpriteName(type, currencyId);
        Amount.Text = Verdict.Payable(price, isAffordable);
    }

    /// <summary>Returns whether the player can afford the price, and shows a message if not.</summary>
    public bool CanPay()
    {
        if (!isAffordable)
            MenuHelper.ShowMessageBoxConfirmByCurrencyType(currency);
        return isAffordable;
    }
}
