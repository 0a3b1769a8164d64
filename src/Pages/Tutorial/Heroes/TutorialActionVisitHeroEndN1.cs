namespace Hufu.Pages.Tutorial;

/// <summary>On the second track a single tap leads out of the mansion.</summary>
public sealed class TutorialActionVisitHeroEndN1 : TutorialActionVisitHeroEnd
{
    protected override bool IsTapped => false;
}
