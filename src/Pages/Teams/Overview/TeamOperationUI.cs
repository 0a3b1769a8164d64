using Hufu.Engine;
using Hufu.Game.Battles;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Shareproto;

namespace Hufu.Pages.Teams;

/// <summary>
/// Buttons for one of the player's teams on the world map, for example to call the team back to the camp. If the team is about to fight bandits,
/// another button lets the player command the battle. The player has a few seconds to press this button. While the page is open, the camera follows
/// the marching team.
/// </summary>
public sealed class TeamOperationUI : PopupPage
{
    private const int BattleWindow = 10;

    public Grid Buttons;
    public Label BattleTime;
    public Node DetailBtn;
    public Node BattleBtn;
    public Node RetreatBtn;
    public Node CloseBtn;
    public Node StopAgentBtn;
    public Node AgentDetailBtn;

    private int team;
    private int secondsLeft;
    private ulong battleId;
    private bool isMarching;
    private WorkAgentType agentType;

    protected override void _init_()
    {
        LeaveBy(CloseBtn);
        Events.Of(DetailBtn).Click.Set(OnClickDetailBtn);
        Events.Of(BattleBtn).Click.Set(() => BattleEntry.FightGuard(team, battleId));
        Events.Of(RetreatBtn).Click.Set(() => Util.CheckTeamIsAgent(team, () => Util.TeamGoToCampCity(team, Leave)));
        Events.Of(StopAgentBtn).Click.Set(OnStopAgent);
        Door.To(AgentDetailBtn, Const.Menu.PAGE_MILITARYGUIDE, () => MenuManager.Instance.showPage(Const.Menu.PAGE_MILITARYGUIDE, agentType));
    }

    protected override void _prepare_() => team = InitialData as int? ?? team;

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnTeamInfoChanged, changed =>
        {
            if (changed == team)
                InitBtnState();
        });
        on.Every(1, CountDown);
        on.AtEnd(() => isMarching = false);
        InitBtnState();
    }

    /// <summary>
    /// Closes the page if the team is already in a city. This happens here because a page can't be closed while it is still opening.
    /// </summary>
    protected override void _showEnd()
    {
        if (Player.getTeamMoveData(team) is { CurrentCityId: > 0 })
            CallLater(0, Leave);
    }

    protected override void OnLateUpdate()
    {
        if (isMarching && TeamActions.PlaceOf(team) is { } place)
            WorldCameraController.Instance?.FocusToPosition(place);
    }

    private void InitBtnState()
    {
        DetailBtn.Active = BattleBtn.Active = RetreatBtn.Active = StopAgentBtn.Active = AgentDetailBtn.Active = false;
        battleId = 0;
        isMarching = false;
        if (Player.GetTeamInfoById(team) == null || Player.getTeamMoveData(team) is not { } march)
            return;
        if (march.CurrentCityId > 0)
        {
            Leave();
            return;
        }

        isMarching = march.IsMove;
        OfferBattle(march);
        Util.GetAllTeamAgent(ChangeUIStatus);
    }

    private void OfferBattle(MoveData march)
    {
        if (march.PathData.Path is not { RunTarget: RunTargetType.RunToResourcesSoldier }
            || Player.GetResourceMonsterData(march.TargetResourceMonsterId) is not { ReachTeam: [var first, ..] } guard || first != team)
        {
            return;
        }

        battleId = guard.ResourceSoldier.Enemybattleid;
        secondsLeft = BattleWindow - guard.BattleTime;
        BattleBtn.Active = true;
        Buttons.Reposition();
        ShowSecondsLeft();
    }

    private void ChangeUIStatus()
    {
        if (IsDestroyed)
            return;
        var hasJob = false;
        Util.IsTeamAgent(team, isOnJob => hasJob = isOnJob, type => agentType = type);
        DetailBtn.Active = true;
        RetreatBtn.Active = !hasJob;
        RetreatBtn.Get<Button>()!.LooksDisabled = !Util.MayRecall(team);
        StopAgentBtn.Active = AgentDetailBtn.Active = hasJob;
        Buttons.Reposition();
    }

    private void CountDown()
    {
        if (battleId == 0)
            return;
        if (--secondsLeft <= 0)
            Leave();
        else
            ShowSecondsLeft();
    }

    private void ShowSecondsLeft() => BattleTime.Text = Util.Fill("LOC_UI_TEAMOPERATIONUI_REMAIN_SECOND", Math.Max(0, secondsLeft));

    private void OnClickDetailBtn()
    {
        MenuManager.Instance.showPage(Const.Menu.PAGE_TEAM, team);
        Leave();
    }

    private void OnStopAgent() => MenuHelper.Confirm(Util._T("LOC_UI_COUNTRYWAR_AGENT_ISDETAIL"), () =>
    {
        Util.QuickFinishAgent(team, agentType, () =>
        {
            MenuManager.Instance.sendEvent(Const.UIEvents.MILITARY_STATUS_AGENT_CHANGE);
            InitBtnState();
        });
    });
}
