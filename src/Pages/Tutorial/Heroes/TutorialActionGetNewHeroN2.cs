namespace Hufu.Pages.Tutorial;

/// <summary>
/// Step in which a hero joins the player, in the third variant of the guide. The class only exists because the layout of that variant uses this name.
/// </summary>
public sealed class TutorialActionGetNewHeroN2 : TutorialActionGetNewHero;
