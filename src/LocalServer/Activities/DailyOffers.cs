using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;

namespace Hufu.LocalServer.Activities;

/// <summary>
/// Three offers that can each be bought once a day. A player who has bought something on enough days of a week can open a box with an award.
/// </summary>
/// <param name="BoughtKey">Key of the player attribute that stores which offers the player has bought today. Each offer has its own bit.</param>
/// <param name="DaysKey">Key of the player attribute that counts the days of this week on which the player has bought an offer.</param>
/// <param name="TakenKey">Key of the player attribute that stores whether the player has opened the box this week.</param>
/// <param name="Box">The table parameter that holds the required number of days and the award of the box.</param>
internal sealed record DailyOffers(Activity Activity, int FirstId, uint BoughtKey, uint DaysKey, uint TakenKey, ActivityParameter Box)
{
    private const int Offers = 3;

    private static readonly DailyOffers large = new(Activity.DailyOffers, FirstId: 9, USER_ATTR.SVR_DAY_RECHARGE_BOX_KEY,
        USER_ATTR.SVR_WEEK_RECHARGE_BOX_DAYS, USER_ATTR.SVR_WEEK_RECHARGE_BOX_TAKEN, ActivityParameter.WEEK_RECHARGE_AWARD);

    private static readonly DailyOffers small = new(Activity.SmallDailyOffers, FirstId: 12, USER_ATTR.SVR_DAY_RECHARGE_BOX_MINI_KEY,
        USER_ATTR.SVR_WEEK_RECHARGE_BOX_MINI_DAYS, USER_ATTR.SVR_WEEK_RECHARGE_BOX_MINI_TAKEN, ActivityParameter.WEEK_RECHARGE_AWARD_MINI);

    [Answers(MessageId.CSGetSingleDayRechargeWeekAward, IsAwaited = true)]
    public static void TakeLargeBox(Player player) => large.TakeBox(player);

    [Answers(MessageId.CSGetSingleDayRechargeWeekAwardMini, IsAwaited = true)]
    public static void TakeSmallBox(Player player) => small.TakeBox(player);

    private static DailyOffers? Of(ShopRechargeData goods) => Array.Find([large, small], offers => goods.ItemID - offers.FirstId is >= 0 and < Offers);

    [Hears]
    private static void Allow(Player player, Ordering news)
    {
        if (Of(news.Goods) is not { } offers)
            return;
        player.Realm.Require(offers.Activity);
        Refusal.Unless(!player.HasBit(offers.BoughtKey, news.Goods.ItemID), ErrorCode.ExceedUpperLimit);
    }

    /// <summary>
    /// Gives the purchased goods, even if the player has already got the same offer today. Players can place two orders before they pay. They then
    /// pay twice, so they must get the goods twice.
    /// </summary>
    [Hears]
    private static void HandOut(Player player, Recharged news)
    {
        if (Of(news.Goods) is not { } offers)
            return;
        if (player.ReadAttribute(offers.BoughtKey) == 0)
            player.AddToAttribute(offers.DaysKey, 1);
        player.SetBit(offers.BoughtKey, news.Goods.ItemID);
        player.Give(Treasury.Reckon(player, news.Goods.GiftGoalNumber));
    }

    private void TakeBox(Player player)
    {
        player.Realm.Require(Activity);
        var box = player.Parameter(Box);
        Refusal.Unless(player.ReadAttribute(DaysKey) >= box[0], ErrorCode.WeekAwardCanNotGet);
        player.GiveOnce(box[1], TakenKey, again: ErrorCode.SingleDayRechargeWeekAwardAlreadyTaken);
    }
}
