namespace Hufu.Battle;

/// <summary>Creates the fighters of a legion. A hero fights in the same way as the soldiers of the legion, regardless of the hero's figure.</summary>
internal static class SoldierFactory
{
    public static SoldierControllerBase Create(LegionControllerBase legion, bool isHero) => legion.SoldiersOfLegion switch
    {
        SoldierType.SOLDIER_ARCHER or SoldierType.SOLDIER_CROSSBOWMAN => new SoldierControllerShooter(legion, isHero),
        SoldierType.SOLDIER_CAVALRY => new SoldierControllerCavalry(legion, isHero),
        SoldierType.SOLDIER_ELEPHANT => new SoldierControllerElephant(legion, isHero),
        _ => new SoldierControllerBase(legion, isHero),
    };
}
