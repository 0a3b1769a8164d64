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
    /// Returns the cost of one upgrade of a hero. Most upgrades raise the promotion level by 1. After the highest promotion level comes an awakening
    /// instead: the hero gets one more star, and the promotion level starts again at 0. Returns null if the table has no such upgrade.
    /// </summary>
    /// <param name="star">The hero's star rating after the upgrade.</param>
    /// <param name="starLevel">The promotion level after the upgrade; 0 after an awakening. Callers may also pass the hero's current values with the
    /// promotion level raised by 1. If that level is above the highest one, the cost of the next awakening is returned.</param>
    /// <param name="awakenLevel">Number of the hero's awakenings after the upgrade.</param>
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
