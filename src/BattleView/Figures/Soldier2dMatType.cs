namespace Hufu.BattleView;

/// <summary>The purposes for which a sprite sheet has different materials. WORLD is for figures outside of battles.</summary>
public enum Soldier2dMatType { NORMAL, DEAD, SHADOW, WORLD }
