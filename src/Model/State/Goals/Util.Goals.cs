using Hufu.Tables;
using NetMsg;

namespace Hufu.Game.Core;

/// <content>How far the player is with the week's goals, and how many soldiers he can recruit.</content>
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

    /// <summary>How many units of a hundred soldiers the barrack holds.</summary>
    public static int CalculateMax() => Barrack()?.SoldiersMax / 100 ?? 0;

    /// <summary>How many units of soldiers the player can pay for now; 1 at least.</summary>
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
