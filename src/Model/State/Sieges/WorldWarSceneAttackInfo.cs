namespace Hufu.Game.Sieges;

/// <summary>One fight of a force of the player's.</summary>
/// <param name="BlockId">The block that it fought.</param>
/// <param name="AttackOnAgent">Its own loss; above 0 when it fought forces.</param>
/// <param name="AttackOnBlock">The damage to the building there.</param>
public readonly record struct WorldWarSceneAttackInfo(int AgentId, int BlockId, int AttackOnAgent, int AttackOnBlock, string OpponentName, bool Defeated);
