using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>The player's progress in the talent-seek event, which has new goals every week.</content>
public static partial class Util
{
    private const int GoalsOfWeek = 6;

    /// <summary>
    /// Returns the number of the current week in the talent-seek event. The first week is 1; before the event the result is 0. Weeks begin on Monday
    /// at <see cref="DayStart"/>.
    /// </summary>
    public static int GetTalentSeekWeek()
    {
        var start = ConvertDateTime(Player.TalenkSeekStartTime);
        return Timer.Now <= start ? 0 : (int)Math.Ceiling((Timer.Now - MondayOf(start).AddHours(DayStart)).TotalDays / 7);
    }

    /// <summary>
    /// Returns which fraction of a week's goals the player has reached, from 0 to 1. These are the goals of the talent-seek event, which change every
    /// week.
    /// </summary>
    public static float CheckPercentage(int weekId)
    {
        if (TalentSeekWeekTable.Instance.find(row => row.ID == weekId) is not { } week || GetAwardAwardData(week.WeekAwardID) == null)
            return 0;
        var reached = week.Conditions.Zip(week.Targets).Take(GoalsOfWeek).Count(static goal =>
            TalentSeekConditionTable.Instance.find(row => row.ID == goal.First) is { } condition
            && Player.PlayerAttributeData.GetUserAttrValue(condition.AttrKey) >= goal.Second);
        return reached / (float)GoalsOfWeek;
    }
}
