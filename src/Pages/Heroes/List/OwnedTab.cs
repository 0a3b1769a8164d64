/*
 * Turns the player's heroes into the displayed list. RefreshHeroList picks those that match the
 * kind and the filter, sorts them and passes their count to ShowCells; Fill and Tapped then use a
 * cell's index to look up the hero. FindRising collects the ids behind the marks on the cards, so
 * it must run before the cells are filled. Gaining or losing a hero rebuilds the list, while mere
 * updates refill the visible cells. After a rebuild, delayed calls register cards for the
 * tutorial.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.RedPoints;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using static Hufu.Tables.SoldierType;
using static Hufu.Game.Core.Const.TutorialChapter;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Heroes;

/// <summary>
/// The player's heroes, with a tab for each kind of soldiers. The player can choose how they are sorted. A click opens the hero's page.
/// </summary>
public sealed class OwnedTab : FilteredTab
{
    private const float SecondsBeforeStarLesson = 0.3f;
    private const float SecondsBeforeOtherLessons = 0.5f;

    /// <summary>
    /// The position is that of the tab in KindTabs, and null lets all kinds pass. Tab 2, for
    /// example, keeps only cavalry.
    /// </summary>
    private static readonly SoldierType?[] kinds =
        [null, SOLDIER_INFANTRY, SOLDIER_CAVALRY, SOLDIER_ARCHER, SOLDIER_CROSSBOWMAN, SOLDIER_SWORD_SHIELD, SOLDIER_ELEPHANT];

    public UIButtonName[] KindTabs;
    public DropMenu SortMenu;
    public Button SwitchTypeBtn;

    /// <summary>
    /// Ids of the heroes that can gain a star. FindRising fills this set and the next one, and
    /// leaves no id in both.
    /// </summary>
    private readonly HashSet<long> ableToRise = [];
    private readonly HashSet<long> spare = [];
    private List<LocalHeroData> heroes = [];
    private HeroSortType order;
    private HeroInfoType view;
    private int kind;

    /// <summary>The heroes in the list, in the displayed order.</summary>
    public IReadOnlyList<LocalHeroData> Heroes => heroes;

    public void ChangeSortTab(HeroSortType type)
    {
        if (type == order)
            return;
        order = type;
        Rebuild();
    }

    public void ChangeHeroTab(int place)
    {
        if (place == kind)
            return;
        kind = place;
        Rebuild();
    }

    protected override void OnWake()
    {
        base.OnWake();
        UIButtonName.LetChoose(KindTabs, ChangeHeroTab);
        // The menu entries must have the order of HeroSortType: place 2 sorts by Power.
        SortMenu.Chosen = place => ChangeSortTab((HeroSortType)place);
        SwitchTypeBtn.Click.Set(() =>
        {
            // Steps through the views and wraps from Skill back to Formation. The order of the
            // heroes doesn't depend on the view, so refilling the cells is enough.
            ShowView(view == HeroInfoType.Skill ? HeroInfoType.Formation : view + 1);
            RefillCells();
        });
    }

    protected override void Follow(Following on)
    {
        base.Follow(on);
        // Sorts again, since the Formation order depends on teams, but keeps the scroll position.
        on.Hear(Const.UIEvents.EVENT_UPDATE_HERO_LIST_TEAM_STATE, () => RefreshHeroList(fromStart: false));
        on.Hear(Player.OnHeroesChanged, OnHeroesChanged);
        // Items and money can change who is able to gain a star, but not which heroes exist. The
        // empty lists make OnHeroesChanged refill the cells without sorting.
        on.Hear([Player.OnItemsChanged, Player.OnNormalMoneyChanged], () => OnHeroesChanged([], []));
        on.Hear([Player.OnTeamSettingChanged, Player.OnFormationSettingChanged, Player.OnPvpFormationSettingChanged], RefillCells);
    }

    protected override void Refresh()
    {
        // Sets the fields directly, because ChangeHeroTab and ChangeSortTab would return early on
        // equal values or rebuild the list too soon. The view and the rising heroes must be ready
        // before Rebuild fills the cells.
        kind = 0;
        order = HeroSortType.Formation;
        SortMenu.Mark((int)order);
        ShowView(HeroInfoType.Formation);
        FindRising();
        Rebuild();
    }

    protected override void Rebuild() => RefreshHeroList(fromStart: true);

    protected override void Fill(Node cell, int index)
    {
        var card = cell.Get<HeroListHeroEntry>()!;
        var hero = heroes[index];
        card.InitData(hero, isShowGray: true, view, ableToRise.Contains(hero.UID));
        card.SpareMark?.Active = view == HeroInfoType.Formation && spare.Contains(hero.UID);
    }

    protected override void Tapped(Node cell, int index)
    {
        var hero = heroes[index];
        this.TellGuide(EVENT_HERO_LIST_HERO_HERO_BUTTON);
        // Comes before Fill, so that the card is redrawn after the hero has been removed from the
        // new ones.
        UIUpdateTips.Instance.uiTipsHeroList.RemoveNewHero(hero.UID);
        Fill(cell, index);
        MenuHelper.ShowHeroInfoPage(hero, heroes);
    }

    private void Point(string name, Node? card, string happening)
    {
        this.ShowGuide(name, card);
        this.TellGuide(happening);
    }

    private void ShowView(HeroInfoType type)
    {
        view = type;
        SwitchTypeBtn.Text = CardViews.NameOf(type);
    }

    private void RefreshHeroList(bool fromStart)
    {
        UIButtonName.MarkChosen(KindTabs, kind);
        var ofKind = Player.Heroes.Where(hero => kinds[kind] == null || kinds[kind] == hero.BaseHeroData.SoldierType);
        heroes = HeroOrder.Sorted(ofKind.Where(Filter.Passes), order);
        ShowCells(heroes.Count, fromStart);
        // Drops calls still waiting from an earlier rebuild, so the delays count from the latest
        // one.
        CancelLater(PointAtRising);
        CancelLater(PointAtCards);

        // Wait until the cards have stopped moving, so that the tutorial can point at them.
        CallLater(SecondsBeforeStarLesson, PointAtRising);
        CallLater(SecondsBeforeOtherLessons, PointAtCards);
    }

    /// <summary>Updates the list. Sorts it again only if the player has got or lost a hero.</summary>
    private void OnHeroesChanged(List<long> uids, List<DataChangeType> changes)
    {
        FindRising();
        // TrueForAll is true for an empty list. A single change of another type among many updates
        // is enough to rebuild.
        if (changes.TrueForAll(static change => change == DataChangeType.TYPE_UPDATE))
            RefillCells();
        else
            RefreshHeroList(fromStart: false);
    }

    private void FindRising()
    {
        var rising = Player.Heroes.Where(UIUpdateTips.Instance.uiTipsHeroStarUp.CanHeroStarUp).ToList();
        ableToRise.Clear();
        ableToRise.UnionWith(rising.Select(static hero => hero.UID));
        spare.Clear();
        spare.UnionWith(rising.SelectMany(static hero => Player.GetStarUpCostHero(hero, removeNotEat: true)).Select(static hero => hero.UID));
        // A hero that can gain a star itself isn't marked as spare. If A can rise at the cost of B
        // and C, and B can rise too, only C stays in the set.
        spare.ExceptWith(ableToRise);
    }

    /// <summary>
    /// Sorts the active cells by their index in the list, so the first result is the topmost hero
    /// shown. The cells are read anew at each enumeration.
    /// </summary>
    private IEnumerable<(int Index, Node Card)> ShownCards() => CardWrapContent.Items
        .Where(static item => item.trans.Active).Select(static item => (item.actualIndex, item.trans)).OrderBy(static card => card.actualIndex);

    private void PointAtRising()
    {
        const string Step = CHAPTER_HEROSTARUP_LISTPANEL;
        // The delayed call may run after the tab has stopped following, hence the check. If no
        // visible hero can rise, the default tuple gives a null card, and the tutorial is still
        // told.
        if (IsFollowing)
            Point(Step, ShownCards().FirstOrDefault(card => ableToRise.Contains(heroes[card.Index].UID)).Card, Step);
    }

    /// <summary>Registers the cards that the tutorial may point at.</summary>
    private void PointAtCards()
    {
        if (!IsFollowing)
            return;
        // Picks the visible hero with the highest level. The sort is stable, so among equals the
        // one nearest the start of the list wins.
        this.ShowGuide(CHAPTER_HEROLEVEL_LISTPANEL, ShownCards().OrderByDescending(card => heroes[card.Index].HeroLevel).FirstOrDefault().Card);
        foreach (var (index, card) in ShownCards())
        {
            if (heroes[index].BaseHeroData.ID == Player.SelectedHero && heroes[index].HeroLevel > 1)
                Point(DATA_HERO_LIST_HERO_CARD_BUTTON, card, EVENT_HERO_LIST_UPDATE_HERO_POSITION);
            // Index 1 is the second hero of the whole list, so nothing is registered here if that
            // card is scrolled out of view or the list has fewer than two heroes.
            if (index == 1)
                Point(DATA_HERO_LIST_HERO_USE_EXP_BOOK_CARD_BUTTON, card, EVENT_HERO_LIST_USE_EXP_BOOK_HERO_POSITION);
        }
    }
}
