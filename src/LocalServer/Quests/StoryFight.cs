namespace Hufu.LocalServer.Quests;

/// <summary>A possible result of a fight in a life story.</summary>
internal readonly record struct StoryFight(bool IsHero, uint Story, uint Chapter, int Step, bool IsWin);
