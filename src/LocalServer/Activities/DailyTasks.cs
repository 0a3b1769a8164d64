using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Activities;

/// <summary>
/// The daily tasks. A completed task gives points at once and an award that the player collects. Enough points open the daily boxes.
/// </summary>
internal static class DailyTasks
{
    /// <summary>
    /// The attribute that stores which awards the player can collect now, with one bit per task. The word TAKEN in its name is misleading.
    /// </summary>
    private const uint Waiting = USER_ATTR.SVR_DAY_HUO_YUE_DAILY_AWARD_TAKEN;

    [Answers(MessageId.ReqTakeHuoYueAward)]
    public static TakeHuoYueAwardAck TakeBox(Player player, ReqTakeHuoYueAward request)
    {
        var box = player.Realm.Tables.Get<HuoYueDailyAwardTable>().find(row => row.HuoYue == request.Huoyue)
            ?? throw new Refusal(ErrorCode.HuoYueDailyAwardInvalidType);
        Refusal.Unless(player.ReadAttribute(USER_ATTR.SVR_DAY_HUO_YUE_DAILY_TODAY) >= box.HuoYue, ErrorCode.HuoYueDailyAwardNotEnough);
        player.GiveOnce((uint)box.AwardId, (uint)box.Key, again: ErrorCode.HuoYueDailyAwardTaken);
        return new TakeHuoYueAwardAck { Huoyue = request.Huoyue };
    }

    [Answers(MessageId.ReqTakeHuoYueSingleAward)]
    public static TakeHuoYueSingleAwardAck TakeAward(Player player, ReqTakeHuoYueSingleAward request)
    {
        var task = player.Realm.Tables.Get<HuoYueDailyTable>().find(row => row.ID == request.Id) ?? throw new Refusal(ErrorCode.HuoYueDailyAwardInvalidType);
        Refusal.Unless(player.ReadAttribute((uint)task.Key) >= task.TARGET, ErrorCode.ActivityAwardConditioinNotMeet);
        Refusal.Unless(player.HasBit(Waiting, task.ID - 1), ErrorCode.HuoYueDailyAwardTaken);
        player.SetAttribute(Waiting, player.ReadAttribute(Waiting) & ~(1u << (task.ID - 1)));
        player.Give(Treasury.Reckon(player, task.AwardID));
        return new TakeHuoYueSingleAwardAck { Id = request.Id };
    }

    [Hears]
    private static void Count(Player player, Deed deed)
    {
        foreach (var task in player.Realm.Tables.Get<HuoYueDailyTable>())
        {
            if (task.Type != deed.Kind || player.IsComputer || player.ReadAttribute((uint)task.Key) >= task.TARGET)
                continue;
            player.AddToAttribute((uint)task.Key, deed.Amount);
            if (player.ReadAttribute((uint)task.Key) < task.TARGET)
                continue;
            player.SetBit(Waiting, task.ID - 1);
            player.AddToAttribute(USER_ATTR.SVR_DAY_HUO_YUE_DAILY_TODAY, (uint)task.TotalHuoYue);
            player.AddToAttribute(USER_ATTR.SVR_FOREVER_HUO_YUE_CURRENT, (uint)task.TotalHuoYue);
            player.Did(GoalType.ACTIVE_DAILY, (uint)task.TotalHuoYue);
        }
    }
}
