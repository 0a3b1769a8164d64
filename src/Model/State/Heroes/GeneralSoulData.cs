namespace Hufu.Game.State;

/// <summary>How many souls of a hero class the player has. The player can exchange a certain number of them for a hero.</summary>
public sealed record GeneralSoulData(int HeroClass, int GeneralSoul);
