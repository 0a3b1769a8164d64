namespace Hufu.Tables;

/// <summary>Finds the insight by the skill's experience, in percent of its next level.</summary>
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
