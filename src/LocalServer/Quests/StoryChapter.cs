namespace Hufu.LocalServer.Quests;

/// <summary>One chapter of a life story.</summary>
/// <param name="IsHero">Whether the story is a hero's; else it is a country's.</param>
/// <param name="Story">The hero's class, or the country's story.</param>
/// <param name="Chapter">The chapter's number within the story.</param>
internal readonly record struct StoryChapter(bool IsHero, uint Story, uint Chapter)
{
    public const int FirstStep = 1;
}
