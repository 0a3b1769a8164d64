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
    /// Returns the cost of one upgrade of a hero. Most upgrades raise the promotion level by 1. After the highest promotion level, the next upgrade
    /// adds a star instead, and the promotion level starts again at 0. Returns null if the table has no such upgrade.
    /// </summary>
    /// <param name="star">The star rating to which <paramref name="starLevel"/> belongs.</param>
    /// <param name="starLevel">The promotion level to reach. Use 0 for the upgrade to this star rating. Any level above the highest one stands for
    /// the upgrade to the next star rating.</param>
    /// <param name="awakenLevel">Number of awakenings that the hero needed for this star rating. Each awakening adds a star.</param>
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
