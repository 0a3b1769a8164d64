namespace Hufu.Pages.Tutorial;

/// <summary>
/// Step in which a hero joins the player, in the third variant of the guide. It works like the base class, but the layout of that variant refers to
/// it by this name.
/// </summary>
public sealed class TutorialActionGetNewHeroN2 : TutorialActionGetNewHero;
