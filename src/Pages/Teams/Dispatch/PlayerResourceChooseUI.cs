/*
 * Runs the selection of teams for a march. _prepare_ turns the opener's page name and id into a
 * DispatchTarget, which supplies the check, the send call and the distance, and looks up an
 * optional AgentErrand. RefreshTeamList builds the rows and sets the buttons, and ShowRow binds a
 * row to its team. A click on a row passes through OnClickTeam to Toggle, which changes the
 * selection and refreshes the list. The choose button then sends the selected teams, while the
 * adviser button hands them to the errand.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Teams;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Shareproto;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Teams;

/// <summary>
/// Lets the player select teams and send them to a target. All pages that send teams use it. The teams leave in the order in which they were
/// selected.
/// </summary>
public sealed class PlayerResourceChooseUI : PopupPage
{
    private const double GuideDelay = 0.5;

    public Node CloseButton;
    public Node ColliderButton;
    public UIBetterWrapContent TeamWrapContent;
    public SoldierReserve Reserve;
    public Grid Buttons;
    public Button ChooseButton;
    public Button AgentButton;
    public Node HelpButton;
    public Node ChooseTip;
    public Label ChooseNum;

    /// <summary>Shows the duration of the march. Hidden if the teams don't travel by road.</summary>
    public Node MarchTip;

    public Label MarchTime;

    /// <summary>Shown while no team is selected. Asks the player to select teams, or says that all teams are away.</summary>
    public Label ChooseHint;

    /// <summary>
    /// Zero-based team indexes in the order of selection. SendSelected keeps this order, so it also
    /// decides who goes first when warrants are scarce.
    /// </summary>
    private readonly List<int> selected = [];
    private List<int> rows = [];
    private MenuHelper.PlayerResourceChooseDataWrapper data;
    private DispatchTarget target;
    private AgentErrand? errand;
    private bool hasToldGuide;

    private bool IsForMiniWar => data.PageName == PAGE_MINI_WORLD_WAR_TEAM;

    /// <summary>
    /// Going back first closes the panel for adding soldiers. Only if Close returns false does the
    /// page itself handle the step.
    /// </summary>
    public override bool tryBack() => Reserve.AddSoldierPanel.Close() || base.tryBack();

    protected override void _init_()
    {
        LeaveBy(CloseButton, ColliderButton);
        ChooseButton.Click.Set(OnClickChooseButton);
        AgentButton.Click.Set(OnClickAgentButton);
        Reserve.WayShown = HideWithOpener;
        // The callback reads the field rows at each call, so it sees the list that RefreshTeamList
        // assigned last.
        TeamWrapContent.onUpdateItem = item => ShowRow(item.trans.Get<TeamInfoTeam>()!, rows[item.actualIndex]);
    }

    protected override void _prepare_()
    {
        data = (MenuHelper.PlayerResourceChooseDataWrapper)InitialData!;
        target = DispatchTarget.Of(data.PageName, data.Id);
        errand = AgentErrand.For(data);
        hasToldGuide = false;
        // Start with no selection, so that teams chosen for one target can't be sent to the next.
        selected.Clear();
        // A target without a distance function counts as 0, which hides the march tip below.
        var distance = target.Distance?.Invoke() ?? 0;
        MarchTip.Active = distance > 0;
        MarchTime.Text = Util.Fill("LOC_UI_TEAMS_MARCH_TIME", Util.GetDistanceTime(distance));
        HelpButton.Active = IsForMiniWar;
        AgentButton.Node.Active = errand != null && Door.Exists(errand.Page);
        ChooseButton.Node.Active = data.PageName != PAGE_MILITARYGUIDE;
        Buttons.Reposition();
    }

    protected override void Follow(Following on)
    {
        // Only the first showing resets the scroll position. Later ones, such as a return from
        // another page, keep the player's place in the list.
        var isOpening = true;
        on.Show(() =>
        {
            RefreshTeamList(isResetPosition: isOpening);
            isOpening = false;
        });
    }

    protected override void _showEnd()
    {
        this.ShowGuide(DATA_PLAYER_RESOURCE_CHOOSE_CHOOSE_BUTTON, ChooseButton);
        this.ShowGuide(DATA_PLAYER_RESOURCE_CHOOSE_CLOSE_BUTTON, CloseButton);
        this.TellGuide(EVENT_WORLD_WAR_CLICK_EMPTY_BUTTON);
    }

    protected override void Leave()
    {
        this.TellGuide(EVENT_PLAYER_RESOURCE_CHOOSE_CLICK_CLOSE_BUTTON);
        Hide();
    }

    /// <summary>
    /// Closes the page without telling the guide about a click on the close button, as Leave does.
    /// Used where the page closes for another reason, such as after sending.
    /// </summary>
    private void Hide() => base.Leave();

    private void HideWithOpener()
    {
        Hide();
        MenuManager.Instance.hidePage(data.PageName);
    }

    /// <summary>Lists the teams with heroes, one empty team, and the next locked one.</summary>
    private void RefreshTeamList(bool isResetPosition)
    {
        rows = Util.GetTeamNotEmptyIndex(needEmpty: true);
        // Indexes start at 0, so the number of unlocked teams is also the index of the first
        // locked one. With 3 unlocked teams (0 to 2), row 3 is added as locked. If all are
        // unlocked, no row is added.
        if (Util.GetTeamUnlockNum() is < PlayerData.TeamNumber and var locked)
            rows.Add(locked);
        // A team may have lost its heroes since it was selected. Drop it before the count and the
        // buttons are updated from the selection.
        selected.RemoveAll(Util.IsTeamPositionEmpty);
        TeamWrapContent.Show(rows.Count, isResetPosition);
        ChooseButton.LooksDisabled = selected.Count == 0;
        AgentButton.LooksDisabled = selected.Count == 0 || !Player.IsHaveAgent || !AgentErrand.HasCandidate;
        ChooseTip.Active = selected.Count > 0;
        ChooseHint.Node.Active = selected.Count == 0;
        ChooseHint.Text = Util._T(AreAllAway() ? "LOC_UI_TEAMS_ALL_AWAY" : "LOC_UI_TEAMS_CHOOSE_HINT");
        ChooseNum.Text = Util.Fill("LOC_UI_TEAM_CHOOSE_TIP_1", selected.Count);
        // Once the beginner's guide is complete, this runs only at the first refresh after
        // _prepare_. Until then it runs at every refresh.
        if (!hasToldGuide || !TutorialSystem.Instance.IsCompleteNewGuide())
            CallLater(GuideDelay, ShowGuideFirstRow);
        hasToldGuide = true;
    }

    /// <summary>
    /// TrueForAll returns true for an empty list, so the count check keeps a player without any
    /// teams from reading that all are away.
    /// </summary>
    private bool AreAllAway() => Util.GetTeamNotEmptyIndex(needEmpty: false) is { Count: > 0 } teams && teams.TrueForAll(IsBusy);

    /// <summary>
    /// Teams in SelectIds count as busy even if CanTeamMove still allows them to move.
    /// </summary>
    private bool IsBusy(int team) => !Util.CanTeamMove(team) || data.SelectIds.Contains(team);

    /// <summary>Whether the team has finished a task of an adviser, and the player hasn't read the report about it yet.</summary>
    private static bool IsBackFromJob(int team)
    {
        // The flag is set only if GetTeamStatus calls the callback, and it must do so before it
        // returns.
        var isBack = false;
        Util.GetTeamStatus(team, () => isBack = true);
        return isBack;
    }

    private static bool IsTooGreat(int team) => TeamActions.LeadershipOf(TeamActions.HeroesOf(team)) > TeamActions.LeadershipLimit;

    private void ShowGuideFirstRow()
    {
        // The page may have been closed during the delay.
        if (!IsShowed)
            return;
        this.ShowGuide(DATA_PLAYER_RESOURCE_CHOOSE_TEAM_BUTTON, TeamWrapContent.Items[0].trans);
        this.TellGuide(EVENT_PLAYER_RESOURCE_CHOOSE_TEAM_ZERO);
    }

    private void ShowRow(TeamInfoTeam row, int team)
    {
        var isDispatched = data.SelectIds.Contains(team);
        row.InitData(team, IsForMiniWar, isDispatched);
        row.SetHighLight(selected.Contains(team));
        // In a mini war, a team that is already dispatched can't be edited, refilled, located or
        // called back from its row.
        if (IsForMiniWar && isDispatched)
        {
            row.BackBtn.Active = row.RecoverBtn!.Active = row.LocateBtn!.Active = row.FormationBtn!.Active = false;
            row.OutTip.Active = row.Mask.Active = true;
        }

        Events.Of(row).Click.Set(() => OnClickTeam(team));
        Events.Of(row.FormationBtn!).Click.Set(() => TeamActions.Edit(team));
        Events.Of(row.RecoverBtn!).Click.Set(() => TeamActions.Refill(this, team));
        Events.Of(row.LocateBtn!).Click.Set(() => OnClickLocateBtn(team));
        Events.Of(row.TypeIcon).Click.Set(() => TeamActions.ChooseSoldierType(team, isTaken: isDispatched));
        Events.Of(row.BackBtn).Click.Set(() => TeamActions.Recall(team, () =>
        {
            row.UpdateInfo();
            target.AskForTroops?.Invoke();
        }));
    }

    /// <summary>
    /// The first matching case wins, so the order matters. A finished adviser task comes before
    /// everything else, so its team can't be selected yet. The check for a locked team must precede
    /// the one for an empty team, which would open the editor.
    /// </summary>
    private void OnClickTeam(int team)
    {
        if (IsBackFromJob(team))
            Util.IsTeamAgent(team, null, ShowAdvisers);
        else if (!Util.IsTeamPositionUnlock(team))
            Tip.Say("LOC_UI_TEAM_CHOOSE_TIP_4");
        else if (Util.IsTeamPositionEmpty(team))
            TeamActions.Edit(team);
        else if (IsBusy(team))
            Tip.Say("LOC_UI_TEAM_CHOOSE_TIP_5");
        else if (IsTooGreat(team))
            Tip.Say("LOC_UI_FORMATION_SETTING_OVERLIMITNUM");
        else
            Toggle(team);
    }

    /// <summary>
    /// Shows the page of advisers. If the player came from that page, it is still open behind the current page. In this case, only the current page
    /// is closed.
    /// </summary>
    private void ShowAdvisers(WorkAgentType work)
    {
        if (data.PageName == PAGE_MILITARYGUIDE)
            Hide();
        else
            MenuManager.Instance.showPage(PAGE_MILITARYGUIDE, work);
    }

    private void Toggle(int team)
    {
        this.TellGuide(EVENT_PLAYER_RESOURCE_CHOOSE_CLICK_TEAM_BUTTON);
        // Remove returns false if the team wasn't selected, and then it is added at the end.
        // Clicking team 2 twice in the order 2, 0, 1 gives 0, 1, 2, so it now leaves last.
        if (!selected.Remove(team))
            selected.Add(team);
        RefreshTeamList(isResetPosition: false);
    }

    private bool CheckState() => !Tip.Refuses(target.WhyNot());

    private void OnClickChooseButton()
    {
        // If the guide takes over the click, the target isn't checked and nothing is sent. The
        // page closes in both cases.
        if (this.GuideTakesOver(EVENT_PLAYER_RESOURCE_CHOOSE_CLICK_CHOOSE_BUTTON) || !CheckState())
        {
            Hide();
            return;
        }

        var (sent, refusals) = SendSelected();
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_PLAYER_DISPATCH_TEAM, new Const.PlayerDispatchTeamIndex(sent));
        if (sent.Count > 0)
        {
            // Record the sent teams as dispatched, which IsBusy reads. Except prevents double
            // entries.
            data.SelectIds.AddRange([.. sent.Except(data.SelectIds)]);
            // The sent teams come before the refusals, with numbers that start at 1: indexes 0 and
            // 2 appear as "1，3". If no team was sent, the page stays open and only the refusals
            // are shown.
            refusals.Insert(0, Util.Fill("LOC_UI_TEAM_CHOOSE_TIP_3", string.Join('，', sent.Select(static team => team + 1))));
            Hide();
        }

        // Show the messages about all teams in a single notice. A second notice would replace the first before the player can read it.
        if (refusals.Count > 0)
            MenuHelper.ShowChatTooFastIndicator(string.Join(" · ", refusals));
    }

    private (List<int> Sent, List<string> Refusals) SendSelected()
    {
        var sent = new List<int>();
        var refusals = new List<string>();
        // Only an attack on a resource guard is limited by warrants, and a missing item counts as
        // 0. With 2 warrants and 3 teams that have soldiers, the first two leave and the third is
        // refused. A team without soldiers is refused earlier and uses up no warrant.
        var most = data.PageName == PAGE_RESOURCE_MONSTERINFO ? Player.GetPropByid(DispatchTarget.Warrant)?.Number ?? 0 : int.MaxValue;
        // Loop over a copy, because a change to the selection during the loop would make the
        // enumeration throw.
        foreach (var team in selected.ToList())
        {
            if (Player.TeamSetting[team]!.GetCurrentSoldier() < 1 && !IsForMiniWar)
            {
                refusals.Add(Util.Fill("LOC_UI_TEAM_CHOOSE_TIP", team + 1));
            }
            else if (sent.Count >= most)
            {
                refusals.Add(Util.Fill("LOC_UI_TEAM_CHOOSE_TIP_2", team + 1));
            }
            else
            {
                target.Send(team);
                sent.Add(team);
            }
        }

        return (sent, refusals);
    }

    private void OnClickAgentButton()
    {
        // The adviser is checked before the target, so at most one of the two checks reports a
        // problem. The errand gets its own copy of the selection.
        if (selected.Count > 0 && AgentErrand.CheckAdviser() && CheckState())
            errand?.Open([.. selected]);
    }

    private void OnClickLocateBtn(int team)
    {
        if (TeamActions.PlaceOf(team) is not { } place)
        {
            Tip.Say("LOC_UI_TEAM_LOCATE_TIP", team + 1);
            return;
        }

        HideWithOpener();
        // IsAway is read when the callback runs, so the page that opens fits the team's state at
        // that moment.
        Util.MoveToTargetPosition(place, () =>
            MenuManager.Instance.showPage(TeamActions.IsAway(team) ? PAGE_TEAM_OPERATION : PAGE_TEAM, team));
    }
}
