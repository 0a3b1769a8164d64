using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>Step in which the player sends their first team to the resource point.</summary>
public sealed class PlayerResourceActionSendTeam : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (PlayerResourceActionCheck.FirstPoint == null)
            yield break;
        if (!Util.CanTeamMove(0))
        {
            // The player has already sent the team. Report the lesson as finished.
            yield return Report();
            MenuManager.Instance.hidePage(PAGE_PLAYER_RESOURCE);
            yield break;
        }

        var listed = When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_PLAYER_RESOURCE_CHOOSE_TEAM_ZERO);
        yield return Press(PAGE_PLAYER_RESOURCE, DATA_PLAYER_RESOURCE_UI_TEAN_BUTTON, EVENT_PLAYER_RESOURCE_CLICK_TEAM_BUTTON);
        yield return listed;
        yield return PressFirstTeam(When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_PLAYER_RESOURCE_CHOOSE_CLICK_TEAM_BUTTON));
        yield return Wait.For(Sending());
        MenuManager.Instance.hidePage(PAGE_PLAYER_RESOURCE);
    }

    /// <summary>
    /// Highlights the button that sends the team, and then the button that closes the page. Waits until the player has tapped both buttons.
    /// </summary>
    /// <remarks>The page closes by itself when the team is sent. Its close button is still visible, because highlighting has moved the button to the
    /// tutorial's own page.</remarks>
    private IEnumerator<Wait> Sending()
    {
        var reported = default(Wait);
        var closed = When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_PLAYER_RESOURCE_CHOOSE_CLICK_CLOSE_BUTTON);
        var sent = When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_PLAYER_RESOURCE_CHOOSE_CLICK_CHOOSE_BUTTON, _ => reported = Report());
        When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_PLAYER_RESOURCE_CHOOSE_CLICK_CHOOSE_BUTTON, _ =>
            Point(TutorialSystem.Instance.GetData(PAGE_PLAYER_RESOURCE_CHOOSE, DATA_PLAYER_RESOURCE_CHOOSE_CLOSE_BUTTON)!, Light.Ring));
        yield return Press(PAGE_PLAYER_RESOURCE_CHOOSE, DATA_PLAYER_RESOURCE_CHOOSE_CHOOSE_BUTTON, sent);
        yield return reported;
        IsPatient = true;
        yield return closed;
        LetGo();
    }
}
