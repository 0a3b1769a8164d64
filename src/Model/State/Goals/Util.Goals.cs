using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>The player's progress in the weekly goals.</content>
public static partial class Util
{
    private const int GoalsOfWeek = 6;

    /// <summary>
    /// Returns the current week of the talent-seek event: 1 for the first week, 0 before the event. Weeks begin on Monday at <see cref="DayStart"/>.
    /// </summary>
    public static int GetTalentSeekWeek()
    {
        var start = ConvertDateTime(Player.TalenkSeekStartTime);
        return Timer.Now <= start ? 0 : (int)Math.Ceiling((Timer.Now - MondayOf(start).AddHours(DayStart)).TotalDays / 7);
    }

    /// <summary>Returns the share of the talent-seek goals of a week that the player has reached, from 0 to 1.</summary>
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
