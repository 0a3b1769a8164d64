namespace Hufu.Tables;

/// <summary>Finds the price of a star-up step by the state that the step reaches.</summary>
public static class EvolveCostTableCustom
{
    /// <summary>The highest promotion level of a star; 0 when the star has no rows.</summary>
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

    /// <summary>The step's row. The step after a star's last promotion is the evolution into the next form.</summary>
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
