namespace Hufu.Tables;

/// <summary>
/// Finds the table row for a lesson that improves one of a hero's attributes. The row depends on how much higher the teacher's attribute is.
/// </summary>
public static class HeroLearnPropertyCustom
{
    public static HeroLearnPropertyData? findByDifference(this HeroLearnPropertyTable table, int difference)
    {
        foreach (var row in table)
        {
            if (row.Difference is [var low, var high, ..] && low <= difference && difference <= high)
                return row;
        }

        return null;
    }
}
