namespace Hufu.Game.Sieges;

/// <summary>A fight of one of the player's troops.</summary>
/// <param name="BlockId">The block that the troop attacked.</param>
/// <param name="AttackOnAgent">The losses of the troop. Above 0 if it fought other troops.</param>
/// <param name="AttackOnBlock">The damage to the building on the block.</param>
public readonly record struct WorldWarSceneAttackInfo(int AgentId, int BlockId, int AttackOnAgent, int AttackOnBlock, string OpponentName, bool Defeated);
