using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Teams;

/// <summary>
/// All heroes of the player as cards to choose from. Buttons change the sort order and the displayed values, and show hints about fates (bonuses for
/// certain heroes in the same team).
/// </summary>
public sealed class TroopHeroList : PagePart
{
    private static readonly string[] guidedCards =
    [
        DATA_TROOP_SETTING_UI_HERO_FIRST_CARD_BUTTON, DATA_TROOP_SETTING_UI_HERO_SECOND_CARD_BUTTON,
        DATA_TROOP_SETTING_UI_HERO_THIRD_CARD_BUTTON, DATA_TROOP_SETTING_UI_HERO_FOURTH_CARD_BUTTON,
    ];

    public UIBetterWrapContent HeroWrapContent;
    public Button SwitchBtn;
    public Button ShowFateBtn;
    public Button StarSortBtn;
    public Button PowerSortBtn;
    public Button TimeInSortBtn;

    private List<LocalHeroData> heroes = [];
    private LineUps lineUps;
    private RowFates fates;
    private int row;
    private TroopOrder order;
    private HeroInfoType view;
    private bool isStale;
    private bool isToReset;
    private bool isToSort;

    public Action<LocalHeroData>? OnClickHero { get; set; }

    /// <summary>Resets the list's options: sorted by stars, no additional values on the cards, fate hints visible.</summary>
    public void ResetSwitches()
    {
        order = TroopOrder.Star;
        view = HeroInfoType.None;
        ShowFateBtn.Selected = true;
    }

    internal void Show(LineUps shownLineUps, int shownRow, RowFates rowFates, bool fromStart)
    {
        lineUps = shownLineUps;
        row = shownRow;
        fates = rowFates;
        isToReset |= fromStart;
        isToSort |= fromStart;
        RefreshHeroList();
    }

    protected override void OnWake()
    {
        HeroWrapContent.onUpdateItem = OnUpdateScrollViewItem;
        Switch(StarSortBtn, () => ChangeOrder(TroopOrder.Star));
        Switch(PowerSortBtn, () => ChangeOrder(TroopOrder.Power));
        Switch(TimeInSortBtn, () => ChangeOrder(TroopOrder.TimeIn));
        Switch(SwitchBtn, () => view = (HeroInfoType)(((int)view + 1) % (int)HeroInfoType.Num));
        Switch(ShowFateBtn, () => ShowFateBtn.Selected = !ShowFateBtn.Selected);
    }

    protected override void Follow(Following on) => on.Hear(Player.OnHeroesChanged, RefreshHeroList);

    /// <summary>
    /// Updates the list if it has changed. Heroes who join or leave the team keep their position until the player changes the sort order.
    /// </summary>
    protected override void OnUpdate()
    {
        if (!isStale)
            return;
        var sorted = TroopSorting.Sorted(order, lineUps, row);
        heroes = isToSort ? sorted : sorted.KeepPlaces(heroes, static hero => hero.UID);
        HeroWrapContent.Show(heroes.Count, isToReset);
        isStale = false;
        isToReset = false;
        isToSort = false;
        PointAtCards();
    }

    /// <summary>Changes the sort order. If <paramref name="asked"/> is already the current order, returns to the default order.</summary>
    private void ChangeOrder(TroopOrder asked)
    {
        order = order == asked ? TroopOrder.Star : asked;
        isToSort = true;
    }

    private void Switch(Button button, Action change) => button.Click.Set(() =>
    {
        change();
        RefreshHeroList();
    });

    private void RefreshHeroList()
    {
        isStale = true;
        SwitchBtn.Text = CardViews.NameOf(view);
        StarSortBtn.Selected = order == TroopOrder.Star;
        PowerSortBtn.Selected = order == TroopOrder.Power;
        TimeInSortBtn.Selected = order == TroopOrder.TimeIn;
    }

    private void OnUpdateScrollViewItem(UIBetterWrapContent.WrapItem item)
    {
        var index = item.actualIndex;
        var card = item.trans.Get<TroopHeroEntry>()!;
        var hero = heroes[index];
        var team = lineUps.GetTeamIndex(hero, row);
        card.InitData(hero, lineUps.Kind, team, view);
        card.SpareMark?.Active = lineUps.GetTeamHeroState(hero, row) == HeroStanding.TwinInRow;
        card.UpdateFateLabels(team < 0 && ShowFateBtn.Selected ? fates.HintsFor(hero.BaseHeroData.Class) : []);
        Events.Of(card).Click.Set(() =>
        {
            this.TellGuide(EVENT_TROOP_SETTING_CLICK_HERO_BUTTON_N1, new Const.TutorialClickHeroIndex(index));
            OnClickHero?.Invoke(hero);
        });
    }

    /// <summary>
    /// Returns a sort key for choosing the card that the tutorial highlights. The best hero who can still join the team has the highest key.
    /// </summary>
    private (bool IsFree, int Stars, int Power) WorthOfPointing(LocalHeroData hero) =>
        (lineUps.GetTeamHeroState(hero, row) == HeroStanding.Free, Const.GetHeroRealStar(hero.BaseHeroData.Class), hero.GetCurrentPower());

    private void PointAtCards()
    {
        var cards = HeroWrapContent.Items.Where(item => item.actualIndex < heroes.Count).OrderBy(static item => item.actualIndex).ToList();
        var others = cards.Where(item => heroes[item.actualIndex].BaseHeroData.ID != Player.SelectedHero);
        if (others.MaxBy(item => WorthOfPointing(heroes[item.actualIndex])) is { } other)
            this.ShowGuide(DATA_TROOP_SETTING_UI_SELECT_HERO_BUTTON, other.trans);
        foreach (var (name, card) in guidedCards.Zip(cards))
            this.ShowGuide(name, card.trans);
        if (cards.Count >= 2)
            this.TellGuide(EVENT_TROOP_SETTING_SHOW_END);
        if (cards.Count >= guidedCards.Length)
            this.TellGuide(EVENT_TROOP_SETTING_SHOW_END_N1);
    }
}
