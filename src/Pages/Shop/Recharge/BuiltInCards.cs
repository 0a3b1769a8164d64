using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.RedPoints;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using CardType = NetMsg.CSGetDiscountAwardReq.Types.CardType;
using PayItemType = Hufu.Game.Startup.Platform.PaymentShopItem.PayItemType;

namespace Hufu.Pages.Shop;

/// <summary>The week card and the month card. The server tells of the first in an answer of its own, of the second by attributes.</summary>
public sealed class BuiltInCards : PagePart
{
    private const uint MonthEnd = USER_ATTR.SVR_FOREVER_DISCOUNT_MONTH_EXPIRE_TS;
    private const uint MonthClaim = USER_ATTR.SVR_FOREVER_LAST_GET_DISCOUNT_MONTH_AWARD_TS;
    private const int DaysOfMonth = 30;

    public RechargeCard WeekCard;
    public RechargeCard MonthCard;
    public GoldOffers Offers;

    private SCQueryDiscountCardInfoAck week = new();

    /// <summary>When the month's gold was taken here, for a server that doesn't tell it at once.</summary>
    private uint monthClaimed;

    public void Show(SCQueryDiscountCardInfoAck? weekInfo)
    {
        week = weekInfo ?? new();
        Refresh();
    }

    protected override void Follow(Following on)
    {
        monthClaimed = 0;
        on.Every(1, Refresh);
        on.Hear(Player.PlayerAttributeData.OnAttributeChanged, Refresh);
        if (!Player.PlayerAttributeData.HasUserAttr(MonthEnd))
            NetHelper.reqGetUserAttr(MonthEnd, MonthClaim);
    }

    protected override void Refresh()
    {
        var attributes = Player.PlayerAttributeData;
        if (ShowCard(WeekCard, CardType.Week, week.ExpireTs, week.LastGetAwardTs) is { } weekly)
            WeekCard.Desc.Text = Util.Fill("LOC_UI_FONT_SANS_WEEK_CARD_DESC", weekly.GoalNumber, weekly.DayGoalNumber);
        WeekCard.Time.Node.Active &= !PlatformUtils.IsKorea();
        var lastClaim = Math.Max(monthClaimed, attributes.GetUserAttrValue(MonthClaim));
        if (ShowCard(MonthCard, CardType.Month, attributes.GetUserAttrValue(MonthEnd), lastClaim) is { } monthly)
            MonthCard.Desc.Text = Util.Fill("LOC_UI_FONT_SANS_MONTH_CARD_DESC", monthly.GoalNumber, monthly.GoalNumber + monthly.DayGoalNumber * DaysOfMonth);
    }

    /// <summary>Null where the platform doesn't sell the card: then it can't be bought.</summary>
    private ShopRechargeData? ShowCard(RechargeCard card, CardType type, uint end, uint lastClaim)
    {
        var kind = type == CardType.Week ? PayItemType.WeekCard : PayItemType.MonthCard;
        var id = PaymentManager.Instance.Items.LastOrDefault(offer => offer.ItemType == kind)?.Id ?? 0;
        card.Time.Node.Active = card.Show(id, end, lastClaim, Offers.Buy, () => Claim(type));
        card.Time.Text = Wording.Date(end)
            + Util._T("LOC_UI_RECHARGEPANELUI_EXPIRE");
        return ShopRechargeTable.Instance.findById((int)id);
    }

    private void Claim(CardType type) =>
        MenuManager.Instance.Ask(done => NetHelper.reqGetDiscountAward(done, new CSGetDiscountAwardReq { Type = type }), (SCGetDiscountAwardAck reply) =>
        {
            if (reply.Result != 0)
            {
                MenuHelper.ShowMessageBoxPage(Const.GetErrorCodeLoc(reply.Result));
                return;
            }

            var redPoints = UIUpdateTips.Instance.uiTipsActive;
            if (type == CardType.Week)
            {
                week.LastGetAwardTs = (uint)Util.UnixNow;
                redPoints.GetWeekCardAward();
            }
            else
            {
                monthClaimed = (uint)Util.UnixNow;
                redPoints.GetMonthTotalAward();
            }

            MenuManager.Instance.sendEvent(Const.UIEvents.TIPS_MINIUI_EVENT);
            if (IsFollowing)
                Refresh();
        });
}
