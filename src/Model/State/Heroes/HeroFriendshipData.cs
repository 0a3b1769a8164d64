namespace Hufu.Game.State;

/// <summary>
/// The level and experience of the player's friendship with a hero class. The entries of <see cref="PlayerData.GetFriendshipList"/> describe a gain
/// instead: <c>Exp</c> is the experience gained, and <c>Level</c> is the new level. If the level hasn't changed, <c>Level</c> is 0.
/// </summary>
public sealed record HeroFriendshipData(int HeroClass, int Level, int Exp);
