namespace Hufu.Battle;

/// <summary>Whose legion a skill calls onto the field, and for which camp.</summary>
internal readonly record struct SummonOrder(LegionCamp Camp, int HeroId, int Star, int Level);
