using Hufu.Game.State;

namespace Hufu.Battle;

/// <summary>Makes the legion that a hero's card calls for.</summary>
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
