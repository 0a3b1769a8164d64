namespace Hufu.Battle;

/// <summary>Describes a legion that a skill summons: its hero, and the camp for which it fights.</summary>
internal readonly record struct SummonOrder(LegionCamp Camp, int HeroId, int Star, int Level);
