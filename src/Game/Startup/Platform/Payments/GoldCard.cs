using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Protocol;
using NetMsg;
using CardType = NetMsg.CSGetDiscountAwardReq.Types.CardType;

namespace Hufu.Game.Startup.Platform;

/// <summary>The player's weekly or monthly card, which gives gold every day. Tells the card's state and claims today's gold.</summary>
public sealed class GoldCard(CardType type)
{
    private const uint MonthEnd = USER_ATTR.SVR_FOREVER_DISCOUNT_MONTH_EXPIRE_TS;
    private const uint MonthClaim = USER_ATTR.SVR_FOREVER_LAST_GET_DISCOUNT_MONTH_AWARD_TS;

    /// <summary>Time at which <see cref="Claim"/> last succeeded. The data from the server may still contain an older time.</summary>
    private uint claimed;

    /// <summary>The server's reply about the weekly card.</summary>
    public SCQueryDiscountCardInfoAck? Week { private get; set; }

    public bool IsMonth => type == CardType.Month;

    public CardTerm Term
    {
        get
        {
            var told = IsMonth ? CardTerm.OfMonth : CardTerm.OfWeek(Week);
            return told with { LastClaim = Math.Max(claimed, told.LastClaim) };
        }
    }

    /// <summary>The shop item for this card, or null if the platform doesn't sell it.</summary>
    public PaymentShopItem? Offer => PaymentManager.Instance.Items.LastOrDefault(offer =>
        offer.ItemType == (IsMonth ? PaymentShopItem.PayItemType.MonthCard : PaymentShopItem.PayItemType.WeekCard));

    private static PlayerAttribute Attributes => Player.PlayerAttributeData;

    /// <summary>Requests the attributes of the monthly card, because they can change without a notification.</summary>
    public static void AskForMonth() => NetHelper.reqGetUserAttr(MonthEnd, MonthClaim);

    /// <summary>
    /// Calls <paramref name="show"/> whenever the state of a monthly card may have changed. Does nothing for a weekly card, because pages request the
    /// state of that card themselves.
    /// </summary>
    public void Follow(Following on, Action show)
    {
        if (!IsMonth)
            return;
        on.Hear(Attributes.OnAttributeChanged, show);
        if (!Attributes.HasUserAttr(MonthEnd))
            AskForMonth();
    }

    /// <summary>Claims today's gold.</summary>
    public void Claim(Action then) => MenuManager.Instance.Ask(
        done => NetHelper.reqGetDiscountAward(done, new CSGetDiscountAwardReq { Type = type }), (SCGetDiscountAwardAck reply) =>
        {
            if (reply.Result != 0)
            {
                MenuHelper.ShowMessageBoxPage(Const.GetErrorCodeLoc(reply.Result));
                return;
            }

            claimed = (uint)Util.UnixNow;
            var redPoints = UIUpdateTips.Instance.uiTipsActive;
            if (IsMonth)
                redPoints.GetMonthTotalAward();
            else
                redPoints.GetWeekCardAward();
            then();
        });
}
