namespace Hufu.Game.State;

/// <summary>
/// The player's friendship with a hero class: its level and experience. In <see cref="PlayerData.GetFriendshipList"/>, the values have another
/// meaning: <c>Exp</c> is the experience that the player has gained, and <c>Level</c> is the new level, or 0 if the level hasn't changed.
/// </summary>
public sealed record HeroFriendshipData(int HeroClass, int Level, int Exp);
