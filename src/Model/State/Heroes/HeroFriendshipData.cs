namespace Hufu.Game.State;

/// <summary>The player's friendship with a hero class. Also used for the amount by which a gift increases it.</summary>
public sealed record HeroFriendshipData(int HeroClass, int Level, int Exp);
