using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;
using CardType = NetMsg.CSGetDiscountAwardReq.Types.CardType;

namespace Hufu.LocalServer.Shop;

/// <summary>
/// A card that gives gold every day for a limited time. Its data is stored in the player's attributes: when the card ends, when gold was last
/// collected, and how much gold it gives per day.
/// </summary>
internal sealed record DiscountCard(int Days, uint EndKey, uint TakenKey, uint AwardKey)
{
    public static DiscountCard Week { get; } = new(
        7,
        USER_ATTR.SVR_FOREVER_DISCOUNT_EXPIRE_TS,
        USER_ATTR.SVR_FOREVER_LAST_GET_DISCOUNT_AWARD_TS,
        USER_ATTR.SVR_FOREVER_DISCOUNT_DAILY_AWARD);

    public static DiscountCard Month { get; } = new(
        30,
        USER_ATTR.SVR_FOREVER_DISCOUNT_MONTH_EXPIRE_TS,
        USER_ATTR.SVR_FOREVER_LAST_GET_DISCOUNT_MONTH_AWARD_TS,
        USER_ATTR.SVR_FOREVER_DISCOUNT_MONTH_DAILY_AWARD);

    public static DiscountCard Of(CardType type) => type == CardType.Month ? Month : Week;

    /// <summary>Returns the card that these goods contain, if any.</summary>
    public static DiscountCard? Of(ShopRechargeData goods) => goods.Type switch
    {
        1 => Week,
        2 => Month,
        _ => null,
    };

    public void Extend(Player player, ShopRechargeData goods)
    {
        var start = Math.Max(player.ReadAttribute(EndKey), player.Realm.Now);
        player.SetAttribute(EndKey, player.Realm.Calendar.AfterDays(start, Days));
        player.SetAttribute(AwardKey, (uint)goods.DayGoalNumber);
    }

    public void TakeDailyGold(Player player)
    {
        Refusal.Unless(player.ReadAttribute(EndKey) > player.Realm.Now, ErrorCode.DiscountCardExpired);
        Refusal.Unless(player.Realm.Calendar.Turned(player.ReadAttribute(TakenKey), player.Realm.Now) != null, ErrorCode.AlreadyGetDiscountAward);
        player.SetAttribute(TakenKey, player.Realm.Now);
        player.Give(new Award { Items = { new AwardItem { Type = (uint)AwardItemType.GOLD, Num = player.ReadAttribute(AwardKey) } } });
    }
}
