using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>The player sends his first team to the resource point.</summary>
public sealed class PlayerResourceActionSendTeam : GuideStep
{
    protected override IEnumerator<Wait> Guide()
    {
        if (PlayerResourceActionCheck.NewestPoint == null)
            yield break;
        if (!Util.CanTeamMove(0))
        {
            // He has sent it by himself.
            yield return Report();
            MenuManager.Instance.hidePage(PAGE_PLAYER_RESOURCE);
            yield break;
        }

        var listed = When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_PLAYER_RESOURCE_CHOOSE_TEAM_ZERO);
        yield return Press(PAGE_PLAYER_RESOURCE, DATA_PLAYER_RESOURCE_UI_TEAN_BUTTON, EVENT_PLAYER_RESOURCE_CLICK_TEAM_BUTTON);
        yield return listed;
        yield return PressFirstTeam(When(PAGE_PLAYER_RESOURCE_CHOOSE, EVENT_PLAYER_RESOURCE_CHOOSE_CLICK_TEAM_BUTTON));
        yield return PressAndReport(PAGE_PLAYER_RESOURCE_CHOOSE, DATA_PLAYER_RESOURCE_CHOOSE_CHOOSE_BUTTON, EVENT_PLAYER_RESOURCE_CHOOSE_CLICK_CHOOSE_BUTTON);
        MenuManager.Instance.hidePage(PAGE_PLAYER_RESOURCE);
    }
}
