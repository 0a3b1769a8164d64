namespace Hufu.LocalServer.Battle;

/// <summary>The features that create battles.</summary>
internal enum BattleSource
{
    Quest,
    Adventure,
    CycleRound,
    Biography,
    Challenge,
    ResourceMonster,
}
