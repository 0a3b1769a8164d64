namespace Hufu.BattleView;

/// <summary>Whose colors a material of a sheet gives its figures.</summary>
public enum Soldier2dTeamType { PLAYER, ENEMY }
