using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.Tutorial;

/// <summary>Brings the player into the city of his camp, with the ride there if he is elsewhere. A tap ends the lesson, not the ride.</summary>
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

    /// <summary>Whoever waits for the figure spares the player the city's card.</summary>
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
