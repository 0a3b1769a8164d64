/*
 * Picks the legion class from the hero's LegionKind: ranged kinds first, then cavalry, and a
 * square for the rest. LegionKind.Of treats unknown soldier types as archers, so these heroes lead
 * shooters.
 */
using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>Creates the legion that matches the soldier type of a hero.</summary>
internal static class LegionFactory
{
    public static LegionControllerBase CreateLegion(Fight fight, LegionCamp camp, int id, LocalHeroData hero, bool isSummoned) =>
        LegionKind.Of(hero.BaseHeroData.SoldierType) switch
        {
            { IsRanged: true } => new LegionControllerShooters(fight, camp, id, hero, isSummoned),
            { Type: SoldierType.SOLDIER_CAVALRY } => new LegionControllerCavalry(fight, camp, id, hero, isSummoned),
            _ => new LegionControllerSquare(fight, camp, id, hero, isSummoned),
        };
}
