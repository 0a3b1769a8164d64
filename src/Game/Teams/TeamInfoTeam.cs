using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using Shareproto;

namespace Hufu.Game.Teams;

/// <summary>
/// A row for one of the player's five teams, with its heroes, soldiers and location. The page handles taps on the row's buttons. In layout files, the
/// row is called "team-row".
/// </summary>
public sealed class TeamInfoTeam : Component
{
    public TeamHeroEntry[] TeamHeros;
    public Sprite StatusMark;
    public Sprite TypeIcon;
    public Label TeamID;
    public Label Status;
    public Label Power;
    public Label Soldiers;
    public Label[] UnLockTasks;
    public Label SoldierLabel;
    public ProgressBar SoldierPro;
    public Label SoldierMaxNum;
    public Label MoveLabel;
    public Node Lock;
    public Node UnLockTask;
    public Node EmptyTip;
    public Node Select;
    public Node TeamNode;
    public Node Mask;
    public Node OutTip;
    public Node MoveTip;
    public Node BackBtn;
    public Node? FormationBtn;
    public Node? RecoverBtn;
    public Node? LocateBtn;
    public Node Agenting;
    public Node AgentingGather;
    public Node AgentingBorder;
    public Node AgentingWorldWar;
    public Node AgentingFinish;

    private Beat beat;
    private bool showsTeam;
    private bool isMiniWorldWar;
    private bool isDispatched;

    public int TeamIndex { get; private set; }

    /// <param name="miniWorldWar">Whether the player is choosing teams for a mini war, which is a siege without other players.</param>
    /// <param name="dispatched">Whether the player has already chosen this team for the mini war. Only used if <paramref name="miniWorldWar"/> is
    /// true.</param>
    public void InitData(int teamIndex, bool miniWorldWar = false, bool dispatched = true)
    {
        TeamIndex = teamIndex;
        isMiniWorldWar = miniWorldWar;
        isDispatched = dispatched;
        var isOpen = Util.IsTeamPositionUnlock(teamIndex);
        var isEmpty = Util.IsTeamPositionEmpty(teamIndex);
        TeamID.Text = $"{teamIndex + 1}";
        Lock.Active = UnLockTask.Active = !isOpen;
        EmptyTip.Active = isOpen && isEmpty;
        TeamNode.Active = showsTeam = isOpen && !isEmpty;
        if (!isOpen)
            ShowConditions();
        else if (!isEmpty)
            ShowTeam(Player.TeamSetting[teamIndex]!);
    }

    public void SetHighLight(bool isOn) => Select.Active = isOn;

    /// <summary>Updates everything that changes while a team is on the move.</summary>
    public void UpdateInfo()
    {
        beat.Restart();
        if (isMiniWorldWar && isDispatched)
        {
            Status.Text = $"{Util.GetTeamPosition(TeamIndex)} · {Util._T("LOC_UI_TEAM_INFO_STATUS_MINI_WORLD_WAR")}";
            StatusMark.SetSprite("Rest");
        }
        else
        {
            Status.Text = TeamLook.Whereabouts(TeamIndex);
            StatusMark.SetSprite(Util.GetTeamStatusSprite(TeamIndex));
            TeamAgentSetSp();
        }

        BackBtn.Get<Button>()!.LooksDisabled = !Util.MayRecall(TeamIndex);
        if (Player.GetTeamInfoById(TeamIndex) is not { } team)
            return;
        SoldierPro.Node.Active = Soldiers.Node.Active = !isMiniWorldWar;
        SoldierMaxNum.Node.Active = isMiniWorldWar;
        SoldierMaxNum.Text = $"{team.GetTotalSoldier()}";
        TeamLook.ShowSoldiers(team.GetCurrentSoldier(), team.GetTotalSoldier(), Soldiers, SoldierPro);
        RecoverBtn?.Get<Button>()?.LooksDisabled = !Util.CanTeamRecover(TeamIndex);
        SoldierLabel.Text = Util._T(isMiniWorldWar ? "LOC_UI_FONT_SANS_GENERALS_SOLIDER_NUMBER" : "LOC_UI_FONT_SANS_GENERALS_SOLIDERS");
        Power.Text = $"{team.GetTeamPower(FateTeamType.TEAM, TeamIndex, isEnemy: false)}";
        ShowMarch();
    }

    /// <summary>
    /// Shows which job an adviser is doing with the team, such as gathering resources, or that this job is finished. Returns false if no adviser has
    /// a job for the team.
    /// </summary>
    public bool TeamAgentSetSp()
    {
        var job = Util.JobOf(TeamIndex)?.Type;
        Agenting.Active = job != null;
        if (job == null)
            return false;
        var isFinished = false;
        Util.GetTeamStatus(TeamIndex, () => isFinished = true);
        AgentingFinish.Active = isFinished;
        AgentingGather.Active = !isFinished && job == WorkAgentType.Gather;
        AgentingBorder.Active = !isFinished && job == WorkAgentType.AgBorder;
        AgentingWorldWar.Active = !isFinished && job == WorkAgentType.WorldWar;
        return true;
    }

    protected override void OnUpdate()
    {
        if (showsTeam && beat.IsDue())
            UpdateInfo();
    }

    private void ShowConditions()
    {
        UnLockTasks[0].Text = UnLockTasks[1].Text = "";
        if (TeamUnlockTable.Instance.findByPosition(TeamIndex) is not { } needed || TitleRankTable.Instance.findByLevel(needed.Rank) is not { } rank)
            return;
        UnLockTasks[0].Text = Marked("LOC_UI_TEAMINFOTEAM_LORD_UPDATE_LEVEL", needed.Level, Player.PlayerLevel >= needed.Level);
        UnLockTasks[1].Text = Marked("LOC_UI_TEAMINFOTEAM_LORD_UPDATE_TITLE_RANK", Util._T(rank.RankName), Player.RankId >= needed.Rank);

        static string Marked(string key, object value, bool isMet) => Verdict.Mark(isMet) + Util.Fill(key, value);
    }

    private void ShowTeam(LocalTeamInfo team)
    {
        var isMovable = Util.CanTeamMove(TeamIndex);
        var hasJob = TeamAgentSetSp();
        TeamHeros.ShowHeroes(team);
        TypeIcon.SpriteName = TeamLook.TypeIcon(team.TeamSoldierType);
        Mask.Active = !isMovable || hasJob;
        OutTip.Active = !isMovable && !hasJob;
        BackBtn.Active = !isMovable;
        LocateBtn?.Active = !isMovable;
        FormationBtn?.Active = isMovable;
        RecoverBtn?.Active = isMovable && !isMiniWorldWar;
        UpdateInfo();
    }

    private void ShowMarch()
    {
        var march = Player.getTeamMoveData(TeamIndex);
        MoveTip.Active = march is { CurrentCityId: < 1, IsMove: true, PathData.Path: not null };
        if (!MoveTip.Active)
            return;
        Util.GetTeamArriveTime(TeamIndex, march!.MoveTime, out var seconds, out _);
        MoveLabel.Text = TeamLook.Clock(seconds);
    }
}
