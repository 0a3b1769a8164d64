using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Teams;

/// <summary>Base of the pages that list the player's teams at one resource point, each with its growing load and a button to call it home.</summary>
public abstract class GatherersPage : PopupPage
{
    public Node CloseButton;
    public Node ColliderButton;
    public Image Painting;
    public Label ResourceName;
    public Label ResourcePosition;
    public Label TeamNum;
    public Node EmptyTip;
    public UIBetterWrapContent TeamWrapContent;

    protected ulong ResourceId => (ulong)InitialData!;

    /// <summary>The teams at the resource point, as last sent by the server.</summary>
    protected abstract IReadOnlyList<ResourceDetailInfo> Teams { get; }

    /// <summary>The type of resource that the teams gather, and a text that describes where the resource point is.</summary>
    protected abstract (ResourceType Type, string Place) Subject { get; }

    protected abstract TeamExploitParamData WorkOf(ResourceDetailInfo team);

    protected abstract void AskForTeams();

    protected override void _init_()
    {
        LeaveBy(CloseButton, ColliderButton);
        TeamWrapContent.onUpdateItem = OnUpdateTeamScrollViewItem;
    }

    protected override void _prepare_()
    {
        var (type, place) = Subject;
        Painting.Texture = ResourcePainting.Of(type);
        ResourceName.Text = Util.GetResourceNameByType((int)type);
        ResourcePosition.Text = place;
    }

    protected void UpdateInfo()
    {
        TeamNum.Text = $"{Teams.Count}";
        EmptyTip.Active = Teams.Count == 0;
        TeamWrapContent.Show(Teams.Count);
    }

    private void OnUpdateTeamScrollViewItem(UIBetterWrapContent.WrapItem item)
    {
        if (Teams.ElementAtOrDefault(item.actualIndex) is not { } team)
            return;
        var row = item.trans.Get<PlayerResourceInfoTeam>()!;
        var (speed, most, carried, secondsLeft) = Util.GetTeamExploitParam(WorkOf(team));
        row.Init((int)team.TeamPosOrClusterId, speed, most, carried, secondsLeft);
        row.GoHomeButton.Click.Set(() =>
        {
            Util.TeamGoToCampCity(row.Index);
            AskForTeams();
        });
    }
}
