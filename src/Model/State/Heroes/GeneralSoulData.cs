namespace Hufu.Game.State;

/// <summary>How many souls of a hero the player has. Enough souls can be exchanged for the hero.</summary>
public sealed record GeneralSoulData(int HeroClass, int GeneralSoul);
