namespace Hufu.Tables;

public static partial class LegionInvasionLegionsCustom
{
    /// <summary>Returns the award for a rank in an invasion.</summary>
    /// <param name="id">Id of the invasion in <see cref="LegionInvasionTriggerTable"/>.</param>
    public static LegionInvasionRankAwardData? getRankAward(this LegionInvasionRankAwardTable table, int id, int rank)
    {
        foreach (var row in table)
        {
            if (row.TriggerID == id && row.Rank is [var first, var end, ..] && first <= rank && rank < end)
                return row;
        }

        return null;
    }

    /// <summary>Returns the last rank that gets an award in an invasion, or -1 if no rank does.</summary>
    /// <param name="id">Id of the invasion in <see cref="LegionInvasionTriggerTable"/>.</param>
    public static int getMaxRank(this LegionInvasionRankAwardTable table, int id)
    {
        var max = 0;
        foreach (var row in table)
        {
            if (row.TriggerID == id && row.Rank is [_, var end, ..])
                max = Math.Max(max, end);
        }

        return max - 1;
    }
}
