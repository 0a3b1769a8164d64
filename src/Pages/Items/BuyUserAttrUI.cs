/*
 * Shows how many more attempts the player can buy today and at what price, and sends the purchase.
 * The terms come from a table row found by the order's key, while the number already bought is a
 * player attribute. ShowTerms combines the two and runs again whenever the attributes change. Buy
 * sends the request without a reply handler, so Watch picks the answer out of the handled
 * messages. The flag isAsking ties them together: it is set when the request goes out and cleared
 * by StopAsking.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Items;

/// <summary>Sells additional attempts at an activity that is limited per day. Each purchase costs more than the one before.</summary>
public sealed class BuyUserAttrUI : PopupPage
{
    public Node ColliderBackground;
    public Button CloseButton;
    public Label Offer;
    public Label Left;
    public PriceTag Price;
    public Button BuyButton;

    private ParameterAttrBuyData? terms;
    private bool isAsking;

    private Const.BuyAttrData Order => (Const.BuyAttrData)InitialData!;

    protected override void _init_()
    {
        LeaveBy(ColliderBackground, CloseButton.Node);
        BuyButton.Click.Set(Buy);
    }

    protected override void _prepare_()
    {
        terms = ParameterCustom.findByKey(ParameterAttrBuyTable.Instance, Order.Key);
        // Requests the current counter. ShowTerms below uses the value known so far, and runs
        // again when the attribute events fire.
        if (terms != null)
            NetHelper.reqGetUserAttr((uint)terms.DayBuyAttr);
        ShowTerms();
    }

    protected override void Follow(Following on)
    {
        var counters = Player.PlayerAttributeData;
        on.Hear([counters.OnGetAttribute, counters.OnAttributeChanged], ShowTerms);
        NetManager.Instance.Handled += Watch;
        on.AtEnd(() =>
        {
            NetManager.Instance.Handled -= Watch;
            // Takes down the waiting indicator if the page ends before the reply has come.
            StopAsking();
        });
    }

    protected override void Leave() => Close(isBought: false);

    private void ShowTerms()
    {
        var bought = terms == null ? 0 : (int)Player.PlayerAttributeData.GetUserAttrValue(terms.DayBuyAttr);
        // With a maximum of 5 and 2 bought, 3 are left. Without terms the result is 0, which
        // disables the button and hides the price.
        var left = Math.Max(0, (terms?.MaxBuyNum ?? 0) - bought);
        Offer.Text = terms == null ? "" : Util.Fill(terms.Desc, terms.Num);
        Left.Text = Util.Fill("LOC_UI_BUY_ATTR_LEFT", left);
        BuyButton.Disabled = left == 0;
        Price.Node.Active = left > 0;
        // The number already bought is the index of the next price. Past the end of the list the
        // last price stays: with 3 prices and 4 bought, index 2 is used.
        if (terms != null)
            Price.Show(terms.Currency, terms.CurrencyID, terms.Price[Math.Min(bought, terms.Price.Length - 1)]);
    }

    private void Buy()
    {
        ShowTerms();
        if (isAsking || !Price.CanPay())
            return;
        isAsking = true;
        MenuHelper.ShowWaiting();

        // Don't use Ask here. Ask delivers the reply only to this page, but other pages also need the reply.
        NetHelper.send(MessageId.CSBuyUserAttr, new CSBuyUserAttr { Attkey = (uint)Order.Key });
    }

    private void Watch(NetMessage reply)
    {
        // Handled also reports other messages, so only a purchase reply that this page is waiting
        // for counts.
        if (!isAsking || reply.Type != MessageId.CSBuyUserAttr)
            return;
        StopAsking();
        Close(Util.CheckError(reply) == ErrorCode.NoError);
    }

    private void StopAsking()
    {
        // Hides the indicator only if this page is waiting, so a second call does nothing.
        if (isAsking)
            MenuHelper.HideWaiting();
        isAsking = false;
    }

    private void Close(bool isBought)
    {
        base.Leave();
        Order.Callback?.Invoke(isBought);
    }
}
