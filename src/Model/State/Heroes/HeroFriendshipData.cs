namespace Hufu.Game.State;

/// <summary>The player's friendship with a hero class, or the increase of it through a gift.</summary>
public sealed record HeroFriendshipData(int HeroClass, int Level, int Exp);
