namespace Hufu.Game.State;

/// <summary>How close the player is to the heroes of a class, or how much closer a gift has brought them.</summary>
public sealed record HeroFriendshipData(int HeroClass, int Level, int Exp);
