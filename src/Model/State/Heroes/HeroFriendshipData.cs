namespace Hufu.Game.State;

/// <summary>The player's friendship with a hero class.</summary>
public sealed record HeroFriendshipData(int HeroClass, int Level, int Exp);
