using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Brings the player into the city where their camp is. If they are elsewhere, they ride there first. A tap during the ride ends the lesson, but the
/// ride continues.
/// </summary>
public sealed class ChapterActionReachCityHelper : LooseStep
{
    private const string Reached = Const.UIEvents.EVENT_CAPTER_ACTION_HELPER_CB;

    public override void Show()
    {
        base.Show();
        StartTask(Travel());
    }

    public override void Hide()
    {
        StopTasks();
        Await(null);
        base.Hide();
    }

    /// <summary>
    /// Sets the callback for the arrival of the player's figure in a city. While a callback is set, the city's page doesn't open by itself.
    /// </summary>
    private static void Await(Action? arrival) => WorldManager.Player?.OnReachCityOpenPanel = arrival;

    private IEnumerator<Wait> Travel()
    {
        var home = Player.CampCityId;
        if (Player.CurrentCityId != home)
        {
            var isThere = false;
            Await(() => isThere = Player.CurrentCityId == home);
            Util.GotoCity(home);
            yield return Wait.Until(() => isThere);
            Await(null);
        }

        var isInside = false;
        Util.EnterCity(home, () => isInside = true);
        yield return Wait.Until(() => isInside);
        MenuManager.Instance.sendEvent(Reached);
        Done = true;
    }
}
