namespace Hufu.Game.Sieges;

/// <summary>The result of a fight of one of the player's troops.</summary>
/// <param name="BlockId">Id of the block that the troop attacked.</param>
/// <param name="AttackOnAgent">The soldiers that the troop has lost. Greater than 0 only if it fought other troops.</param>
/// <param name="AttackOnBlock">The damage to the building on the block.</param>
public readonly record struct WorldWarSceneAttackInfo(int AgentId, int BlockId, int AttackOnAgent, int AttackOnBlock, string OpponentName, bool Defeated);
