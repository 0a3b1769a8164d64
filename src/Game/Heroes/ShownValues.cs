using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>
/// Returns the battle values of heroes and teams as pages show them. Pages show the number of soldiers, but <see cref="LocalHeroData"/> only contains
/// the soldiers' total health. This class converts the health to the number.
/// </summary>
public static class ShownValues
{
    public static int ShownValue(this LocalHeroData hero, FourPropertiesType type) => InUnits(type, hero.GetCurrentFourPropertiesOfBuff(type));

    /// <summary>Returns one of the hero's battle values as it would be at another star grade and promotion level.</summary>
    public static int ShownValue(this LocalHeroData hero, FourPropertiesType type, int star, int starLevel) =>
        InUnits(type, hero.localBuffData.GetFourProperties(star, starLevel, type));

    /// <summary>
    /// Returns the total number of soldiers of the heroes in a team. Only the total is rounded, not the number of each hero. The servers round in the
    /// same way.
    /// </summary>
    public static int ShownSoldiers(this IEnumerable<LocalHeroData> heroes, FateTeamType kind, int row) =>
        InUnits(FourPropertiesType.TYPE_SOLDIERS, heroes.Sum(hero => hero.GetCurrentFourPropertiesOfBuff(FourPropertiesType.TYPE_SOLDIERS, kind, row)));

    /// <summary>Returns the total number of soldiers of a group of enemies, without bonuses.</summary>
    public static int ShownSoldiers(this IEnumerable<LocalHeroData> enemies) =>
        InUnits(FourPropertiesType.TYPE_SOLDIERS, enemies.Sum(static enemy => enemy.GetCurrentFourProperties(FourPropertiesType.TYPE_SOLDIERS)));

    private static int InUnits(FourPropertiesType type, int value) => type == FourPropertiesType.TYPE_SOLDIERS ? value / Const.SoldierToHealth : value;
}
