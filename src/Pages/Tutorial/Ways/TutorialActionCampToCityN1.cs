/*
 * Ends at once unless the camp is open; otherwise the player presses the home button, and the step
 * lasts until they enter the city.
 */
using Hufu.Engine;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Out of the camp and into its city.</summary>
public sealed class TutorialActionCampToCityN1 : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (!IsOpen(PAGE_CAMP))
            yield break;
        // Must exist before the press that triggers it.
        var entry = When(WorldEventType.WORLD_EVENT_ENTER_CITY);
        yield return Press(PAGE_MAIN, DATA_MAIN_GO_HOME_BUTTON, EVENT_MAIN_CLICK_GO_HOME_BUTTON);
        yield return entry;
    }
}
