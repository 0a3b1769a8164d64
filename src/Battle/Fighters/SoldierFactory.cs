namespace Hufu.Battle;

/// <summary>
/// Creates the fighters of a legion. The type of the legion's soldiers also decides how their hero fights: a hero who leads archers shoots, too, even
/// if the hero's figure carries no bow.
/// </summary>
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
