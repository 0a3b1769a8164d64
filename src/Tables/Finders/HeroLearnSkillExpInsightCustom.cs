namespace Hufu.Tables;

/// <summary>
/// Finds the chance of an insight, with which a single book or lesson completes a skill's current level. The chance depends on the progress in this
/// level, in percent.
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
