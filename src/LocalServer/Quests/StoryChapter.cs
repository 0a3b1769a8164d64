namespace Hufu.LocalServer.Quests;

/// <summary>A chapter of a life story.</summary>
/// <param name="IsHero">True for the story of a hero, false for the story of a country.</param>
/// <param name="Story">Id of the hero, or id of the country's story.</param>
/// <param name="Chapter">Number of the chapter within the story.</param>
internal readonly record struct StoryChapter(bool IsHero, uint Story, uint Chapter)
{
    public const int FirstStep = 1;
}
