namespace Hufu.BattleView;

/// <summary>The side whose colors a material shows.</summary>
public enum Soldier2dTeamType { PLAYER, ENEMY }
