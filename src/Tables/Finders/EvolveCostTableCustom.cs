namespace Hufu.Tables;

/// <summary>
/// Finds the cost of a hero's promotion. Each row of the table contains the cost of reaching a certain state: star rating, promotion level and
/// awakening level.
/// </summary>
public static class EvolveCostTableCustom
{
    /// <summary>
    /// Returns the highest promotion level for heroes with this star rating and awakening level. Returns 0 if the table has no row for this
    /// combination.
    /// </summary>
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
    /// Returns the cost of the upgrade to a certain star rating and promotion level. Each star rating has a highest promotion level. After this
    /// level, the next upgrade adds a star. So if <paramref name="starLevel"/> is above the highest level, returns the cost of the next star. Returns
    /// null if the table has no such cost.
    /// </summary>
    /// <param name="star">The star rating to reach.</param>
    /// <param name="starLevel">The promotion level to reach. 0 for the upgrade that adds the star.</param>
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
