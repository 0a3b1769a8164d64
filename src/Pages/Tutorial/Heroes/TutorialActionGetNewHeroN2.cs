namespace Hufu.Pages.Tutorial;

/// <summary>On the third track nobody speaks about the new hero.</summary>
public sealed class TutorialActionGetNewHeroN2 : TutorialActionGetNewHero;
