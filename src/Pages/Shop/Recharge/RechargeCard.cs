using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Startup.Platform;
using Hufu.Game.State;

namespace Hufu.Pages.Shop;

/// <summary>A card that is bought once and then pays gold on each day until it expires.</summary>
public sealed class RechargeCard : Component
{
    public Label Desc;
    public Label Time;
    public Label Price;
    public Button Button;
    public Node Tip;

    /// <summary>
    /// If the player has an active card, shows a button that collects today's gold. Otherwise shows the card's price and a button that buys the card.
    /// </summary>
    public void Show(uint rechargeId, CardTerm term, Action<uint> buy, Action claim)
    {
        var (runs, isTaken) = (term.Runs, term.IsClaimedToday);
        var gold = isTaken ? "LOC_UI_RECHARGE_HAS_RECEIVE" : "LOC_UI_RECHARGE_RECEIVE";
        Button.Text = Util._T(runs ? gold : "LOC_UI_RECHARGE_BUY");
        Button.Click.Set(runs ? claim : () => buy(rechargeId));
        Button.Disabled = isTaken;
        Tip.Active = runs && !isTaken;
        Price.Node.Active = !runs && !PlatformUtils.IsVietnam();
        if (Price.Node.Active)
            PaymentManager.Instance.getItemPriceText((int)rechargeId, price => Price.Text = price);
    }
}
