namespace Hufu.Tables;

/// <summary>
/// Finds the chance of an insight: a lesson that completes the next point of an attribute at once. The chance depends on how much of the experience
/// for this point the student already has, in percent.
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
