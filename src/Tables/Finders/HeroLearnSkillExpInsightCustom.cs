namespace Hufu.Tables;

/// <summary>
/// Finds the chance of an insight, not including the hero's luck. With an insight, a single book or lesson completes the skill's current level.
/// <c>exp</c> is the progress within this level, in percent.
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
