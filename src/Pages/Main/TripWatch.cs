using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Main;

/// <summary>
/// Sends an event when the player's figure arrives at a city. Only trips that were started with <c>RideToCity</c> cause this event. If the player
/// chooses another destination on the way, no event is sent.
/// </summary>
public sealed class TripWatch : PagePart
{
    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.EVENT_NOT_MANDATORY_GUIDENCE_START, static _ => WaitForArrival(true));
        on.Hear(Const.UIEvents.EVENT_QUEST_CHANGE_TARGET, static _ => WaitForArrival(false));
        on.AtEnd(static () => WaitForArrival(false));
    }

    /// <summary>Starts or stops waiting for the player's figure to arrive at the city.</summary>
    /// <param name="isTrip">True to start, false to stop.</param>
    private static void WaitForArrival(bool isTrip)
    {
        if (WorldManager.Player is not { } figure)
            return;
        figure.OnReachCityOpenPanel -= Arrive;
        if (isTrip)
            figure.OnReachCityOpenPanel += Arrive;
    }

    private static void Arrive()
    {
        WaitForArrival(false);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_NOT_MANDATORY_GUIDENCE_END);
    }
}
