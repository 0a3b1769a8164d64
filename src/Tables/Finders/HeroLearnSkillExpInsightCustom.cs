namespace Hufu.Tables;

/// <summary>
/// Finds how much a hero's progress towards the next level of a skill increases the chance of an insight. With an insight, the hero reaches this
/// level at once. <c>exp</c> is the progress in percent.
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
