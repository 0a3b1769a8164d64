namespace Hufu.Game.State;

/// <summary>The number of souls that the player has of a hero class. Souls can be exchanged for a hero.</summary>
public sealed record GeneralSoulData(int HeroClass, int GeneralSoul);
