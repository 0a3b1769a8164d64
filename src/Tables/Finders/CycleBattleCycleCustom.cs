namespace Hufu.Tables;

/// <summary>Finds the table row for a round of the gauntlet ("cycle battle" in the code). Each row covers several rounds.</summary>
public static class CycleBattleCycleCustom
{
    public static CycleBattleCycleData? findByDifficultyAndRound(this CycleBattleCycleTable table, int difficulty, int round)
    {
        foreach (var row in table)
        {
            if (row.Difficulty == difficulty && row.Round is [var first, var last, ..] && first <= round && round <= last)
                return row;
        }

        return null;
    }

    /// <summary>Returns how many rounds the gauntlet has at a difficulty.</summary>
    public static int GetTotalRound(this CycleBattleCycleTable table, int difficulty)
    {
        var total = 0;
        foreach (var row in table)
        {
            if (row.Difficulty == difficulty && row.Round is [_, var last, ..])
                total = Math.Max(total, last);
        }

        return total;
    }
}
