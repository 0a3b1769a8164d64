namespace Hufu.Game.State;

/// <summary>The souls that the player has of a hero class; enough of them make a hero.</summary>
public sealed record GeneralSoulData(int HeroClass, int GeneralSoul);
