using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using CardType = NetMsg.CSGetDiscountAwardReq.Types.CardType;

namespace Hufu.Pages.Shop;

public sealed class BuiltInCards : PagePart
{
    private const int DaysOfMonth = 30;

    public RechargeCard WeekCard;
    public RechargeCard MonthCard;
    public GoldOffers Offers;

    private readonly GoldCard week = new(CardType.Week);
    private readonly GoldCard month = new(CardType.Month);

    public void Show(SCQueryDiscountCardInfoAck? weekInfo)
    {
        week.Week = weekInfo;
        Refresh();
    }

    protected override void Follow(Following on)
    {
        on.Every(1, Refresh);
        month.Follow(on, Refresh);
    }

    protected override void Refresh()
    {
        if (ShowCard(WeekCard, week) is { } weekly)
            WeekCard.Desc.Text = Util.Fill("LOC_UI_FONT_SANS_WEEK_CARD_DESC", weekly.GoalNumber, weekly.DayGoalNumber);
        WeekCard.Time.Node.Active &= !PlatformUtils.IsKorea();
        if (ShowCard(MonthCard, month) is { } monthly)
            MonthCard.Desc.Text = Util.Fill("LOC_UI_FONT_SANS_MONTH_CARD_DESC", monthly.GoalNumber, monthly.GoalNumber + monthly.DayGoalNumber * DaysOfMonth);
    }

    /// <summary>Shows the weekly or the monthly card. A player who buys such a card gets gold every day until the card expires.</summary>
    /// <returns>The card's data, such as the amount of gold per day. Null if the platform doesn't sell the card.</returns>
    private ShopRechargeData? ShowCard(RechargeCard shown, GoldCard card)
    {
        var id = card.Offer?.Id ?? 0;
        shown.Show(id, card.Term, Offers.Buy, () => Claim(card));
        shown.Time.Node.Active = card.Term.Runs;
        shown.Time.Text = Wording.Date(card.Term.End) + Util._T("LOC_UI_RECHARGEPANELUI_EXPIRE");
        return ShopRechargeTable.Instance.findById((int)id);
    }

    private void Claim(GoldCard card) => card.Claim(() =>
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.TIPS_MINIUI_EVENT);
        if (IsFollowing)
            Refresh();
    });
}
