namespace Hufu.Tables;

/// <summary>Finds the chance of an insight by the experience of a skill, in percent of its next level.</summary>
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
