using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Main;

/// <summary>
/// A row for one troop. Shows the troop's leader, task, position and remaining time or, if the troop is still locked, the condition for unlocking it.
/// </summary>
public sealed class MainTeamTemplete : Component
{
    private const int GuardSeconds = 10;

    /// <summary>
    /// Interval in seconds at which the row of a gathering troop switches between the remaining time and the amount that the troop carries.
    /// </summary>
    private const int TextSeconds = 5;

    private const double SecondsBetweenRequests = 2;

    public Node TeamNode;
    public Node EmptyTip;
    public Node UnLockTask;
    public Label UnlockDesc;
    public Image LeaderIcon;
    public Sprite LeaderFrame;
    public Sprite TypeIcon;
    public Label LeaderLevel;
    public Sprite StatusIcon;
    public Label Status;

    /// <summary>The text "Errand done". It replaces the status when an adviser has finished a task with this troop.</summary>
    public Node AgentFinish;

    public Label Position;
    public Label ProDesc;
    public ProgressBar SoldierPro;
    public Node WarMark;
    public Sprite WarProgress;
    public Label WarDesc;

    private double nextTick = double.PositiveInfinity;
    private double nextRequest;
    private int ticks;

    public int TeamIndex { get; private set; }

    private MoveData? March => Player.getTeamMoveData(TeamIndex);

    public void InitData(int teamIndex)
    {
        TeamIndex = teamIndex;
        var isOpen = Util.IsTeamPositionUnlock(teamIndex);
        var isEmpty = Util.IsTeamPositionEmpty(teamIndex);
        UnLockTask.Active = !isOpen;
        EmptyTip.Active = isOpen && isEmpty;
        TeamNode.Active = isOpen && !isEmpty;
        nextTick = double.PositiveInfinity;
        if (!isOpen)
            ShowConditions();
        else if (!isEmpty)
            ShowTeam(Player.TeamSetting[teamIndex]!);
    }

    protected override void OnWake()
    {
        Events.Of(Node).Click.Set(Locate);
        Events.Of(LeaderIcon).Click.Set(Edit);
        Events.Of(WarMark).Click.Set(onClickTeamWar);
    }

    /// <summary>Updates the row once a second.</summary>
    protected override void OnUpdate()
    {
        if (Time.RealNow < nextTick)
            return;
        nextTick = Math.Max(nextTick + 1, Time.RealNow);
        ticks++;
        UpdateInfo();
    }

    private static string Clock(int seconds) => Util.ConvertSecondToCdTime(seconds, showHour: true, showSecond: true);

    private void ShowConditions()
    {
        if (TeamUnlockTable.Instance.findByPosition(TeamIndex) is not { } needed || TitleRankTable.Instance.findByLevel(needed.Rank) is not { } rank)
            return;
        UnlockDesc.Text = Marked("LOC_UI_MAINTEAMTEMPLETE_LEVEL_UPDATE", needed.Level, Player.PlayerLevel >= needed.Level)
            + Marked("LOC_UI_MAINTEAMTEMPLETE_RAMK_UPDATE", Util._T(rank.RankName), Player.RankId >= needed.Rank);

        static string Marked(string key, object value, bool isMet) => $"{(isMet ? Verdict.Good : "[ACACAC]")}{Util.Fill(key, value)}[-]";
    }

    private void ShowTeam(LocalTeamInfo team)
    {
        var leader = team.Leader!;
        TypeIcon.SpriteName = Const.GetHeroTypeIconByClass(leader.BaseHeroData.Class);
        LeaderFrame.SpriteName = Const.GetHeroFrameByClass(leader.BaseHeroData.Class);
        LeaderLevel.Text = Util.GetNumber(leader.HeroLevel);
        ResourceManager.getHeroIconById(leader.BaseHeroData.ID, icon => LeaderIcon.Alive()?.Texture = icon);
        UpdateInfo();
        if (March is { IsOut: true })
            nextTick = Time.RealNow + 1;
    }

    private void UpdateInfo()
    {
        AgentFinish.Active = false;
        Status.Text = Util.GetTeamStatus(TeamIndex, () => AgentFinish.Active = true);
        Status.Node.Active = !AgentFinish.Active;
        StatusIcon.SpriteName = Util.GetTeamStatusSprite(TeamIndex);
        Position.Text = Util.GetTeamPosition(TeamIndex);
        ShowProgress();
    }

    private void ShowProgress()
    {
        var guard = March is { IsOut: true, IsArrive: true } march ? FightOf(march) : 0;
        WarMark.Active = guard > 0;
        if (guard > 0)
        {
            WarDesc.Text = Util.GetNumber(guard);
            WarProgress.FillAmount = (float)guard / GuardSeconds;
        }

        if (March is { IsOut: true, IsMove: true, PathData.Path: not null } marching)
            ShowMarch(marching);
        else if (March is not { IsOut: true, IsArrive: true, PathData.Path: { } path } || !ShowGathering(path))
            ShowSoldiers();
    }

    /// <summary>
    /// Returns the remaining seconds of the team's fight against bandits beside a road. Returns 0 if the team isn't fighting such bandits now. If
    /// several teams attack the same bandits, one team fights and the others wait.
    /// </summary>
    private int FightOf(MoveData march) =>
        march.PathData.Path is { RunTarget: RunTargetType.RunToResourcesSoldier }
        && Player.GetResourceMonsterData(march.TargetResourceMonsterId) is { ReachTeam: [var first, ..] } guard
        && first == TeamIndex
            ? GuardSeconds - guard.BattleTime
            : 0;

    private void ShowSoldiers()
    {
        var team = Player.TeamSetting[TeamIndex]!;
        var now = team.GetCurrentSoldier();
        var all = team.GetTotalSoldier();
        ProDesc.Text = $"{Util._T("LOC_UI_FONT_SANS_GENERALS_SOLIDERS")}{now}/{all}";
        SoldierPro.Value = all > 0 ? (float)now / all : 0;
    }

    private void ShowMarch(MoveData march)
    {
        Util.GetTeamArriveTime(TeamIndex, march.MoveTime, out var seconds, out var share);
        ProDesc.Text = Util._T("LOC_UI_MAINTEAMTEMPLETE_REACHED") + Clock(seconds);
        SoldierPro.Value = Math.Clamp(share, 0, 1);
    }

    /// <summary>
    /// Shows the progress of a gathering troop. Returns false if the troop isn't gathering. If the data of the gathering point isn't known, requests
    /// it.
    /// </summary>
    private bool ShowGathering(PathInfo path)
    {
        if (path.RunTarget is not (RunTargetType.RunToResource or RunTargetType.RunToForceResource))
            return false;
        var isOwn = path.RunTarget == RunTargetType.RunToResource;
        if ((isOwn ? AtOwnPoint(path.TargetID) : AtContestedPoint(path.TargetID)) is not { } team)
        {
            if (Time.RealNow < nextRequest)
                return true;
            nextRequest = Time.RealNow + SecondsBetweenRequests;
            if (isOwn)
                NetHelper.reqResourceDetailInfo(path.TargetID);
            else
                NetHelper.reqForceResourceDetailInfo(path.TargetID);
            return true;
        }

        // The server sends 0 soldiers for a troop that is still fighting for the resource point. Such a troop isn't gathering yet.
        if (team.Soldiers == 0)
            return false;

        var (_, most, carried, left) = Util.GetTeamExploitParam(team);
        var isFull = carried >= most;
        carried = Math.Min(carried, most);
        SoldierPro.Value = most > 0 ? (float)carried / most : 0;
        if (ticks % (2 * TextSeconds) < TextSeconds)
            ProDesc.Text = Util._T("LOC_UI_MAINTEAMTEMPLETE_COUNT_DOWN") + (isFull ? "--:--:--" : Clock(left));
        else
            ProDesc.Text = $"{Util._T("LOC_UI_RESOURCE_CARRY_MAX")}{carried}/{most}";
        return true;
    }

    private TeamExploitParamData? AtOwnPoint(ulong id) =>
        Player.GetResourceByUid(id) is { } point && point.DetailInfo?.DetailInfo.FirstOrDefault(IsThis) is { } team ? point.WorkOf(team) : null;

    private TeamExploitParamData? AtContestedPoint(ulong id) =>
        WorldFacts.ForceResource(id) is { } point && point.DetailInfo?.DetailInfo.FirstOrDefault(IsThis) is { } team ? point.WorkOf(team) : null;

    private bool IsThis(ResourceDetailInfo team) => team.TeamPosOrClusterId == (ulong)TeamIndex;

    private void Locate()
    {
        if (UnLockTask.Active)
            return;
        if (EmptyTip.Active)
        {
            Edit();
            return;
        }

        if (March is not { } march || Util.GetPosition(march, TeamIndex) is not { } place)
        {
            Tip.Say("LOC_UI_TEAM_LOCATE_TIP", TeamIndex + 1);
            return;
        }

        Util.MoveToTargetPosition(place, () => MenuManager.Instance.showPage(march.IsOut ? PAGE_TEAM_OPERATION : PAGE_TEAM, TeamIndex));
    }

    private void onClickTeamWar() =>
        BattleEntry.FightGuard(TeamIndex, Player.GetResourceMonsterData(March!.TargetResourceMonsterId)?.ResourceSoldier.Enemybattleid ?? 0);

    private void Edit() => MenuHelper.ShowTroopPage(TroopPageType.TEAM, TeamIndex);
}
