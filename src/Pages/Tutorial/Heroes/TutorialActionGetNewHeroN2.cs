namespace Hufu.Pages.Tutorial;

/// <summary>Another name for <see cref="TutorialActionGetNewHero"/>. The layout file TutorialBornCityN2.ui uses this name.</summary>
public sealed class TutorialActionGetNewHeroN2 : TutorialActionGetNewHero;
