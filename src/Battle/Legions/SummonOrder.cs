namespace Hufu.Battle;

/// <summary>The hero whose legion a skill summons, and the camp it fights for.</summary>
internal readonly record struct SummonOrder(LegionCamp Camp, int HeroId, int Star, int Level);
