namespace Hufu.BattleView;

/// <summary>
/// The materials with which a sprite sheet can be drawn. NORMAL and DEAD are for figures in battles, WORLD is for figures outside of battles.
/// </summary>
public enum Soldier2dMatType { NORMAL, DEAD, SHADOW, WORLD }
