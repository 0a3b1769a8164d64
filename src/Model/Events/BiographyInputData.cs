namespace Hufu.Game.Ui;

/// <summary>Arguments of the biography pages. For the history of a country, HeroClass contains the number of the country.</summary>
public sealed record BiographyInputData(int HeroClass, int CurrentStep, bool IsHeroBio, bool IsRecev = false);
