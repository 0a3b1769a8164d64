/*
 * Ends at once when the camp isn't open; otherwise the world button is pressed, and the step lasts
 * until the world is entered.
 */
using Hufu.Engine;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Out of the camp and over the world.</summary>
public sealed class TutorialActionLeaveCamp : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (!IsOpen(PAGE_CAMP))
            yield break;
        // Taken before the press, which leads to this event.
        var entry = When(WorldEventType.WORLD_EVENT_ENTER_WORLD);
        yield return Press(PAGE_MAIN, DATA_MAIN_WORLD_BUTTON, EVENT_MAIN_CLICK_WORLD_BUTTON);
        yield return entry;
    }
}
