namespace Hufu.Pages.Tutorial;

/// <summary>
/// Ends the visit to a hero. Unlike in the base class, the player leaves the mansion automatically, without tapping a button for it.
/// </summary>
public sealed class TutorialActionVisitHeroEndN1 : TutorialActionVisitHeroEnd
{
    protected override bool IsTapped => false;
}
