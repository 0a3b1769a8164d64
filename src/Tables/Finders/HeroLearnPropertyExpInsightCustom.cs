namespace Hufu.Tables;

/// <summary>
/// Finds the chance that a lesson completes the next point of an attribute at once (an insight). The chance depends on the student's progress towards
/// this point, in percent.
/// </summary>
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
