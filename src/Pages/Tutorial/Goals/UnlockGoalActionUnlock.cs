using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Tutorial;

/// <summary>Opens the first chapter of goals. When the player has read about it, the goal flies to its place on the main screen.</summary>
public sealed class UnlockGoalActionUnlock : WayStep
{
    private const float FlightSeconds = 2;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Report();
        yield return OpenFirstChapter();

        // The main screen may be away, and then there is nothing to see.
        var flight = new Const.SubBuildingEnterArgs(false);
        Pages.sendEvent(Const.UIEvents.EVENT_MAIN_UI_SET_GOAL_BTN, flight);
        if (flight.enter)
            yield return Wait.RealSeconds(FlightSeconds);
    }
}
