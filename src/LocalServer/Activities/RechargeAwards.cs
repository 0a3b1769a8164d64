/*
 * Records payments in two player attributes and compares them with limits from the parameter table
 * before giving an award. Count fills both attributes on each payment event, the take methods
 * check them through RequirePaid, and GiveOnce prevents a second collection. BeginAnew clears only
 * the total, and only when a new week begins.
 */
using System.Globalization;
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Activities;

/// <summary>Awards for the largest payment of a day and for the total payments of a week.</summary>
internal static class RechargeAwards
{
    private const uint Largest = USER_ATTR.SVR_DAY_MAX_SIGNLE_RECHARGE_RECORD;
    private const uint Total = USER_ATTR.SVR_FOREVER_RECHARGE_NEW_ACTIVITY;

    [Answers(MessageId.CSGetSingleDayRechargeAwardReq)]
    public static SCGetSingleDayRechargeAwardAck TakeSingle(Player player)
    {
        player.Realm.Require(Activity.SingleRecharge);
        RequirePaid(player, Largest, player.Parameter(ActivityParameter.SINGLE_RECHARGE_LIMIT)[0]);
        player.GiveOnce(player.Parameter(ActivityParameter.SINGLE_RECHARGE_AWARD)[0], USER_ATTR.SVR_DAY_MAX_SIGNLE_RECHARGE_RECORD_AWARD,
            again: ErrorCode.SingleMaxRechargeAwardAlreadyGet);
        return new SCGetSingleDayRechargeAwardAck();
    }

    [Answers(MessageId.CSGetTotalRechargeAwardReq, IsAwaited = true)]
    public static void TakeTotal(Player player, CSGetTotalRechargeAwardReq request)
    {
        player.Realm.Require(Activity.TotalRecharge);
        // The same index selects the limit, the award and the bit that marks it as collected, so
        // both table lists must have the same order. At refuses an index beyond the end.
        RequirePaid(player, Total, player.Parameter(ActivityParameter.TOTAL_RECHARGE_LIMIT).At(request.Index));
        player.GiveOnce(player.Parameter(ActivityParameter.TOTAL_RECHARGE_AWARD).At(request.Index), USER_ATTR.SVR_FOREVER_RECHARGE_NEW_ACTIVITY_RECORD,
            (int)request.Index, ErrorCode.TotalRechargeAwardAlreadyGet);
    }

    private static void RequirePaid(Player player, uint key, uint need)
    {
        // Converts the stored price with the exchange rate, or 1 if the parameter is missing, and
        // rounds before comparing. With a rate of 0.1, a price of 298 becomes 29.8, then 30, and
        // meets a need of 30.
        var rate = player.Realm.Tables.Get<ParameterActivityTable>().findByName(ActivityParameter.MONEY_EXCHANGE_RATE)?.Value ?? "1";
        Refusal.Unless(MathF.Round(player.ReadAttribute(key) * float.Parse(rate, CultureInfo.InvariantCulture)) >= need, ErrorCode.ActivityAwardConditioinNotMeet);
    }

    [Hears]
    private static void Count(Player player, Recharged news)
    {
        var price = (uint)news.Goods.PriceScore;
        // The largest payment is recorded even if its activity isn't running, but the total grows
        // only while its own activity runs.
        player.SetAttribute(Largest, Math.Max(price, player.ReadAttribute(Largest)));
        if (player.Realm.Runs(Activity.TotalRecharge))
            player.AddToAttribute(Total, price);
    }

    [Hears]
    private static void BeginAnew(Player player, NewDay news)
    {
        if (news.IsNewWeek)
            player.Clear(Total);
    }
}
