namespace Hufu.Game.State;

/// <summary>
/// The level and experience of the player's friendship with a hero class. The entries of <see cref="PlayerData.GetFriendshipList"/> contain only the
/// latest gain.
/// </summary>
public sealed record HeroFriendshipData(int HeroClass, int Level, int Exp);
