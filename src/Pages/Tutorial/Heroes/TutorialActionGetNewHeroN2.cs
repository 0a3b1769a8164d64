namespace Hufu.Pages.Tutorial;

/// <summary>Identical to the base class. Used on the guide's third track, where no text follows this step.</summary>
public sealed class TutorialActionGetNewHeroN2 : TutorialActionGetNewHero;
