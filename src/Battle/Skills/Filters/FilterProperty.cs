/*
 * Reads one number from the target's legion and compares it with the row's limit. FilterRanked
 * calls Keeps for each candidate and uses the measure to sort and cut the selection. Fighters of
 * the same legion therefore share one measure.
 */
using Hufu.Game.State;
using static Hufu.Tables.SkillFilterPropertyType;

namespace Hufu.Battle;

/// <summary>
/// Selects targets by comparing a property of their legion with a limit. If the property is a percentage, the limit 1000 means 100 %.
/// </summary>
internal sealed class FilterProperty(Fight fight, HeroSkillFilterData row, FilterBase parent) : FilterRanked(fight, row, parent)
{
    private const long PerMille = 1000;

    /// <summary>
    /// The measure is the property itself, not its distance from the limit.
    /// </summary>
    protected override bool Keeps(ISkillTarget target, out float measure)
    {
        var value = Read(target.Legion);
        measure = value;
        return Row.Type switch
        {
            SkillFilterType.PROPERTY_LESS => value < Row.PropertyValue,
            SkillFilterType.PROPERTY_LESS_EQUAL => value <= Row.PropertyValue,
            SkillFilterType.PROPERTY_GREATER => value > Row.PropertyValue,
            _ => value >= Row.PropertyValue,
        };
    }

    /// <summary>
    /// Fractions are dropped before comparing. A hero with 300.7 of 1200 health counts as 300 *
    /// 1000 / 1200 = 250, or 25 %. The soldiers' percentage is 0 if the full number is 0, which
    /// avoids a division by zero. Unlisted properties also read as 0.
    /// </summary>
    private long Read(LegionControllerBase legion) => Row.PropertyType switch
    {
        STRENGTH => legion.HeroData.Strength,
        LEADERSHIP => legion.HeroData.Leadership,
        WISDOM => legion.HeroData.Wisdom,
        CHARM => legion.HeroData.Charm,
        LUCK => legion.HeroData.Luck,
        ATTACK => legion.Property(FourPropertiesType.TYPE_ATTACK),
        HEALTH => (long)legion.Hero.Hp,
        HEALTH_PERCENT => (long)((long)legion.Hero.Hp * PerMille / legion.Hero.MaxHp),
        SOLDIERS => (long)legion.TotalHealth,
        SOLDIERS_PERCENT => legion.Property(FourPropertiesType.TYPE_SOLDIERS) is not 0 and var full ? (long)legion.TotalHealth * PerMille / full : 0,
        MORALE => (long)legion.Morale,
        _ => 0,
    };
}
