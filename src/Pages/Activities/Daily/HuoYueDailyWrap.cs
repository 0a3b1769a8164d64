using Hufu.Protocol;
using Hufu.Tables;
using static Hufu.Game.RedPoints.ActivityHelper;

namespace Hufu.Pages.Activities;

/// <summary>The player's progress in a daily task.</summary>
/// <param name="Times">How often the player has done the task, capped at its target.</param>
public sealed record HuoYueDailyWrap(HuoYueDailyData Data, HuoYueDailyWrap.State Type, int Times)
{
    public enum State
    {
        TAKEN,
        DOING,

        /// <summary>The task is done, but its award is not claimed yet.</summary>
        FINISHED,
    }

    public static HuoYueDailyWrap Of(HuoYueDailyData task)
    {
        var times = (int)Math.Min(Value(task.Key), task.TARGET);
        return new HuoYueDailyWrap(task, StateOf(task, times), times);
    }

    private static State StateOf(HuoYueDailyData task, int times)
    {
        if (times < task.TARGET)
            return State.DOING;
        var isWaiting = IsTaken(Value(USER_ATTR.SVR_DAY_HUO_YUE_DAILY_AWARD_TAKEN), task.ID - 1);
        return isWaiting ? State.FINISHED : State.TAKEN;
    }
}
