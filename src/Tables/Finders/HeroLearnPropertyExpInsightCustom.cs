namespace Hufu.Tables;

/// <summary>Finds the chance of an insight by the student's experience in an attribute, in percent of the next point.</summary>
public static class HeroLearnPropertyExpInsightCustom
{
    public static HeroLearnPropertyExpInsightData? findByExp(this HeroLearnPropertyExpInsightTable table, int exp)
    {
        foreach (var row in table)
        {
            if (row.ExpPercent is [var low, var high, ..] && low <= exp && exp <= high)
                return row;
        }

        return null;
    }
}
