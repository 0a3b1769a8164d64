/*
 * Shows a hero's fates around the painting and judges them against one of the hero's teams.
 * Introduce sets the hero and the fates, InitHeroTab rebuilds the team tabs, and Judge stores the
 * chosen team and redraws plaques, details and members. Each step ends by calling the next, so a
 * change enters at the earliest step it affects: a new hero at Introduce, a changed set of teams
 * at InitHeroTab, a tapped tab at Judge.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Skills;

/// <summary>Shows a hero's fates. Each fate is a bonus for being in the same team as certain other heroes.</summary>
public sealed class HeroFateUI : PopupPage
{
    /// <summary>Fates of this type are listed first.</summary>
    private const int GreatFate = 1;

    /// <summary>Message boxes are on this layer or on higher ones. This page must stay below them.</summary>
    private const int NoticeLayer = 8;

    public Node CloseButton;
    public HeroPainting HeroPaint;
    public Label HeroName;
    public UIButtonName TeamTab;
    public Grid TeamInGrid;
    public FatePlaque[] FateLists;
    public Label TopTitleName;
    public Label FateDesc;
    public Label FateResultState;
    public HeroInfoFateTemplete FateHeroClone;
    public Grid FateHeroCombinGrid;
    public Label EffectLabel;
    public Grid FateEffectGrid;
    public Node TeamInObj;
    public Label CurTeamInLabel;
    public PropItemBox[] Members;
    public Node TeamSelected;
    public Button EditBtn;

    /// <summary>Tells the player that the hero isn't in any team. Shown in place of the team's members.</summary>
    public Label NoTeam;

    private readonly List<Label> effectLabels = [];
    /// <summary>
    /// Teams of the current hero in the order of the tabs. Judge uses the position in this list as
    /// the index of the tab.
    /// </summary>
    private List<FateTeam> teams = [];

    /// <summary>Whether the page only presents a new hero. All fates are then shown as active, and taps on the connected heroes do nothing.</summary>
    private bool isSpecially;

    public LocalHeroData Hero { get; private set; } = new();

    public FateTeam Team { get; private set; } = FateTeam.None;

    public List<EffectFateData> Fates { get; private set; } = [];

    public List<UIButtonName> Tabs { get; } = [];

    public List<HeroInfoFateTemplete> Partners { get; } = [];

    private int HeroClass => Hero.BaseHeroData.Class;

    private string NoTeamText => Util.Fill("LOC_UI_FONT_FATE_HERO_NO_SERVING_HERO", HeroTexts.Name(Hero));

    protected override void _init_()
    {
        LeaveBy(CloseButton);
        UIButtonName.LetChoose(FateLists, ShowFate);
        EditBtn.Click.Set(OnEditTeamBtn);
    }

    protected override void _prepare_()
    {
        if (InitialData is not HeroFateInitData data)
            return;
        // Forgets the team from the last opening. SuccessorAmong then finds no team of type None
        // and takes the type of the hero's first team.
        Team = FateTeam.None;
        Introduce(data.heroData, data.isSpecially);

        // Move this page in front of FeastHeroUI, the page from which it was opened. FeastHeroUI is on a higher layer and would otherwise cover this
        // page.
        if (data.isSpecially)
            Depth = MenuManager.Instance.ShowPanels.Where(page => page != this && page.Layer < NoticeLayer).Select(static page => page.MaxDepth + 1).Append(Depth).Max();
    }

    protected override void Follow(Following on) =>
        on.Hear([Player.OnTeamSettingChanged, Player.OnFormationSettingChanged, Player.OnPvpFormationSettingChanged], onTeamChanged);

    /// <summary>Returns the positions of a hero's fates around the painting.</summary>
    /// <param name="count">Number of fates. A single fate stands in the first of the five places.</param>
    private static Vector3[] PlacesOf(int count) => count switch
    {
        2 => [new(8, -42, 0), new(-227, 202, 0)],
        3 => [new(-40, -195, 0), new(-200, 214, 0), new(337, -35, 0)],
        4 => [new(8, 9, 0), new(-227, 202, 0), new(219, 202, 0), new(0, -254, 0)],
        _ => [new(8, -42, 0), new(-227, 202, 0), new(219, 202, 0), new(219, -280, 0), new(-227, -280, 0)],
    };

    /// <summary>
    /// Team is deliberately left alone here, because InitHeroTab uses it to stay with the same team
    /// or type of team when the hero changes.
    /// </summary>
    private void Introduce(LocalHeroData hero, bool isPresented)
    {
        // Must come first: HeroClass and NoTeamText both read Hero.
        Hero = hero;
        isSpecially = isPresented;
        HeroPaint.Show(HeroClass);
        HeroName.Text = HeroTexts.Name(hero);
        NoTeam.Text = NoTeamText;
        // False sorts before true, so great fates lead, and the sort keeps the given order within
        // both groups. Take ensures that each fate has a plaque.
        Fates = [.. EffectData.Instance.GetBaseFateDataByClass([HeroClass]).OrderBy(static fate => fate.Type != GreatFate).Take(FateLists.Length)];
        InitHeroTab();
    }

    private void InitHeroTab()
    {
        teams = FateTeam.Of(Hero);
        // With a single team there is nothing to choose between, so the tabs are hidden.
        TeamInGrid.Node.Active = teams.Count > 1;
        Tabs.ShowCopies(teams, TeamTab, TeamInGrid, (tab, team) =>
        {
            tab.InitName(team.Name);
            Events.Of(tab).Click.Set(() => Judge(team));
        });

        Judge(Team.SuccessorAmong(teams));
    }

    private void onTeamChanged()
    {
        // InitHeroTab replaces the list, so the old one is kept for comparing the counts below.
        var before = teams;
        // Teams are compared by type and index. If they are the same, their members may still have
        // changed, so the fates are judged again without rebuilding the tabs.
        if (FateTeam.Of(Hero).SequenceEqual(before))
            Judge(Team);
        else
            InitHeroTab();
        // Sent only if the hero now belongs to more or fewer teams; a swap of one team for another
        // doesn't count.
        if (teams.Count != before.Count)
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_UPDATE_HERO_LIST_TEAM_STATE);
    }

    /// <summary>
    /// A fate counts only if its Use is 0 and the chosen team completes it.
    /// </summary>
    private bool TakesEffect(EffectFateData fate) => fate.Use == 0 && fate.IsCompleteIn(Team.Kind, Team.Index);

    private void Judge(FateTeam team)
    {
        Team = team;
        // IndexOf gives -1 for FateTeam.None, which matches no tab.
        UIButtonName.MarkChosen(Tabs, teams.IndexOf(team));
        var places = PlacesOf(Fates.Count);
        foreach (var (i, plaque) in FateLists.Index())
        {
            plaque.Node.Active = i < Fates.Count;
            if (i >= Fates.Count)
                continue;
            // PlacesOf returns at most five places, so FateLists must not hold more than five
            // plaques.
            plaque.Node.LocalPosition = places[i];
            plaque.Show(Fates[i], isSpecially || TakesEffect(Fates[i]), team);
        }

        // Each change of team or hero returns the details to the first fate.
        ShowFate(0);
        UpdateTeamInfo();
    }

    private void ShowFate(int index)
    {
        UIButtonName.MarkChosen(FateLists, index);
        // Null if the hero has no fates, since Judge asks for index 0 even then. The title then
        // says so, and the lists of effects and partners are empty.
        var fate = Fates.ElementAtOrDefault(index);
        TopTitleName.Text = Util._T(fate?.Name ?? "LOC_UI_FONT_SANS_NO_FATE_TIP");
        FateDesc.Text = fate == null ? "" : Util._T(fate.Desc);
        FateResultState.Text = fate != null && TakesEffect(fate)
            ? $"{Verdict.Good}{Util._T("LOC_UI_HEROFATEUI_FATE_TAKE_EFFECT")}[-]"
            : $"{Verdict.Bad}{Util._T("LOC_UI_HEROFATEUI_FATE_NOT_TAKE_EFFECT")}[-]";

        var effects = fate?.EffectTexts() ?? [];
        effectLabels.ShowCopies(effects, EffectLabel, FateEffectGrid, static (label, text) => label.Text = text);

        var characters = fate?.PartnersOf(HeroClass) ?? [];
        Partners.ShowCopies(characters, FateHeroClone, FateHeroCombinGrid, (card, character) =>
        {
            card.Show(character, Team.Kind, Team.Index);
            Events.Of(card).Click.Set(() => OnClickLinkHeroBtn(card));
        });
    }

    private void UpdateTeamInfo()
    {
        var heroes = Team.Members;
        TeamInObj.Active = heroes.Count > 0;
        NoTeam.Node.Active = heroes.Count == 0;
        CurTeamInLabel.Text = Team.Name;
        // With three heroes and five boxes, the last two are hidden here and Zip fills the first
        // three. Without a team, all boxes are hidden.
        foreach (var box in Members.Skip(heroes.Count))
            box.Node.Active = false;
        foreach (var (box, member) in Members.Zip(heroes))
        {
            box.Node.Active = true;
            box.InitAward(AwardItemType.HERO, -1, member.BaseHeroData.ID, member.HeroLevel, isOpenGetWay: false);
            // Moves the selection mark to the box of the hero whose fates are on display.
            if (member.BaseHeroData.Class == HeroClass)
                TeamSelected.LocalPosition = box.Node.LocalPosition;
            Events.Of(box).Click.Set(() =>
            {
                // Tapping a teammate switches the page to that hero and ends the presentation
                // mode. Tapping the hero on display does nothing.
                if (member.BaseHeroData.ID != Hero.BaseHeroData.ID)
                    Introduce(member, isPresented: false);
            });
        }
    }

    private void OnClickLinkHeroBtn(HeroInfoFateTemplete card)
    {
        if (isSpecially)
            return;
        // Without a team there is none to edit, so the player gets a message instead.
        if (Team == FateTeam.None)
            MenuHelper.ShowChatTooFastIndicator(NoTeamText);
        else
            card.Seek(_ => OnEditTeamBtn());
    }

    private void OnEditTeamBtn() => MenuHelper.ShowTroopPage(Team.PageType, Team.Index);
}
