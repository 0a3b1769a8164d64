using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Teams;
using Hufu.Game.Ui;
using NetMsg;
using Shareproto;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Teams;

/// <summary>
/// The page with the player's five teams and their reserve of soldiers. If a team's number is passed as the page's data, the page opens with the
/// details of this team.
/// </summary>
public sealed class TeamUI : PopupPage
{
    private const float SlideSeconds = 0.2f;

    private static readonly Vector3 aside = new(-450, 0, 0);

    public Node CloseButton;
    public Node ColliderObject;
    public Node ListPanel;
    public TeamInfoTeam[] Teams;
    public TeamInfoUI InfoPanel;
    public SoldierReserve Reserve;

    /// <summary>If an adviser leads the team in a war between countries, asks the player whether to call the team back.</summary>
    /// <param name="index">Number of the team.</param>
    /// <param name="callBackIsAgent">Receives the player's answer, true for yes.</param>
    /// <param name="callBackNoAgent">Called if the player isn't asked, because no adviser leads the team.</param>
    public void CheckIsAgent(int index, Action<bool> callBackIsAgent, Action? callBackNoAgent) =>
        this.Ask(MessageId.WorkAgentEventOneReq, new WorkAgentEventOneReq { Teamid = (uint)index, Type = WorkAgentType.WorldWar }, (WorkAgentEvent job) =>
        {
            if (job.Worldwar != null)
                MenuHelper.ShowMessageBoxConfirmPage(Util._T("LOC_UI_COUNTRYWAR_AGENT_ISDETAIL"), callBackIsAgent);
            else
                callBackNoAgent?.Invoke();
        });

    public override bool tryBack() => Reserve.AddSoldierPanel.Close() || base.tryBack();

    protected override void _init_()
    {
        LeaveBy(CloseButton, ColliderObject);
        Reserve.WayShown = InfoPanel.LeavePage = Hide;
        InfoPanel.onHideInfoPanel = HideDetailPanel;
        foreach (var row in Teams)
        {
            Events.Of(row).Click.Set(() => OnClickDetailBtn(row.TeamIndex));
            Events.Of(row.FormationBtn!).Click.Set(() => OnClickTeam(row.TeamIndex));
            Events.Of(row.RecoverBtn!).Click.Set(() => TeamActions.Refill(this, row.TeamIndex));
            Events.Of(row.BackBtn).Click.Set(() => TeamActions.Recall(row.TeamIndex, row.UpdateInfo));
        }
    }

    protected override void _prepare_()
    {
        ListPanel.Get<PositionTween>()?.Enabled = false;
        ListPanel.LocalPosition = Vector3.Zero;
        InfoPanel.Node.Active = false;
        Mark(-1);
        if (InitialData is int team && team >= 0 && team < Teams.Length)
            OnClickDetailBtn(team);
    }

    protected override void Follow(Following on)
    {
        on.Show(RefreshTeamList);
        on.Hear(Const.UIEvents.EVENT_TROOP_SETATING_UPDATE_UI, InfoPanel.SaveFateChanges);
    }

    protected override void _showEnd()
    {
        this.ShowGuide(DATA_TEAM_UI_CLOSE_BUTTON, CloseButton);
        ShowWayToHeroes();
        Timer.once(SlideSeconds, () => this.TellGuide(EVENT_MAIN_CLICK_TEAM_CALL_BACK_BUTTON));
    }

    protected override void _submit_() => this.HideFromGuide();

    protected override void Leave()
    {
        Hide();
        this.TellGuide(EVENT_TEAM_CLICK_CLOSE_BUTTON);
    }

    private void Hide()
    {
        base.Leave();
        MenuManager.Instance.sendEvent(Const.UIEvents.TEAM_CHANGE_EVENT);
    }

    private void RefreshTeamList()
    {
        for (var team = 0; team < Teams.Length; team++)
            Teams[team].InitData(team);
        if (PageStatus == Status.SHOW)
            ShowWayToHeroes();
    }

    /// <summary>
    /// Tells the tutorial which part of the page the player must tap to edit the first team. If the team is empty, this part is the team's whole
    /// entry in the list. Otherwise, it is the team's formation button.
    /// </summary>
    private void ShowWayToHeroes() => this.ShowGuide(DATA_TEAM_UI_TEAM_ZERO_BUTTON, Util.IsTeamPositionEmpty(0) ? Teams[0].Node : Teams[0].FormationBtn);

    private void OnClickTeam(int team)
    {
        this.TellGuide(EVENT_TEAM_CLICK_TROOP_PAGE);
        TeamActions.Edit(team);
    }

    private void OnClickDetailBtn(int team)
    {
        if (!Util.IsTeamPositionUnlock(team))
            Tip.Say("LOC_UI_TEAM_CHOOSE_TIP_4");
        else if (Util.IsTeamPositionEmpty(team))
            OnClickTeam(team);
        else if (InfoPanel.Node.Active && InfoPanel.TeamIndex == team)
            HideDetailPanel();
        else
            ShowDetailPanel(team);
    }

    private void ShowDetailPanel(int team)
    {
        Mark(team);
        InfoPanel.InitPanel(team);
        if (InfoPanel.Node.Active)
            return;
        InfoPanel.Node.Active = true;
        MenuHelper.AddTweenPostion(ListPanel, SlideSeconds, ListPanel.LocalPosition, aside);
        MenuHelper.AddTweenAlpha(InfoPanel.Node, SlideSeconds, 0, 1, delay: SlideSeconds);
    }

    private void HideDetailPanel()
    {
        Mark(-1);
        InfoPanel.Node.Active = false;
        MenuHelper.AddTweenPostion(ListPanel, SlideSeconds, ListPanel.LocalPosition, Vector3.Zero);
    }

    private void Mark(int chosen)
    {
        for (var team = 0; team < Teams.Length; team++)
            Teams[team].SetHighLight(team == chosen);
    }
}
