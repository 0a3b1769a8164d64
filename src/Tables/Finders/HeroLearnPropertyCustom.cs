namespace Hufu.Tables;

/// <summary>Finds the row for a lesson by the difference between the teacher's and the student's attribute.</summary>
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
