namespace Hufu.Tables;

/// <summary>
/// Finds the basic chance of an insight. With an insight, a single book or lesson completes the skill's current level. The chance depends on how much
/// of this level is already complete. <c>exp</c> is this progress in percent.
/// </summary>
public static class HeroLearnSkillExpInsightCustom
{
    public static HeroLearnSkillExpInsightData? findByExp(this HeroLearnSkillExpInsightTable table, int exp)
    {
        foreach (var row in table)
        {
            if (row.ExpPercent is [var low, var high, ..] && low <= exp && exp <= high)
                return row;
        }

        return null;
    }
}
