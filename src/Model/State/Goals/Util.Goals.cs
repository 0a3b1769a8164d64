using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Core;

/// <content>The player's progress in the weekly goals, and the number of soldiers that they can recruit.</content>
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

    /// <summary>Returns the capacity of the player's barrack, in hundreds of soldiers.</summary>
    public static int CalculateMax() => Barrack()?.SoldiersMax / 100 ?? 0;

    /// <summary>Returns how many hundreds of soldiers the player can afford now, at least 1.</summary>
    public static int CalculateCurrentMax()
    {
        if (Barrack() is not { } barrack)
            return 1;
        int[] limits =
        [
            barrack.SoldiersMax / 100,
            Affordable(Player.Provisions, barrack.SoldiersProvisions),
            Affordable(Player.Wood, barrack.SoldiersWood),
            Affordable(Player.Stone, barrack.SoldiersStone),
            Affordable(Player.Iron, barrack.SoldiersIron),
        ];
        return Math.Max(1, limits.Min());
    }

    private static int Affordable(int held, int cost) => cost == 0 ? 0 : held / cost;

    private static CampBarrackData? Barrack() =>
        Player.CampData.CampStates.TryGetValue(CampType.BarrackCamp, out var state)
            ? CampBarrackTable.Instance.findByLevel((int)state.Level)
            : null;
}
