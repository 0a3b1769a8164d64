namespace Hufu.Tables;

/// <summary>
/// Finds how much a skill's progress adds to the chance of an insight. An insight raises the skill to the next level at once. <c>exp</c> is the
/// progress towards the next level, in percent.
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
