namespace Hufu.Tables;

public static class HeroLearnPropertyCustom
{
    /// <summary>Finds the table row for a lesson in an attribute, such as strength.</summary>
    /// <param name="difference">The teacher's value of this attribute minus the student's value.</param>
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
