using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Activities;

/// <summary>The week card: the way to buy it, or, while it runs, its gold of the day. It is opened with the server's word on the card.</summary>
public sealed class WeekCardPanelUI : OfferPage
{
    public Label DetailLabel;
    public Label WeekCardTimesLabel;
    public Button ReceiveButton;
    public Node BuyTag;

    private SCQueryDiscountCardInfoAck card = new();
    private (bool IsValid, bool IsClaimed) shown;

    private bool IsValid => card.ExpireTs > Util.UnixNow;

    private bool IsClaimed => IsValid && Util.IsTodayFiveAfter(Util.ConvertDateTime(card.LastGetAwardTs));

    protected override void _init_()
    {
        base._init_();
        ReceiveButton.Click.Set(OnClickReceiveAwardButton);
    }

    protected override void _prepare_() => Show(InitialData as SCQueryDiscountCardInfoAck ?? new SCQueryDiscountCardInfoAck());

    /// <summary>The card may run out, and the day may turn, while the player looks.</summary>
    protected override void Follow(Following on) => on.Every(1, () =>
    {
        if (shown != (IsValid, IsClaimed))
            InitUI();
    });

    /// <summary>A claim may have gone through whose answer was lost.</summary>
    protected override void _restore(ActionResult ended)
    {
        this.Ask(NetHelper.reqQueryDiscountCardInfo, (SCQueryDiscountCardInfoAck state) => Show(state));
        base._restore(ended);
    }

    private void Show(SCQueryDiscountCardInfoAck state)
    {
        card = state;
        InitUI();
    }

    private void InitUI()
    {
        shown = (IsValid, IsClaimed);
        BuyTag.Active = IsValid;
        if (!IsValid)
            Dress(ReceiveButton, "LOC_UI_WEEKCARDPANELUI_PURCHASE_WEEK_CARD", isClaim: false);
        else if (IsClaimed)
            Dress(ReceiveButton, "LOC_UI_RECHARGE_TODAY_RECEVIE", isClaim: true, isSpent: true);
        else
            Dress(ReceiveButton, "LOC_UI_FONT_SANS_QUEST_CARD_RECEIVE_AWARD", isClaim: true);
        var end = Wording.Date(Util.ConvertDateTime(card.ExpireTs));
        WeekCardTimesLabel.Text = IsValid ? Util.Fill("LOC_UI_RECHARGE_TIME", end) : "";
        if (PaymentManager.Instance.Items.LastOrDefault(static item => item.ItemType == PaymentShopItem.PayItemType.WeekCard) is { } offer)
            DetailLabel.Text = Util.Fill("LOC_UI_RECHARGE_FIRST_SEND", offer.GoalNumber, offer.DayNumValue);
    }

    private void OnClickReceiveAwardButton()
    {
        if (!IsValid)
            GoRecharge();
        else if (IsClaimed)
            Tip.Say("LOC_UI_WEEKCARDPANELUI_HAVE_GOT_AWARD");
        else
            MenuManager.Instance.Ask(done => NetHelper.reqGetDiscountAward(done, new CSGetDiscountAwardReq()), (SCGetDiscountAwardAck reply) => OnClaimed(reply.Result));
    }

    private void OnClaimed(int result)
    {
        if (result != 0)
        {
            MenuHelper.ShowMessageBoxPage(Const.GetErrorCodeLoc(result));
            return;
        }

        card.LastGetAwardTs = (uint)Util.UnixNow;
        Tips.GetWeekCardAward();
        if (IsShowed)
            InitUI();
    }
}
