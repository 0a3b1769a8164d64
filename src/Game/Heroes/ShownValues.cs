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

    private static int InUnits(FourPropertiesType type, int value) => type == FourPropertiesType.TYPE_SOLDIERS ? value / Const.SoldierToHealth : value;
}
