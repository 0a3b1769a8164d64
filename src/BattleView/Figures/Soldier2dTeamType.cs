namespace Hufu.BattleView;

/// <summary>The side whose colors a material of a sprite sheet uses.</summary>
public enum Soldier2dTeamType { PLAYER, ENEMY }
