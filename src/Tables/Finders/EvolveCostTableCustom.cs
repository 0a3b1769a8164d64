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
    /// Returns the cost of raising a hero to the given star rating and promotion level. If the promotion level is above the maximum for this star
    /// rating, returns the cost of the next star instead. Returns null if the table has no such cost.
    /// </summary>
    /// <param name="star">The hero's star rating after the upgrade.</param>
    /// <param name="starLevel">The hero's promotion level after the upgrade. 0 if the upgrade adds a star.</param>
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
