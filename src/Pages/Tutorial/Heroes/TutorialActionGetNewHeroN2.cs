namespace Hufu.Pages.Tutorial;

/// <summary>Identical to the base step. Used on the third track, where no text follows it.</summary>
public sealed class TutorialActionGetNewHeroN2 : TutorialActionGetNewHero;
