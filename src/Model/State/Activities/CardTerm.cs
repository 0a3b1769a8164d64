using Hufu.Game.Core;
using NetMsg;
using static Hufu.Protocol.USER_ATTR;

namespace Hufu.Game.State;

/// <summary>The period in which the player gets gold every day because they have bought a month card or a week card.</summary>
/// <param name="End">Unix time at which the card expires; 0 if the player never had one.</param>
/// <param name="LastClaim">Unix time at which the player last claimed the gold.</param>
public readonly record struct CardTerm(uint End, uint LastClaim)
{
    /// <summary>The period in which the player's monthly card is valid.</summary>
    public static CardTerm OfMonth => new(
        Player.PlayerAttributeData.GetUserAttrValue(SVR_FOREVER_DISCOUNT_MONTH_EXPIRE_TS),
        Player.PlayerAttributeData.GetUserAttrValue(SVR_FOREVER_LAST_GET_DISCOUNT_MONTH_AWARD_TS));

    /// <summary>Returns the period in which the player's week card is valid.</summary>
    /// <param name="answer">The server's reply about the card. If it is null, the player counts as having no card.</param>
    public static CardTerm OfWeek(SCQueryDiscountCardInfoAck? answer) => new(answer?.ExpireTs ?? 0, answer?.LastGetAwardTs ?? 0);

    public bool Runs => Util.IsWeekCardExpired(End);

    public bool IsClaimedToday => Runs && Util.IsTodayFiveAfter(Util.ConvertDateTime(LastClaim));
}
