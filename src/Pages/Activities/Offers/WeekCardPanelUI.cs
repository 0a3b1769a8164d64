using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;
using NetMsg;
using CardType = NetMsg.CSGetDiscountAwardReq.Types.CardType;

namespace Hufu.Pages.Activities;

/// <summary>
/// The page of the week card or the month card. The player can buy the card here. While the card is active, the player can collect gold here once a
/// day.
/// </summary>
/// <remarks>To show the month card, open the page with <see cref="CardType.Month"/>. To show the week card, first request its data from the server,
/// and then open the page with the reply.</remarks>
public sealed class WeekCardPanelUI : OfferPage
{
    public Label Title;
    public Sprite Icon;
    public Label DetailLabel;
    public Label Rule;
    public Label WeekCardTimesLabel;
    public Label Price;
    public Button ReceiveButton;
    public Node BuyTag;

    private GoldCard card = new(CardType.Week);
    private (bool Runs, bool IsClaimed) shown;

    private (bool Runs, bool IsClaimed) Present => (card.Term.Runs, card.Term.IsClaimedToday);

    protected override void _init_()
    {
        base._init_();
        ReceiveButton.Click.Set(OnClickReceiveAwardButton);
    }

    protected override void _prepare_()
    {
        card = new GoldCard(InitialData is CardType.Month ? CardType.Month : CardType.Week) { Week = InitialData as SCQueryDiscountCardInfoAck };
        Title.Text = Util._T(card.IsMonth ? "LOC_ACTIVITY_39" : "LOC_ACTIVITY_40");
        Rule.Text = Util._T(card.IsMonth ? "LOC_ACTIVITY_39_RULE" : "LOC_ACTIVITY_40_RULE");
        Icon.SpriteName = card.IsMonth ? "Event_Month" : "Event_Week";
        InitUI();
        if (card.Offer is not { } offer)
            return;
        DetailLabel.Text = Util.Fill("LOC_UI_RECHARGE_FIRST_SEND", offer.GoalNumber, offer.DayNumValue);
        PaymentManager.Instance.getItemPriceText((int)offer.Id, price => Price.Text = price);
    }

    /// <summary>Checks every second whether the card has expired or a new day has started.</summary>
    protected override void Follow(Following on)
    {
        card.Follow(on, InitUI);
        on.Every(1, () =>
        {
            if (shown != Present)
                InitUI();
        });
    }

    /// <summary>
    /// Requests the card's state again after a reconnect. If the connection was lost during a claim, the page doesn't know whether the claim
    /// succeeded.
    /// </summary>
    protected override void _restore(ActionResult ended)
    {
        if (card.IsMonth)
            GoldCard.AskForMonth();
        else
            this.Ask(NetHelper.reqQueryDiscountCardInfo, (SCQueryDiscountCardInfoAck state) => Show(state));
        base._restore(ended);
    }

    private void Show(SCQueryDiscountCardInfoAck state)
    {
        card.Week = state;
        InitUI();
    }

    private void InitUI()
    {
        var (runs, isClaimed) = shown = Present;
        BuyTag.Active = runs;
        if (!runs)
            Dress(ReceiveButton, "LOC_UI_WEEKCARDPANELUI_PURCHASE_WEEK_CARD", isClaim: false);
        else if (isClaimed)
            Dress(ReceiveButton, "LOC_UI_RECHARGE_TODAY_RECEVIE", isClaim: true, isSpent: true);
        else
            Dress(ReceiveButton, "LOC_UI_FONT_SANS_QUEST_CARD_RECEIVE_AWARD", isClaim: true);
        WeekCardTimesLabel.Text = runs ? Util.Fill("LOC_UI_RECHARGE_TIME", Wording.Date(card.Term.End)) : "";
        Price.Node.Active = !runs;
    }

    private void ShowClaim()
    {
        if (IsShowed)
            InitUI();
    }

    private void OnClickReceiveAwardButton()
    {
        if (!card.Term.Runs)
            GoRecharge();
        else if (card.Term.IsClaimedToday)
            Tip.Say("LOC_UI_WEEKCARDPANELUI_HAVE_GOT_AWARD");
        else
            card.Claim(ShowClaim);
    }
}
