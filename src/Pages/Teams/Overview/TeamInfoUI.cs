/*
 * Keeps only a team's index and reads the team's data afresh whenever it draws. InitPanel chooses
 * the team and draws everything through Refresh, which also runs when team data changes.
 * UpdateInfo redraws just the values that change during a march or refill, once per second. Most
 * buttons hand the index to TeamActions, while closing and leaving go through callbacks that the
 * owner of the panel has to set.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Teams;
using Hufu.Game.Ui;

namespace Hufu.Pages.Teams;

/// <summary>
/// The details of one team, shown beside the list of teams: its heroes, its strength, its fates (bonuses for certain heroes in the same team), and
/// buttons for all actions.
/// </summary>
public sealed class TeamInfoUI : SubPanel
{
    private const int MostFates = 12;

    public TeamHeroEntry[] TeamHeros;
    public Node ChangeTypeBtn;
    public Node DismissBtn;
    public Node RecoverBtn;
    public Node RecoverTip;
    public Node BackBtn;
    public Node CloseBtn;
    public Node CheckBtn;
    public Node FateBtn;
    public Label TeamNameLabel;
    public Label LocationLabel;
    public Label StateLabel;
    public Label AttackLabel;
    public Label SoldierLabel;
    public Label CityLabel;
    public Label HpLabel;
    public Sprite TypeIcon;
    public ProgressBar SoldierPro;
    public Label SoldierProNum;
    public Grid FateGrid;
    public Label FateTemplate;
    public Node NoFates;

    private readonly List<Label> fateLines = [];
    /// <summary>
    /// Line-ups remembered when the page of fates opens. Null means that there is nothing to
    /// submit.
    /// </summary>
    private TeamLineUps? beforeFates;

    public int TeamIndex { get; private set; }

    public Action? onHideInfoPanel { get; set; }

    /// <summary>Closes the page that contains this panel, so that the world is visible.</summary>
    public Action? LeavePage { get; set; }

    /// <summary>
    /// Looked up on each access, so it can become null between two updates; callers check it first.
    /// </summary>
    private LocalTeamInfo? Team => Player.GetTeamInfoById(TeamIndex);

    public void InitPanel(int teamIndex)
    {
        TeamIndex = teamIndex;
        Refresh();
    }

    /// <summary>
    /// Sends changed teams to the server. Call this when the page of fates closes, because the player can change teams there. A fate is a bonus for
    /// having certain heroes in the same team.
    /// </summary>
    public void SaveFateChanges()
    {
        // Does nothing unless ShowFates ran before. Clearing the field keeps a second call from
        // submitting the same line-ups again.
        beforeFates?.Submit(TeamIndex);
        beforeFates = null;
    }

    protected override void OnWake()
    {
        // The handlers read TeamIndex at the moment of the click, so they are set once and still
        // act on the right team after InitPanel has switched to another.
        foreach (var card in TeamHeros)
            Events.Of(card).Click.Set(() => TeamActions.Edit(TeamIndex));
        Events.Of(ChangeTypeBtn).Click.Set(() => TeamActions.ChooseSoldierType(TeamIndex));
        Events.Of(RecoverBtn).Click.Set(() => TeamActions.Refill(this, TeamIndex));
        Events.Of(BackBtn).Click.Set(() => TeamActions.Recall(TeamIndex, UpdateInfo));
        Events.Of(DismissBtn).Click.Set(OnClickDismissBtn);
        Events.Of(CheckBtn).Click.Set(GoToTeamPostion);
        Events.Of(CloseBtn).Click.Set(Close);
        Door.To(FateBtn, Const.Menu.PAGE_FATE_DETAIL_UI, ShowFates);
    }

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnTeamSettingChanged, OnFormationChanged);
        on.Hear(Player.OnTeamInfoChanged, Refresh);
        on.Every(1, UpdateInfo);
    }

    protected override void Refresh()
    {
        // Indexes start at 0, so team 0 is shown as 1.
        TeamNameLabel.Text = Util._T("LOC_UI_FONT_SERIF_MAIN_TROOP") + (TeamIndex + 1);
        if (Team is not { } team)
            return;
        var heroes = TeamActions.HeroesOf(TeamIndex);
        TeamHeros.ShowHeroes(team);
        if (heroes.Count > 0)
            TypeIcon.SpriteName = TeamLook.TypeIcon(team.TeamSoldierType);
        // Either the button or the tip is visible, not both. UpdateInfo decides separately whether
        // the button looks disabled.
        RecoverBtn.Active = Util.CanTeamMove(TeamIndex);
        RecoverTip.Active = !RecoverBtn.Active;
        // Adds both kinds of attack over all heroes: 300 and 200 are shown as 500.
        AttackLabel.Text = $"{Sum(FourPropertiesType.TYPE_ATTACK) + Sum(FourPropertiesType.TYPE_TACTICS_ATTACK)}";
        HpLabel.Text = $"{Sum(FourPropertiesType.TYPE_SOLDIERS)}";
        CityLabel.Text = $"{Sum(FourPropertiesType.TYPE_GONGCHENG)}";
        UpdateInfo();
        UpdateHeroFate(heroes);

        int Sum(FourPropertiesType property) => heroes.Sum(hero => hero.GetCurrentFourPropertiesOfBuff(property, FateTeamType.TEAM, TeamIndex));
    }

    private void ShowFates()
    {
        // The line-ups must be remembered before the page opens, because the player can change
        // teams there.
        beforeFates = new TeamLineUps();
        beforeFates.Remember();
        TeamActions.ShowFates(TeamActions.HeroesOf(TeamIndex), TroopPageType.TEAM, TeamIndex);
    }

    private void Close() => onHideInfoPanel?.Invoke();

    /// <summary>
    /// Ignores other teams. A team without heroes has no details to show, so the panel closes;
    /// otherwise everything is redrawn, whichever place changed.
    /// </summary>
    private void OnFormationChanged(int team, int place, LocalHeroData? hero)
    {
        if (team != TeamIndex)
            return;
        if (Util.IsTeamPositionEmpty(team))
            Close();
        else
            Refresh();
    }

    /// <summary>
    /// Status, location and the recall button need only the index, so they are updated even if the
    /// team's data is missing. The soldier values need that data and otherwise keep their last
    /// state.
    /// </summary>
    private void UpdateInfo()
    {
        StateLabel.Text = Util.GetTeamStatus(TeamIndex, null);
        LocationLabel.Text = Util.GetTeamPosition(TeamIndex);
        BackBtn.Get<Button>()!.LooksDisabled = !Util.MayRecall(TeamIndex);
        if (Team is not { } team)
            return;
        RecoverBtn.Get<Button>()!.LooksDisabled = !Util.CanTeamRecover(TeamIndex);
        TeamLook.ShowSoldiers(team.GetCurrentSoldier(), team.GetTotalSoldier(), SoldierProNum, SoldierPro);
        SoldierLabel.Text = $"{team.GetCurrentSoldier()}";
    }

    private void UpdateHeroFate(List<LocalHeroData> heroes)
    {
        var fates = new RowFates(heroes, FateTeamType.TEAM, TeamIndex);
        // Active fates come first, so the limit cuts inactive ones before them: with 5 active and
        // 10 inactive fates, 5 and 7 are listed.
        var lines = fates.Active.Select(static fate => $"[F7E9BC]{Util._T(fate.Name)}[-]")
            .Concat(fates.Inactive.Select(static fate => $"[8F9490]{Util._T(fate.Name)}[-]")).Take(MostFates).ToList();
        NoFates.Active = lines.Count == 0;
        fateLines.ShowCopies(lines, FateTemplate, FateGrid, static (label, line) => label.Text = line);
    }

    /// <summary>
    /// Dismiss runs only after the agent check has let the call through and the player has
    /// confirmed.
    /// </summary>
    private void OnClickDismissBtn() => Util.CheckTeamIsAgent(TeamIndex, () =>
        MenuHelper.Confirm(Util._T("LOC_UI_TEAM_DISMISS_TIP"), Dismiss));

    private void Dismiss()
    {
        // Checked after the confirmation, so the team's state at that moment counts. A team that
        // is marching or belongs to a legion is refused.
        if (!TeamActions.IsAtHome(TeamIndex))
        {
            MenuHelper.ShowMessageBoxPage(Util._T("LOC_UI_TEAM_INFO_DISMISS_ERROR"));
            return;
        }

        // Empties each place locally before the request, which is given only the team's index. One
        // request then covers the whole team.
        for (var place = 0; place < LocalTeamInfo.TeamMemberNumber; place++)
            Player.ChangeTeamSetting(TeamIndex, place, null);
        NetHelper.reqSetTeam(TeamIndex);
        MenuManager.Instance.sendEvent(Const.UIEvents.TEAM_DISMISS_EVENT);
    }

    private void GoToTeamPostion()
    {
        // Without a known place on the map, the page stays open and a notice names the team by its
        // displayed number.
        if (TeamActions.PlaceOf(TeamIndex) is not { } place)
        {
            Tip.Say("LOC_UI_TEAM_LOCATE_TIP", TeamIndex + 1);
            return;
        }

        LeavePage?.Invoke();
        Util.MoveToTargetPosition(place);
    }
}
