using Hufu.Game.Core;
using NetMsg;
using static Hufu.Protocol.USER_ATTR;

namespace Hufu.Game.State;

/// <summary>For how long a card pays its gold of the day.</summary>
/// <param name="End">The moment from which on it has run out; 0 if it was never bought.</param>
/// <param name="LastClaim">When its gold was last taken.</param>
public readonly record struct CardTerm(uint End, uint LastClaim)
{
    /// <summary>The month card's, which the server tells by attributes.</summary>
    public static CardTerm OfMonth => new(
        Player.PlayerAttributeData.GetUserAttrValue(SVR_FOREVER_DISCOUNT_MONTH_EXPIRE_TS),
        Player.PlayerAttributeData.GetUserAttrValue(SVR_FOREVER_LAST_GET_DISCOUNT_MONTH_AWARD_TS));

    /// <summary>The week card's; without an answer there is no card.</summary>
    public static CardTerm OfWeek(SCQueryDiscountCardInfoAck? answer) => new(answer?.ExpireTs ?? 0, answer?.LastGetAwardTs ?? 0);

    public bool Runs => Util.IsWeekCardExpired(End);

    public bool IsClaimedToday => Runs && Util.IsTodayFiveAfter(Util.ConvertDateTime(LastClaim));
}
