using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Protocol;
using NetMsg;
using CardType = NetMsg.CSGetDiscountAwardReq.Types.CardType;

namespace Hufu.Game.Startup.Platform;

/// <summary>
/// How the player stands with the week card or the month card, and the claim of its gold. The server tells of the first in an answer
/// of its own, of the second by attributes.
/// </summary>
public sealed class GoldCard(CardType type)
{
    private const uint MonthEnd = USER_ATTR.SVR_FOREVER_DISCOUNT_MONTH_EXPIRE_TS;
    private const uint MonthClaim = USER_ATTR.SVR_FOREVER_LAST_GET_DISCOUNT_MONTH_AWARD_TS;

    /// <summary>When its gold was taken here: a server may tell of that later than it answers.</summary>
    private uint claimed;

    /// <summary>The server's answer, for the week card.</summary>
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

    /// <summary>Null where the platform doesn't sell it.</summary>
    public PaymentShopItem? Offer => PaymentManager.Instance.Items.LastOrDefault(offer =>
        offer.ItemType == (IsMonth ? PaymentShopItem.PayItemType.MonthCard : PaymentShopItem.PayItemType.WeekCard));

    private static PlayerAttribute Attributes => Player.PlayerAttributeData;

    /// <summary>Asks for the attributes of the month card, which may have changed unheard.</summary>
    public static void AskForMonth() => NetHelper.reqGetUserAttr(MonthEnd, MonthClaim);

    /// <summary>Shows the card whenever an attribute tells of it.</summary>
    public void Follow(Following on, Action show)
    {
        if (!IsMonth)
            return;
        on.Hear(Attributes.OnAttributeChanged, show);
        if (!Attributes.HasUserAttr(MonthEnd))
            AskForMonth();
    }

    /// <summary>Takes the gold of the day. The red points learn of it also when the page where it was asked for has closed.</summary>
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
