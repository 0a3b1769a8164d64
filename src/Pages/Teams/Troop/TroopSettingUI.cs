/*
 * Runs the page on which a team is edited. _prepare_ chooses the LineUps for the requested kind
 * and records its state, and Follow has ShowMembers draw it. Clicks on hero cards and on places
 * first pass the refusal checks, then change the LineUps through Put and call ShowMembers again,
 * which rebuilds the labels, the fates and the hero list from the current row. The field row is
 * the team being edited and shownRow the one last drawn; when they differ, the hero list starts
 * afresh.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Teams;

/// <summary>
/// Lets the player choose up to five heroes for a team or formation. If <see cref="TroopShowData.AutoSave"/> is set, this page sends the changes to
/// the server when it closes. Otherwise, the page that opened this page must send them.
/// </summary>
public sealed class TroopSettingUI : PopupPage
{
    private const float FateButtonGap = 10;

    public Node Bg;
    public Node CloseBtn;
    public Label TitleName;
    public Label Purpose;
    public Sprite PurposeIcon;
    public Label TeamName;
    public Node LeftSwhBtn;
    public Node RightSwhBtn;
    public TroopMemberEntry[] Members;
    public Label CostLabel;
    public Label PowerLabel;
    public Label SoldierLabel;
    public Grid FateRoot;
    public Label FateLabel;
    public Label NextFate;
    public Node FateBtn;
    public TroopHeroList Heroes;
    public FateTip FateTip;

    private readonly List<Label> fateLabels = [];
    private TroopShowData data = new(TroopPageType.TEAM, 0, AutoSave: false);
    private LineUps lineUps;
    /// <summary>
    /// Replaced by each ShowMembers call, so it describes the row as last drawn.
    /// </summary>
    private RowFates fates;
    private int row;
    private int? shownRow;

    protected override void _init_()
    {
        LeaveBy(Bg, CloseBtn);
        Events.Of(LeftSwhBtn).Click.Set(() => ShowRow(row - 1));
        Events.Of(RightSwhBtn).Click.Set(() => ShowRow(row + 1));
        Door.To(FateBtn, Const.Menu.PAGE_FATE_DETAIL_UI, () => TeamActions.ShowFates(lineUps.GetHeros(row), lineUps.Kind, row));
        Heroes.OnClickHero = OnClickCard;
        foreach (var (place, member) in Members.Index())
        {
            member.Node.Name = $"{place}";
            Events.Of(member).Click.Set(() => OnClickMember(place));
        }
    }

    protected override void _prepare_()
    {
        // Without new TroopShowData, the page reuses the previous kind and AutoSave value and
        // returns to the row that was edited last. Sex and Force are not carried over.
        data = InitialData as TroopShowData ?? new TroopShowData(data.Type, row, data.AutoSave);
        row = data.TeamIndex;
        lineUps = LineUps.Of(data.Type);
        // Must run before the first edit, because Submit finds changed rows by comparing them with
        // this record.
        lineUps.Remember();
        TitleName.Text = Util._T(lineUps.TitleKey);
        Purpose.Text = Util._T(lineUps.PurposeKey);
        PurposeIcon.SpriteName = lineUps.PurposeIcon;
        Heroes.ResetSwitches();
    }

    protected override void Follow(Following on)
    {
        // Null differs from every row index, so the next ShowMembers treats the row as new and
        // resets the hero list.
        shownRow = null;
        on.Hear(Const.UIEvents.EVENT_TROOP_SETATING_UPDATE_UI, ShowMembers);
        on.Show(ShowMembers);
    }

    protected override void _showEnd() => this.ShowGuide(DATA_TROOP_SETTING_UI_CLOSE_BUTTON, CloseBtn);

    protected override void _submit_()
    {
        if (data.AutoSave)
            lineUps.Submit(row);
    }

    protected override void Leave()
    {
        this.TellGuide(EVENT_TROOP_SETTING_CLICK_CLOSE_BUTTON);
        base.Leave();
    }

    /// <summary>
    /// Doesn't check the range itself. It relies on ShowMembers hiding the arrow that would lead
    /// past either end.
    /// </summary>
    private void ShowRow(int next)
    {
        row = next;
        ShowMembers();
    }

    private void ShowMembers()
    {
        // Has to be worked out before shownRow is overwritten. After a mere change of members it
        // is false, so the hero list keeps its order and scroll position.
        var isNewRow = row != shownRow;
        shownRow = row;
        if (isNewRow)
            FateTip.Stop();
        LeftSwhBtn.Active = row > 0 && lineUps.RowsToStepThrough > 0;
        // With 3 rows to step through, this arrow is visible for rows 0 and 1 and hidden for row
        // 2.
        RightSwhBtn.Active = row < lineUps.RowsToStepThrough - 1;
        TeamName.Text = lineUps.NameOf(row);
        var heroes = lineUps.GetHeros(row);
        for (var place = 0; place < Members.Length; place++)
            Members[place].InitData(lineUps.At(row, place), place, lineUps.Kind, row);
        CostLabel.Text = $"{TeamActions.LeadershipOf(heroes)}/{TeamActions.LeadershipLimit}";
        PowerLabel.Text = $"{lineUps.GetCurrentPower(row)}";
        SoldierLabel.Text = $"{heroes.ShownSoldiers(lineUps.PowerKind, row)}";
        // Built before the two calls below, which read it for the fate labels and the hints on the
        // cards.
        fates = new RowFates(heroes, lineUps.FateKind, row);
        RefreshActationFateInfo();
        Heroes.Show(lineUps, row, fates, fromStart: isNewRow);
    }

    private void RefreshActationFateInfo()
    {
        // If no fate is active, one grey placeholder takes their place, so the list has at least
        // one entry.
        var names = fates.Active.Select(static fate => Util._T(fate.Name))
            .DefaultIfEmpty($"[ACACAC]{Util._T("LOC_UI_FONT_FATE_NO_ACTION_TIP")}[-]").ToList();
        fateLabels.ShowCopies(names, FateLabel, FateRoot, static (label, name) => label.Text = name);
        NextFate.Text = fates.Active.Count == 0 ? fates.NextStep : "";
        // Puts the button behind the last label. With the root at X 20, cells 100 wide and two
        // names, X becomes 20 + 200 + 10 = 230.
        FateBtn.LocalPosition = FateBtn.LocalPosition with { X = FateRoot.Node.LocalPosition.X + FateRoot.CellWidth * names.Count + FateButtonGap };
    }

    /// <summary>
    /// Refuses heroes who already stand in a row or whose twin does. A free hero yields null and
    /// goes on to OnClickHero for the remaining checks.
    /// </summary>
    private void OnClickCard(LocalHeroData hero)
    {
        var refusal = lineUps.GetTeamHeroState(hero, row) switch
        {
            HeroStanding.InOtherRow => "LOC_UI_TEAM_REPLACE_TIP_1",
            HeroStanding.TwinInRow => "LOC_UI_TEAM_SETTING_SAME_HERO",
            HeroStanding.InRow => "LOC_ERROR_CODE_HERO_IS_IN_TEAM",
            _ => null,
        };
        if (!Tip.Refuses(refusal))
            OnClickHero(hero);
    }

    private void OnClickHero(LocalHeroData hero)
    {
        this.TellGuide(EVENT_TROOP_SETTING_CLICK_HERO_BUTTON);
        // The chain stops at the first refusal. Removing the hero from another team comes last
        // because it changes data: any earlier, a refused hero could already have lost their old
        // place.
        if (Tip.Refuses(lineUps.WhyNoneMayJoin(row) ?? WhyNot(hero) ?? (lineUps.RemoveHeroFromOtherTeam(hero) ? null : "LOC_UI_TEAM_REPLACE_TIP")))
            return;
        // Kept now because ShowMembers replaces fates; the difference between both lists gives the
        // newly activated ones to announce.
        var known = fates.Active;
        // The index can't be -1 here, since WhyNot has already refused a full team.
        lineUps.Put(row, lineUps.GetTeamEmptyIndex(row), hero);
        ShowMembers();
        FateTip.Announce([.. fates.Active.Except(known)], hero.GetCurrentPower(), lineUps.GetCurrentPower(row));
    }

    private string? WhyNot(LocalHeroData hero)
    {
        if (lineUps.GetTeamEmptyIndex(row) < 0)
            return "LOC_UI_TEAM_FULL_TIP";
        // Counts the hero as if they had joined. A total equal to the limit is still allowed.
        if (TeamActions.LeadershipOf([.. lineUps.GetHeros(row), hero]) > TeamActions.LeadershipLimit)
            return "LOC_UI_FORMATION_SETTING_OVERLIMITNUM";
        if (data.Sex != SexType.INVALID && hero.Sex != data.Sex)
            return "LOC_UI_LIMIT_EVENT_SEX_UN_FULL";
        // A null or empty list sets no limit.
        if (data.Force is { Count: > 0 } forces && !forces.Contains(hero.CardForce))
            return "LOC_UI_LIMIT_EVENT_FORCE_UN_FULL";
        return null;
    }

    private void OnClickMember(int place)
    {
        // The refusal is tested first, so even a click on an empty place can show its tip.
        if (Tip.Refuses(lineUps.WhyNoneMayLeave(row)) || lineUps.At(row, place) == null)
            return;
        lineUps.Put(row, place, null);
        ShowMembers();
    }
}
