namespace Hufu.LocalServer.Quests;

/// <summary>How a fight in a life story can end for the ruler.</summary>
internal readonly record struct StoryFight(bool IsHero, uint Story, uint Chapter, int Step, bool IsWin);
