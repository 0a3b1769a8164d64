namespace Hufu.BattleView;

/// <summary>Whether a soldier is drawn in the player's or the enemy's colors.</summary>
public enum Soldier2dTeamType { PLAYER, ENEMY }
