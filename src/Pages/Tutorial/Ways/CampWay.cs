using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Into the camp or out of it, over a button of the main screen.</summary>
/// <param name="begins">Whether the way begins in the camp; whoever isn't there has it behind him.</param>
/// <param name="button">The button.</param>
/// <param name="used">The event of a tap on it.</param>
/// <param name="arrival">The end of the way.</param>
public abstract class CampWay(bool begins, string button, string used, WorldEventType arrival) : WayStep
{
    protected override IEnumerator<Wait> Guide()
    {
        // A building that he has tapped before would hear no second tap.
        Pages.sendEvent(Const.UIEvents.EVENT_CAMP_HIDE_BUTTONS);
        if (IsOpen(PAGE_CAMP) == begins)
            yield return PressInto(PAGE_MAIN, button, used, When(arrival));
    }
}

/// <summary>Into the player's camp.</summary>
public sealed class TutorialActionEnterCamp() : CampWay(false, DATA_MAIN_CAMP_BUTTON, EVENT_MAIN_CLICK_CAMP_BUTTON, WorldEventType.WORLD_EVENT_ENTER_CAMP);

/// <summary>Out of the camp and over the world.</summary>
public sealed class TutorialActionLeaveCamp() : CampWay(true, DATA_MAIN_WORLD_BUTTON, EVENT_MAIN_CLICK_WORLD_BUTTON, WorldEventType.WORLD_EVENT_ENTER_WORLD);

/// <summary>Out of the camp and into its city.</summary>
public sealed class TutorialActionCampToCityN1() : CampWay(true, DATA_MAIN_GO_HOME_BUTTON, EVENT_MAIN_CLICK_GO_HOME_BUTTON, WorldEventType.WORLD_EVENT_ENTER_CITY);
