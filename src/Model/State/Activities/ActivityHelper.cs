using System.Numerics;
using Hufu.Game.Core;
using Hufu.Protocol;
using Hufu.Tables;

namespace Hufu.Game.RedPoints;

/// <summary>Calculates the player's progress in activities from the player's attributes, which are numbers that the server stores.</summary>
public static class ActivityHelper
{
    private const int BitsOfMask = 32;

    /// <summary>Returns the first stage whose award hasn't been claimed, or -1 if all were claimed.</summary>
    /// <param name="takenAttr">Has a bit for each stage, which is set if its award was claimed.</param>
    public static int GetHasTakeOnlineAwardStage(uint takenAttr) => takenAttr == uint.MaxValue ? -1 : BitOperations.TrailingZeroCount(~takenAttr);

    public static bool IsTaken(uint mask, int stage) => stage is >= 0 and < BitsOfMask && (mask & (1u << stage)) != 0;

    public static uint Value(long key) => Player.PlayerAttributeData.GetUserAttrValue(key);

    /// <summary>Returns whether a new day has begun. This is the case if the attribute with the player's number of login days has changed.</summary>
    /// <param name="changed">Keys of the attributes that have changed.</param>
    public static bool IsNewDay(List<uint> changed) => changed.Contains(USER_ATTR.SVR_FOREVER_TOTAL_LOGIN_DAYS);

    /// <summary>
    /// Returns the player's progress in an activity. A stage is reached when the progress is at least <see cref="ActivityStage.Need"/>.
    /// </summary>
    public static long GetCount(int activity) => activity switch
    {
        ActivityId.ActivityChuJiangId => Player.RankId,
        ActivityId.ActivityCampBaseId => Player.CampData?.CampStates.GetValueOrDefault(NetMsg.CampType.BaseCamp)?.Level ?? 1,
        ActivityId.Draws => Value(USER_ATTR.SVR_DAY_RAFFLE_HERO_TIMES),
        ActivityId.ActivityBarrackId => Value(USER_ATTR.SVR_DAY_TRAINING_SOLDIER_NUM),
        ActivityId.ActivitySiegeKill => Value(USER_ATTR.SVR_FOREVER_KILL_ENEMY_SCORE),
        ActivityId.Spending => Value(USER_ATTR.SVR_FOREVER_CONSUM_NUM),
        _ => 0,
    };

    /// <summary>Returns the key of the attribute that stores the claimed awards of an activity, with one bit for each stage.</summary>
    public static uint GetTakenKey(int activity) =>
        activity == ActivityId.ActivitySiegeKill ? USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_KILL_ENEMY : USER_ATTR.CLI_FOREVER_ACTIVITY_KEY + (uint)activity;

    public static uint GetScoreKey(DailyScoreType type) => USER_ATTR.SVR_DAY_DAILY_SCORE_BORDER_KILL + (uint)(type - DailyScoreType.BORDER_KILL);

    /// <summary>
    /// Returns the stages of the activity that gives awards for the total of a player's payments. Null if the design tables don't contain them.
    /// </summary>
    public static List<ActivityStage>? GetTotalRechargeStages() =>
        GetNumbers(ActivityParameter.TOTAL_RECHARGE_LIMIT) is { } limits && GetNumbers(ActivityParameter.TOTAL_RECHARGE_AWARD) is { } awards
            ? [.. limits.Zip(awards, static (limit, award) => new ActivityStage(limit, award))]
            : null;

    /// <summary>Returns the list of integers in a row of the activity parameters, or null if there is no such row.</summary>
    public static List<int>? GetNumbers(ActivityParameter name) =>
        ParameterActivityTable.Instance.findByName(name) is { } row ? Util.GetListData(row.Value) : null;

    public static OnlineTimeWrapper GetOnlineTimeWrapper(int activityID)
    {
        var state = new OnlineTimeWrapper();
        if (ActivityStage.Of(activityID) is not { } stages)
            return state;
        state.CurStage = GetHasTakeOnlineAwardStage(Value(USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_ONLINE_TIME));
        if (stages.Count == 0)
            return state;
        state.AllTaken = state.CurStage < 0 || state.CurStage >= stages.Count;
        if (state.AllTaken)
            return state;
        long online = Value(USER_ATTR.SVR_DAY_ONLINE_TIME_TIME);
        (var need, state.CurAwardId) = stages[state.CurStage];
        state.NeedUpdateTime = online <= need;
        state.CanTakeAward = online > need;
        state.RemainTime = Math.Max(0, need - online);
        state.NextStage = state.CurStage + 1 < stages.Count ? state.CurStage + 1 : -1;
        if (state.NextStage > 0)
            (state.NextTotalTime, state.NextAwardId) = stages[state.NextStage];
        return state;
    }
}
