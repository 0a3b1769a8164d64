namespace Hufu.Game.Ui;

/// <summary>The chapter that a biography page shows. Each chapter belongs to the story of a hero or to the history of a country.</summary>
/// <param name="HeroClass">Id of the hero or country.</param>
/// <param name="CurrentStep">Number of the chapter.</param>
/// <param name="IsHeroBio">True for the story of a hero, false for the history of a country.</param>
/// <param name="IsRecev">Whether the player has already reached the main ending of the chapter. Only used by the page that describes the
/// chapter.</param>
public sealed record BiographyInputData(int HeroClass, int CurrentStep, bool IsHeroBio, bool IsRecev = false);
