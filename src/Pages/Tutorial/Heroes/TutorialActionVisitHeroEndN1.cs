namespace Hufu.Pages.Tutorial;

/// <summary>Guides the player from the visited hero out of the mansion, on the guide's second track. The player needs only one tap.</summary>
public sealed class TutorialActionVisitHeroEndN1 : TutorialActionVisitHeroEnd
{
    protected override bool IsTapped => false;
}
