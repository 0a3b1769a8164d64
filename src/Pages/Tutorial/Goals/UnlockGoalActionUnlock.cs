using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Shows the introduction to the first chapter of goals. When the player closes the introduction, the card with the current goal flies to its place
/// on the main screen.
/// </summary>
public sealed class UnlockGoalActionUnlock : WayStep
{
    private const float FlightSeconds = 2;

    protected override IEnumerator<Wait> Guide()
    {
        yield return Report();
        yield return OpenFirstChapter();

        // Ask the main screen to move the goal card to its place. If the main screen does this, it sets answer.enter to true.
        var answer = new Const.SubBuildingEnterArgs(false);
        Pages.sendEvent(Const.UIEvents.EVENT_MAIN_UI_SET_GOAL_BTN, answer);
        var isCardFlying = answer.enter;
        if (isCardFlying)
            yield return Wait.RealSeconds(FlightSeconds);
    }
}
