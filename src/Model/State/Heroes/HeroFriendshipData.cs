namespace Hufu.Game.State;

/// <summary>
/// The player's friendship with a hero class: its level, and the points earned towards the next level. In <see cref="PlayerData.GetFriendshipList"/>,
/// a record describes an increase instead: <c>Exp</c> is the number of points added, and <c>Level</c> is the new level, or 0 if the level hasn't
/// changed.
/// </summary>
public sealed record HeroFriendshipData(int HeroClass, int Level, int Exp);
