/*
 * Ends at once if the camp is already open; otherwise waits for a press on the camp button and
 * then for the arrival.
 */
using Hufu.Engine;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Into the player's camp.</summary>
public sealed class TutorialActionEnterCamp : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (IsOpen(PAGE_CAMP))
            yield break;
        // Listening starts before the press, so a quick arrival still counts.
        var entry = When(WorldEventType.WORLD_EVENT_ENTER_CAMP);
        yield return Press(PAGE_MAIN, DATA_MAIN_CAMP_BUTTON, EVENT_MAIN_CLICK_CAMP_BUTTON);
        yield return entry;
    }
}
