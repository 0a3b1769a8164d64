namespace Hufu.Game.State;

/// <summary>The player's friendship with a hero.</summary>
public sealed record HeroFriendshipData(int HeroClass, int Level, int Exp);
