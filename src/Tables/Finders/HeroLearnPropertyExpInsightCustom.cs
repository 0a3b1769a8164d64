namespace Hufu.Tables;

/// <summary>
/// Finds the chance of an insight. With an insight, a single lesson completes the next point of an attribute. The chance depends on how much of this
/// point the student has already learned.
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
