namespace Hufu.Game.Ui;

/// <summary>What the pages of biographies are told. For the history of a country, its number stands in place of the hero's.</summary>
public sealed record BiographyInputData(int HeroClass, int CurrentStep, bool IsHeroBio, bool IsRecev = false);
