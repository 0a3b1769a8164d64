using Hufu.Game.Core;
using Hufu.Game.State;

namespace Hufu.Game.Heroes;

/// <summary>Battle values as pages show them: with all bonuses, outside of teams, and soldiers by their heads instead of their health.</summary>
public static class ShownValues
{
    public static int ShownValue(this LocalHeroData hero, FourPropertiesType type) => InUnits(type, hero.GetCurrentFourPropertiesOfBuff(type));

    /// <summary>The value that the hero would have at another star and promotion.</summary>
    public static int ShownValue(this LocalHeroData hero, FourPropertiesType type, int star, int starLevel) =>
        InUnits(type, hero.localBuffData.GetFourProperties(star, starLevel, type));

    /// <summary>The soldiers of heroes who stand together in a row. What is left over of one hero's share goes to the next, as the servers count them.</summary>
    public static int ShownSoldiers(this IEnumerable<LocalHeroData> heroes, FateTeamType kind, int row) =>
        InUnits(FourPropertiesType.TYPE_SOLDIERS, heroes.Sum(hero => hero.GetCurrentFourPropertiesOfBuff(FourPropertiesType.TYPE_SOLDIERS, kind, row)));

    /// <summary>The soldiers of enemies who stand together, without any bonuses.</summary>
    public static int ShownSoldiers(this IEnumerable<LocalHeroData> enemies) =>
        InUnits(FourPropertiesType.TYPE_SOLDIERS, enemies.Sum(static enemy => enemy.GetCurrentFourProperties(FourPropertiesType.TYPE_SOLDIERS)));

    private static int InUnits(FourPropertiesType type, int value) => type == FourPropertiesType.TYPE_SOLDIERS ? value / Const.SoldierToHealth : value;
}
