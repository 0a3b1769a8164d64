using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Tutorial;

/// <summary>Opens the first chapter of goals. After the player has read the introduction, the goal flies to its place on the main screen.</summary>
public sealed class UnlockGoalActionUnlock : WayStep
{
    private const float FlightSeconds = 2;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Report();
        yield return OpenFirstChapter();

        // If the main screen is visible, it starts an animation in which the goal flies to its place, and sets "enter" to true. Otherwise there is no
        // animation to wait for.
        var flight = new Const.SubBuildingEnterArgs(false);
        Pages.sendEvent(Const.UIEvents.EVENT_MAIN_UI_SET_GOAL_BTN, flight);
        if (flight.enter)
            yield return Wait.RealSeconds(FlightSeconds);
    }
}
