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

    /// <summary>Returns the cost of the upgrade with which a hero reaches the given values. Returns null if the table has no such upgrade.</summary>
    /// <param name="star">The hero's star rating.</param>
    /// <param name="starLevel">The hero's promotion level.</param>
    /// <param name="awakenLevel">Number of the hero's awakenings.</param>
    /// <remarks>To get the cost of a hero's next upgrade, pass the hero's current values, but raise the promotion level by 1. If the hero already has
    /// the highest promotion level, the next upgrade is an awakening, and its cost is returned. An awakening gives the hero one more star and sets
    /// the promotion level back to 0.</remarks>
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
