using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;
using Hufu.Protocol;
using NetMsg;
using CardType = NetMsg.CSGetDiscountAwardReq.Types.CardType;
using PayItemType = Hufu.Game.Startup.Platform.PaymentShopItem.PayItemType;

namespace Hufu.Pages.Activities;

/// <summary>
/// The week card or the month card: its price and the way to buy it, or, while it runs, its gold of the day. It is opened with the
/// server's word on the week card, or with <see cref="CardType.Month"/>, of which the attributes tell.
/// </summary>
public sealed class WeekCardPanelUI : OfferPage
{
    private const uint MonthEnd = USER_ATTR.SVR_FOREVER_DISCOUNT_MONTH_EXPIRE_TS;
    private const uint MonthClaim = USER_ATTR.SVR_FOREVER_LAST_GET_DISCOUNT_MONTH_AWARD_TS;

    public Label Title;
    public Sprite Icon;
    public Label DetailLabel;
    public Label Rule;
    public Label WeekCardTimesLabel;
    public Label Price;
    public Button ReceiveButton;
    public Node BuyTag;

    private SCQueryDiscountCardInfoAck card = new();
    private (bool IsValid, bool IsClaimed) shown;

    private bool IsMonth => InitialData is CardType.Month;

    private bool IsValid => card.ExpireTs > Util.UnixNow;

    private bool IsClaimed => IsValid && Util.IsTodayFiveAfter(Util.ConvertDateTime(card.LastGetAwardTs));

    protected override void _init_()
    {
        base._init_();
        ReceiveButton.Click.Set(OnClickReceiveAwardButton);
    }

    protected override void _prepare_()
    {
        Title.Text = Util._T(IsMonth ? "LOC_ACTIVITY_39" : "LOC_ACTIVITY_40");
        Rule.Text = Util._T(IsMonth ? "LOC_ACTIVITY_39_RULE" : "LOC_ACTIVITY_40_RULE");
        Icon.SpriteName = IsMonth ? "Event_Month" : "Event_Week";
        Show(InitialData as SCQueryDiscountCardInfoAck ?? new SCQueryDiscountCardInfoAck());
        var kind = IsMonth ? PayItemType.MonthCard : PayItemType.WeekCard;
        if (PaymentManager.Instance.Items.LastOrDefault(item => item.ItemType == kind) is not { } offer)
            return;
        DetailLabel.Text = Util.Fill("LOC_UI_RECHARGE_FIRST_SEND", offer.GoalNumber, offer.DayNumValue);
        PaymentManager.Instance.getItemPriceText((int)offer.Id, price => Price.Text = price);
    }

    /// <summary>The card may run out, and the day may turn, while the player looks.</summary>
    protected override void Follow(Following on)
    {
        if (IsMonth)
            FollowAttributes(on, ShowMonth, MonthEnd, MonthClaim);
        on.Every(1, () =>
        {
            if (shown != (IsValid, IsClaimed))
                InitUI();
        });
    }

    /// <summary>A claim may have gone through whose answer was lost.</summary>
    protected override void _restore(ActionResult ended)
    {
        if (IsMonth)
            NetHelper.reqGetUserAttr(MonthEnd, MonthClaim);
        else
            this.Ask(NetHelper.reqQueryDiscountCardInfo, (SCQueryDiscountCardInfoAck state) => Show(state));
        base._restore(ended);
    }

    /// <summary>A server may tell of a claim later than it answers it.</summary>
    private void ShowMonth() => Show(new SCQueryDiscountCardInfoAck
    {
        ExpireTs = Attributes.GetUserAttrValue(MonthEnd),
        LastGetAwardTs = Math.Max(card.LastGetAwardTs, Attributes.GetUserAttrValue(MonthClaim)),
    });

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
        var end = Wording.Date(card.ExpireTs);
        WeekCardTimesLabel.Text = IsValid ? Util.Fill("LOC_UI_RECHARGE_TIME", end) : "";
        Price.Node.Active = !IsValid;
    }

    private void OnClickReceiveAwardButton()
    {
        if (!IsValid)
            GoRecharge();
        else if (IsClaimed)
            Tip.Say("LOC_UI_WEEKCARDPANELUI_HAVE_GOT_AWARD");
        else
            Claim(IsMonth ? CardType.Month : CardType.Week);
    }

    private void Claim(CardType type) => MenuManager.Instance.Ask(
        done => NetHelper.reqGetDiscountAward(done, new CSGetDiscountAwardReq { Type = type }), (SCGetDiscountAwardAck reply) => OnClaimed(type, reply.Result));

    private void OnClaimed(CardType type, int result)
    {
        if (result != 0)
        {
            MenuHelper.ShowMessageBoxPage(Const.GetErrorCodeLoc(result));
            return;
        }

        if (type == CardType.Month)
            Tips.GetMonthTotalAward();
        else
            Tips.GetWeekCardAward();
        if (!IsShowed || IsMonth != (type == CardType.Month))
            return;
        card.LastGetAwardTs = (uint)Util.UnixNow;
        InitUI();
    }
}
