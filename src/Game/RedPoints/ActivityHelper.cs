/*
 * Works out which online-time award the player gets next and how long they must still stay online
 * for it. The mask of claimed awards selects the stage, and the day's online seconds are measured
 * against that stage's requirement. Nothing is cached, so callers must ask again to see progress.
 */
using System.Globalization;
using System.Numerics;
using Hufu.Protocol;
using Hufu.Tables;

namespace Hufu.Game.RedPoints;

/// <summary>Reads the state of activities off the player's attributes.</summary>
public static class ActivityHelper
{
    /// <summary>The lowest clear bit; -1 when all are set.</summary>
    public static int GetHasTakeOnlineAwardStage(uint takenAttr) => takenAttr == uint.MaxValue ? -1 : BitOperations.TrailingZeroCount(~takenAttr);

    /// <summary>The activity lists its stages as "seconds;award|seconds;award".</summary>
    public static OnlineTimeWrapper GetOnlineTimeWrapper(int activityID)
    {
        var state = new OnlineTimeWrapper();
        if (ActivityActivityTable.Instance.find(row => row.ID == activityID) is not { } activity)
            return state;
        var attributes = PlayerData.Instance.PlayerAttributeData;
        // Bit 0 is the first stage: a mask of 0b0011 gives stage 2, and 0b0101 gives 1.
        state.CurStage = GetHasTakeOnlineAwardStage(attributes.GetUserAttrValue(USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_ONLINE_TIME));
        // Splitting an empty text still yields one empty piece, which Read couldn't parse.
        if (activity.Award.Length == 0)
            return state;
        var stages = activity.Award.Split('|');
        // Must precede the indexing below, since -1 or a stage past the end would throw.
        state.AllTaken = state.CurStage < 0 || state.CurStage >= stages.Length;
        if (state.AllTaken)
            return state;
        // With 300 seconds needed and 120 online, 180 remain; the award opens at 301.
        long online = attributes.GetUserAttrValue(USER_ATTR.SVR_DAY_ONLINE_TIME_TIME);
        (var need, state.CurAwardId) = Read(stages[state.CurStage]);
        (state.NeedUpdateTime, state.CanTakeAward, state.RemainTime) = (online <= need, online > need, Math.Max(0, need - online));
        state.NextStage = state.CurStage + 1 < stages.Length ? state.CurStage + 1 : -1;
        if (state.NextStage > 0)
            (state.NextTotalTime, state.NextAwardId) = Read(stages[state.NextStage]);
        return state;
    }

    private static (int Seconds, int Award) Read(string stage)
    {
        var numbers = stage.Split(';');
        return (int.Parse(numbers[0], CultureInfo.InvariantCulture), int.Parse(numbers[1], CultureInfo.InvariantCulture));
    }
}
