/*
 * Builds the visible list from the world's cities, the chosen tab and the search text. Opening the
 * list, changing the tab and typing all end in OnRefreshListItem, which asks Cities for the
 * filtered rows and writes them into a pool of reusable entries. A click unfolds one entry, folds
 * the previous one and sends an event to focus the map on that city.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.Maps;

/// <summary>
/// Lists the cities by country or level, or only the player's own. The player can search by the names of cities, lords and governors.
/// </summary>
public sealed class WorldMapCityList : MapSideList
{
    /// <summary>
    /// These values are positions in SelectTabs, so they must match the order of the tabs.
    /// </summary>
    private const int AllCities = 0;
    private const int OwnCities = 1;
    private const int ByLevel = 2;

    public InputField SearchInput;
    public UIButtonName[] SelectTabs;
    public ScrollView ScrollView;
    public Stack Entries;
    public WorldMapCityListItem ListItem;
    public Node NothingFound;

    /// <summary>
    /// Pool of entries that grows but doesn't shrink; surplus entries are only deactivated.
    /// </summary>
    private readonly List<WorldMapCityListItem> items = [];
    private WorldMapCityListItem? expanded;
    private int page;

    public IEnumerable<WorldMapCityListItem> Items => items.Where(static item => item.Node.Active);

    protected override void OnWake()
    {
        SearchInput.Changed.Add(_ => OnRefreshListItem());
        UIButtonName.LetChoose(SelectTabs, tab =>
        {
            if (tab == page)
                return;
            // Cleared before the tab changes, so that the new tab is filled without the old
            // filter.
            SearchInput.Value = "";
            ChangeTab(tab);
        });
    }

    protected override void Begin() => ChangeTab(AllCities);

    /// <summary>
    /// Case-sensitive match on any part of a name. Empty input matches every city.
    /// </summary>
    private static bool Matches(int id, LocalCityData city, string wanted) =>
        Array.Exists(
            [Util.CityName(id), Util.sGetHeroNameByClass(ForceForceTable.Instance.findById(city.Force)?.Leader ?? 0), Util.sGetHeroNameByClass(city.Governor)],
            (string name) => name.Contains(wanted, StringComparison.Ordinal));

    private void ChangeTab(int tab)
    {
        UIButtonName.MarkChosen(SelectTabs, page = tab);
        OnRefreshListItem();
    }

    private List<KeyValuePair<int, LocalCityData>> Cities()
    {
        // Grouping keeps the cities of a country together, in the order in which the countries
        // first appear.
        var cities = WorldData.Instance.Cities.GroupBy(static city => city.Value.Force)
            .Where(force => page != OwnCities || force.Key == Player.ForceId)
            .SelectMany(static force => force)
            .Where(city => Matches(city.Key, city.Value, SearchInput.Value));
        // The sort is stable, so cities of equal level stay grouped by country.
        return [.. page == ByLevel ? cities.OrderByDescending(static city => city.Value.Level) : cities];
    }

    private void OnRefreshListItem()
    {
        var cities = Cities();
        while (items.Count < cities.Count)
        {
            var made = ListItem.Node.Clone(Entries.Node).Get<WorldMapCityListItem>()!;
            made.Resized = Entries.RepositionLater;
            Events.Of(made.Row).Click.Set(() => OnClickListItem(made));
            items.Add(made);
        }

        foreach (var (place, item) in items.Index())
        {
            item.Node.Active = place < cities.Count;
            if (item.Node.Active)
                item.InitCityData(cities[place].Key, cities[place].Value, IsMoveToCity);
        }

        // InitCityData has folded the active entries, so no entry counts as unfolded any more.
        expanded = null;
        NothingFound.Active = cities.Count == 0;
        Entries.Reposition();
        ScrollView.ResetToStart();
    }

    private void OnClickListItem(WorldMapCityListItem item)
    {
        // Folding comes first, so that a second click on the same entry leaves it unfolded.
        expanded?.ShowOrHide(false);
        (expanded = item).ShowOrHide(true);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_WORLD_MAP_FOCUS_ON_CITY, new MenuHelper.IntArgs(item.Row.CityId));
    }
}
