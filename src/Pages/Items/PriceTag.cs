using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Items;

/// <summary>What a purchase costs; red when the player has less.</summary>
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

    /// <summary>Tells the player what is short, if anything is.</summary>
    public bool CanPay()
    {
        if (!isAffordable)
            MenuHelper.ShowMessageBoxConfirmByCurrencyType(currency);
        return isAffordable;
    }
}
