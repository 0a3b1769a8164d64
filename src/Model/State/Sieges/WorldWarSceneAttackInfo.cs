namespace Hufu.Game.Sieges;

/// <summary>The result of a fight between one of the player's troops and an enemy troop or building.</summary>
/// <param name="BlockId">Id of the block with the enemy troop or building.</param>
/// <param name="AttackOnAgent">Number of soldiers that the player's troop has lost. At least 1 after a fight with a troop, 0 after an attack on a
/// building.</param>
/// <param name="AttackOnBlock">Damage to the enemy building. 0 after a fight with a troop.</param>
/// <param name="Defeated">Whether the player's troop was defeated.</param>
public readonly record struct WorldWarSceneAttackInfo(int AgentId, int BlockId, int AttackOnAgent, int AttackOnBlock, string OpponentName, bool Defeated);
