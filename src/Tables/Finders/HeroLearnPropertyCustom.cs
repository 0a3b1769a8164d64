namespace Hufu.Tables;

/// <summary>Finds the lesson by how far the teacher is ahead of the student.</summary>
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
