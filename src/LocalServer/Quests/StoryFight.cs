namespace Hufu.LocalServer.Quests;

/// <summary>A fight in a life story, together with its result. Used to remember which results have already given their award.</summary>
internal readonly record struct StoryFight(bool IsHero, uint Story, uint Chapter, int Step, bool IsWin);
