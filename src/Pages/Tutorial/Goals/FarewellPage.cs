using Hufu.Game.Tutorial;

namespace Hufu.Pages.Tutorial;

/// <summary>The guide's last word. The back key has heard enough of it too.</summary>
public sealed class FarewellPage : TutorialControllerBase
{
    public override bool tryBack()
    {
        foreach (var step in ActionList)
            (step as GuideFarewell)?.Dismiss();
        return true;
    }
}
