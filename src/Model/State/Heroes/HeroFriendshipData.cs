namespace Hufu.Game.State;

/// <summary>
/// The level and experience of the player's friendship with a hero class. In <see cref="PlayerData.GetFriendshipList"/>, an entry contains the latest
/// increase instead: the experience gained, and the new level, or 0 if the level hasn't changed.
/// </summary>
public sealed record HeroFriendshipData(int HeroClass, int Level, int Exp);
