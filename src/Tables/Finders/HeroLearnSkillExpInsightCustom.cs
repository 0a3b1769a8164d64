namespace Hufu.Tables;

/// <summary>
/// Finds the basic chance of an insight while a hero learns a skill. An insight raises the skill to the next level at once. The chance depends on the
/// progress towards this level. The parameter <c>exp</c> is this progress in percent.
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
