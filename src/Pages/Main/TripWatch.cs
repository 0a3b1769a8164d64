using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Main;

/// <summary>Tells whoever sent the player's figure to a city that it has arrived, unless the player chose another goal on the way.</summary>
public sealed class TripWatch : PagePart
{
    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_NOT_MANDATORY_GUIDENCE_START, static _ => WaitForArrival(Arrive));
        on.Hear(Const.UIEvents.EVENT_QUEST_CHANGE_TARGET, static _ => WaitForArrival(null));
        on.AtEnd(static () => WaitForArrival(null));
    }

    private static void WaitForArrival(Action? arrived) => WorldManager.Player?.OnReachCityOpenPanel = arrived;

    private static void Arrive()
    {
        WaitForArrival(null);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_NOT_MANDATORY_GUIDENCE_END);
    }
}
