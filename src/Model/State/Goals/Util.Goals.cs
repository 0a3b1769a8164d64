using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>How far the player is with the week's goals.</content>
public static partial class Util
{
    private const int GoalsOfWeek = 6;

    /// <summary>The week of the search for talent, 1 for its first and 0 before it. Weeks turn on Mondays when the day does.</summary>
    public static int GetTalentSeekWeek()
    {
        var start = ConvertDateTime(Player.TalenkSeekStartTime);
        return Timer.Now <= start ? 0 : (int)Math.Ceiling((Timer.Now - MondayOf(start).AddHours(DayStart)).TotalDays / 7);
    }

    /// <summary>The share of the week's talent-seek goals that has been reached.</summary>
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
