/*
 * Shows a LocalBill, which must be passed as the page's initial data, and returns exactly one kind
 * of answer to it: pay, pay later or cancel. _prepare_ fills in the goods and the price, Follow
 * blocks payments that the player can't afford, and every way out ends in Decide.
 */
using Hufu.Engine;
using Hufu.Game.Platform;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;

namespace Hufu.Pages.Shop;

/// <summary>The payment dialog of the desktop platform. Players pay with play money instead of real money.</summary>
public sealed class LocalPaymentUI : PopupPage
{
    public Image Picture;
    public Label Goods;

    /// <summary>The additional gold that comes as a bonus.</summary>
    public Node Bonus;

    public Label BonusNumber;
    public Label Price;
    public PocketMoney PocketMoney;
    public Button PayButton;

    /// <summary>For developers: delays the payment, to test the game with a slow payment service.</summary>
    public Node Later;

    public Button LaterButton;
    public Button CancelButton;
    public Button CloseButton;

    private LocalBill Bill => (LocalBill)InitialData!;

    protected override void _init_()
    {
        LeaveBy(CancelButton.Node, CloseButton.Node);
        PayButton.Click.Set(() => Decide(LocalBill.Decision.Pay));
        LaterButton.Click.Set(() => Decide(LocalBill.Decision.PayLater));
    }

    protected override void _prepare_()
    {
        Later.Active = RemoteConfig.Instance.EnableGm;
        Goods.Text = Bill.Description;
        // The price text comes through a callback, so the text of an earlier bill is cleared
        // first.
        Price.Text = "";
        PaymentManager.Instance.getItemPriceText(Bill.ItemId, price => Price.Text = price);
        var offer = PaymentManager.Instance.Find((uint)Bill.ItemId);
        // An unknown item counts as price 0 and has no picture or bonus. Follow reads this price
        // to enable the buttons.
        PocketMoney.Price = offer?.Price ?? 0;
        var bonus = offer == null ? null : OfferLook.BonusOf(offer);
        Picture.Node.Active = offer != null;
        Picture.Texture = offer == null ? null : OfferLook.PictureOf(offer);
        Bonus.Active = bonus > 0;
        BonusNumber.SetNumber(bonus ?? 0);
    }

    protected override void Follow(Following on) => on.Show(() =>
    {
        // With a price of 30 and 20 left, both pay buttons are disabled. While the server hasn't
        // told the amount, Buys returns true and they stay enabled.
        var isTooDear = !PocketMoney.Buys(PocketMoney.Price);
        PayButton.Disabled = isTooDear;
        LaterButton.Disabled = isTooDear;
    });

    /// <summary>
    /// Leaving the page in any other way than by paying counts as a cancellation, so the bill still
    /// gets its answer.
    /// </summary>
    protected override void Leave() => Decide(LocalBill.Decision.Cancel);

    private void Decide(LocalBill.Decision decision)
    {
        // Decisions count only while the page is shown, so a click at another time doesn't reach
        // the bill.
        if (PageStatus != Status.SHOW)
            return;
        // Calls the base method, because this class's own Leave would call Decide again with
        // Cancel.
        base.Leave();
        Bill.Decide(decision);
    }
}
