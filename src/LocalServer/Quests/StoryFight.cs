namespace Hufu.LocalServer.Quests;

/// <summary>
/// Identifies the award for winning or losing a fight in a life story. Used to remember which awards a player has already received.
/// </summary>
/// <param name="IsHero">True for the story of a hero, false for the story of a country.</param>
internal readonly record struct StoryFight(bool IsHero, uint Story, uint Chapter, int Step, bool IsWin);
