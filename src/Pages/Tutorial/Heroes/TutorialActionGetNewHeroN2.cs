namespace Hufu.Pages.Tutorial;

/// <summary>Used in the third variant of the guide, where no text follows this step. Does the same as the base class.</summary>
public sealed class TutorialActionGetNewHeroN2 : TutorialActionGetNewHero;
