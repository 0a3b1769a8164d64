using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using Shareproto;

namespace Hufu.Pages.Teams;

/// <summary>
/// An entry in the short list of the player's teams. It shows one team, or the player's legion, which is a group of teams that march together. A tap
/// moves the camera to the team if the team is out on the world map.
/// </summary>
public sealed class TeamShortcutItem : Component
{
    public Node LegionTexture;
    public Image HeroTexture;
    public Sprite Flag;
    public Label TeamIndex;
    public Label Status;
    public Label Position;
    public Label Soldiers;
    public ProgressBar SoldiersPercent;
    public Node DetailButton;

    private Beat beat;
    private bool isFilled;

    /// <summary>
    /// Index of the team that is shown. Null if the entry shows the player's legion, which is a group of teams that march together.
    /// </summary>
    private int? team;

    /// <summary>Shows one team, or the player's legion (several teams that march together).</summary>
    /// <param name="teamIndex">Index of the team, or null for the legion.</param>
    public void Init(int? teamIndex = null)
    {
        team = teamIndex;
        isFilled = true;
        LegionTexture.Active = team == null;
        TeamIndex.Node.Active = team != null;
        Flag.SpriteName = team == null ? "PlayerResourceLegionIdle" : "PlayerResourceTeamIdle";
        TeamIndex.Text = $"{team + 1}";
        HeroTexture.ShowHead(Player.GetTeamInfoById(team ?? -1)?.Leader?.BaseHeroData);
        UpdateInfo();
    }

    protected override void OnWake()
    {
        Events.Of(Node).Click.Set(OnClickItem);
        Door.Lead(DetailButton, Const.Menu.PAGE_TEAM);
    }

    protected override void OnUpdate()
    {
        if (isFilled && beat.IsDue())
            UpdateInfo();
    }

    private void UpdateInfo()
    {
        if (team is { } index && Player.GetTeamInfoById(index) is { } own)
        {
            TeamLook.ShowSoldiers(own.GetCurrentSoldier(), own.GetTotalSoldier(), Soldiers, SoldiersPercent);
            Status.Text = Util.GetTeamStatus(index, null);
            Position.Text = Util.GetTeamPosition(index);
        }
        else if (team == null && Player.LegionData.MyLegionInfo is { } legion)
        {
            var heroes = legion.Members.SelectMany(static member => member.Heros).ToList();
            var current = heroes.Sum(static hero => hero.CurrentSoldiers);
            var total = heroes.Sum(static hero => hero.TotalSoldiers);
            TeamLook.ShowSoldiers(current, total, Soldiers, SoldiersPercent);
            Status.Text = Util.GetLegionStatus();
            Position.Text = Util.GetLegionPosition();
        }
    }

    private void OnClickItem()
    {
        var march = team is { } index ? Player.getTeamMoveData(index) : Player.LegionMoveData;
        var isToBeSeen = march is { IsOut: true, IsMove: true } or
        {
            IsOut: true,
            IsArrive: true,
            PathData.Path.RunTarget: RunTargetType.RunToWorldWar or RunTargetType.RunToResource or RunTargetType.RunToForceResource,
        };
        if (isToBeSeen && Util.GetPosition(march!, team ?? -1) is { } place)
            Util.MoveToTargetPosition(place);
    }
}
