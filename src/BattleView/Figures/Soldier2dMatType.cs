namespace Hufu.BattleView;

/// <summary>What a material of a sheet draws.</summary>
public enum Soldier2dMatType { NORMAL, DEAD, SHADOW, WORLD }
