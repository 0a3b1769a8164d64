/*
 * Fills a popup with the figures of one team, taken from InitialData, which must hold an
 * OnlineWorldTeamData because the cast has no fallback.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Pages.World;

/// <summary>Another player's team on the road: its owner, destination and strength.</summary>
public sealed class MarchingTeamUI : PopupPage
{
    public Node ColliderObject;
    public Button CloseButton;
    public Label Title;
    public Sprite Seal;
    public Label Goal;
    public TeamInfoIcon[] Heroes;
    public ProgressBar Soldiers;
    public Label SoldiersLabel;
    public Label Power;

    protected override void _init_() => LeaveBy(ColliderObject, CloseButton.Node);

    protected override void _prepare_()
    {
        var team = (OnlineWorldTeamData)InitialData!;
        Title.Text = Util.GetNickName(team.UserInfo.Name);
        Seal.SpriteName = ForceLook.Seal((int)team.UserInfo.Force);
        // A null or empty status gives way to the general text for a team on the road.
        Goal.Text = Util.GetWorldTeamStatusByPathData(team.PathData) is { Length: > 0 } goal ? goal : Util._T("LOC_UI_TEAM_INFO_STATUS_RUN");
        foreach (var (place, icon) in Heroes.Index())
        {
            icon.Node.Active = place < team.Heroes.Count;
            // Icons past the end of the hero list are hidden but still initialised;
            // ElementAtOrDefault gives them 0 instead of throwing.
            icon.Init((ulong)team.Heroes.ElementAtOrDefault(place), level: 0, currentSoldiers: 0, totalSoldiers: 0);

            // The server doesn't send the levels of other players' heroes.
            icon.LevelLabel.Text = "";
        }

        // The cast prevents integer division, so 300 of 400 gives 0.75. A total of 0 is divided by
        // 1 instead.
        Soldiers.Value = (float)team.CurrentSoldiers / Math.Max(1, team.TotalSoldiers);
        SoldiersLabel.Text = $"{team.CurrentSoldiers}/{team.TotalSoldiers}";
        Power.Text = Util.GetNumber(team.Power);
    }
}
