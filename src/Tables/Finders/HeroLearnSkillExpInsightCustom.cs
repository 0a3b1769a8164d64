namespace Hufu.Tables;

/// <summary>
/// Finds how much the progress within a skill's level adds to the chance of an insight. An insight completes the level at once. <c>exp</c> is the
/// progress in percent.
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
