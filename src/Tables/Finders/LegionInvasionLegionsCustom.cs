namespace Hufu.Tables;

public static partial class LegionInvasionLegionsCustom
{
    /// <summary>The award of a rank. A row serves a band of ranks: its first, up to but without its last number.</summary>
    public static LegionInvasionRankAwardData? getRankAward(this LegionInvasionRankAwardTable table, int id, int rank)
    {
        foreach (var row in table)
        {
            if (row.TriggerID == id && row.Rank is [var first, var end, ..] && first <= rank && rank < end)
                return row;
        }

        return null;
    }

    /// <summary>The last rank with an award; -1 when the trigger has none.</summary>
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
