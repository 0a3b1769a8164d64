namespace Hufu.BattleView;

/// <summary>What a material of a sprite sheet is used for.</summary>
public enum Soldier2dMatType { NORMAL, DEAD, SHADOW, WORLD }
