namespace Hufu.Tables;

/// <summary>Finds the cost of a promotion by the state that the hero reaches with it.</summary>
public static class EvolveCostTableCustom
{
    /// <summary>Returns the highest promotion level of a star rating, or 0 if it has no rows.</summary>
    public static int getHeroMaxStarLevel(this EvolveCostTable table, int star, int awakenLevel)
    {
        var max = 0;
        foreach (var row in table)
        {
            if (row.Star == star && row.AwakenLevel == awakenLevel)
                max = Math.Max(max, row.PromotionLevel);
        }

        return max;
    }

    /// <summary>
    /// Returns the cost of a promotion. The step after the last promotion of a star rating is the evolution into the hero's next form.
    /// </summary>
    public static EvolveCostData? findByStarAndStarLevel(this EvolveCostTable table, int star, int starLevel, int awakenLevel)
    {
        var max = table.getHeroMaxStarLevel(star, awakenLevel);
        if (max > 0 && starLevel > max)
            (star, starLevel, awakenLevel) = (star + 1, 0, awakenLevel + 1);
        foreach (var row in table)
        {
            if (row.Star == star && row.PromotionLevel == starLevel && row.AwakenLevel == awakenLevel)
                return row;
        }

        return null;
    }
}
