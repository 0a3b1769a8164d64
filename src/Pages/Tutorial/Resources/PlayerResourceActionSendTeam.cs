using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;

namespace Hufu.Pages.Tutorial;

/// <summary>The player sends his first team to the resource point.</summary>
public sealed class PlayerResourceActionSendTeam : GuideStep
{
    private const string PointPage = "PagePlayerResource";
    private const string TeamPage = "PagePlayerResourceChoose";

    protected override IEnumerator<Wait> Guide()
    {
        if (PlayerResourceActionCheck.NewestPoint == null)
            yield break;
        if (!Util.CanTeamMove(0))
        {
            // He has sent it by himself.
            yield return Report();
            MenuManager.Instance.hidePage(PointPage);
            yield break;
        }

        var listed = When(TeamPage, "on_player_resource_choose_choose_team_zero");
        yield return Press(PointPage, "PlayerResourceTeamButton", "on_player_resource_click_team_button");
        yield return listed;
        yield return PressTeam(When(TeamPage, "on_player_resource_choose_click_team_button"));
        yield return PressAndReport(TeamPage, "PlayerResourceChooseChooseButton", "on_player_resource_choose_click_choose_button");
        MenuManager.Instance.hidePage(PointPage);
    }
}
