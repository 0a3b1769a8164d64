namespace Hufu.Pages.Tutorial;

/// <summary>A variant for the guide's second track: the player needs only one tap and leaves the mansion automatically.</summary>
public sealed class TutorialActionVisitHeroEndN1 : TutorialActionVisitHeroEnd
{
    protected override bool IsTapped => false;
}
