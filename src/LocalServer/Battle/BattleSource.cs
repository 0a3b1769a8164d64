namespace Hufu.LocalServer.Battle;

/// <summary>The subjects that put enemies in a ruler's way.</summary>
internal enum BattleSource
{
    Quest,
    Adventure,
    CycleRound,
    Biography,
    Challenge,
    ResourceMonster,
}
