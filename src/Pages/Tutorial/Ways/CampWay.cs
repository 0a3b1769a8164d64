using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Guides the player into or out of the camp with a button of the main screen. Does nothing if the player is already at the destination.
/// </summary>
/// <param name="begins">Whether the player begins in the camp. True for steps that leave the camp, false for steps that enter it.</param>
/// <param name="button">Name under which the button is registered.</param>
/// <param name="used">Event that reports a tap on the button.</param>
/// <param name="arrival">Event that reports the player's arrival.</param>
public abstract class CampWay(bool begins, string button, string used, WorldEventType arrival) : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        // Deselect the building that is selected in the camp, and hide the buttons around it. A selected building would ignore the next tap.
        Pages.sendEvent(Const.UIEvents.EVENT_CAMP_HIDE_BUTTONS);
        if (IsOpen(PAGE_CAMP) == begins)
            yield return PressInto(PAGE_MAIN, button, used, When(arrival));
    }
}

public sealed class TutorialActionEnterCamp() : CampWay(false, DATA_MAIN_CAMP_BUTTON, EVENT_MAIN_CLICK_CAMP_BUTTON, WorldEventType.WORLD_EVENT_ENTER_CAMP);

/// <summary>Leaves the camp for the world view.</summary>
public sealed class TutorialActionLeaveCamp() : CampWay(true, DATA_MAIN_WORLD_BUTTON, EVENT_MAIN_CLICK_WORLD_BUTTON, WorldEventType.WORLD_EVENT_ENTER_WORLD);

public sealed class TutorialActionCampToCityN1() : CampWay(true, DATA_MAIN_GO_HOME_BUTTON, EVENT_MAIN_CLICK_GO_HOME_BUTTON, WorldEventType.WORLD_EVENT_ENTER_CITY);
