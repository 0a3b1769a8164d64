namespace Hufu.Game.State;

/// <summary>Points in each of the five attributes of a hero.</summary>
public readonly record struct HeroAttributes(int Strength, int Leadership, int Wisdom, int Charm, int Luck);
