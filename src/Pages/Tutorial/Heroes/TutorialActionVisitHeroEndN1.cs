namespace Hufu.Pages.Tutorial;

/// <summary>
/// Guides the player from the visited hero out of the mansion, on the guide's second track. Unlike in the base class, the player needs only one tap
/// and then leaves the mansion automatically.
/// </summary>
public sealed class TutorialActionVisitHeroEndN1 : TutorialActionVisitHeroEnd
{
    protected override bool IsTapped => false;
}
