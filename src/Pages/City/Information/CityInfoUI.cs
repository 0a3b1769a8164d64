/*
 * Opens with a city id as its InitialData and shows that city in a fixed header and three tabs.
 * _prepare_ fills header and first tab from the static table, then Open selects a tab and requests
 * its data. The item and hero tabs load their own lists, while the city's record returns to
 * UpdateCityInfo, which refreshes the header and the first tab together.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Pages.City;

/// <summary>Shows the state, the items and the heroes of any city. Values from the server are shown as dashes until they arrive.</summary>
public sealed class CityInfoUI : PopupPage
{
    internal const string Unknown = "--";

    private const string SHOW_ANIM_NAME = "city_info_in";

    /// <summary>
    /// The numeric values are also the indexes into Tabs, so the order here must match the order of
    /// the tab buttons.
    /// </summary>
    public enum CityInfoPage
    {
        PAGE_CITY_INFO,
        PAGE_ITEM_INFO,
        PAGE_HERO_INFO,
    }

    public Node PageCollider;
    public Button CloseButton;
    public Button WatchButton;
    public UIButtonName[] Tabs;
    public CityInfoHead Head;
    public CityInfoInfo CityInfo;
    public CityInfoItemInfo CityInfoItem;
    public CityInfoHeroInfo CityInfoHero;

    private WorldCityCityData city = null!;
    private CityInfoPage current;

    protected override void _init_()
    {
        setAnimationTransition(TRANSITION_SHOW, SHOW_ANIM_NAME);
        LeaveBy(PageCollider, CloseButton.Node);
        WatchButton.Click.Set(Watch);
        UIButtonName.LetChoose(Tabs, tab =>
        {
            if ((CityInfoPage)tab != current)
                Open((CityInfoPage)tab);
        });
    }

    protected override void _prepare_()
    {
        // Needs the id of a city in the table. Any other value leaves a log entry, and nothing is
        // filled in or requested.
        if (InitialData is not int id || WorldCityCityTable.Instance.findById(id) is not { } row)
        {
            Log.Info("The page of a city's records was opened without a city.");
            return;
        }

        // Must be set before Open, which reads the city's id for its request.
        city = row;
        Head.initCityInfo(row);
        CityInfo.initCityInfo(row);
        WatchButton.Node.Active = MenuManager.Instance.isPageShowed(Const.Menu.PAGE_WORLD_MAP);
        // Calls Open directly, because the tab handler ignores a click on the current tab and
        // would skip this first load.
        Open(CityInfoPage.PAGE_CITY_INFO);
    }

    private void Open(CityInfoPage page)
    {
        current = page;
        UIButtonName.MarkChosen(Tabs, (int)page);
        CityInfo.Node.Active = page == CityInfoPage.PAGE_CITY_INFO;
        CityInfoItem.Node.Active = page == CityInfoPage.PAGE_ITEM_INFO;
        CityInfoHero.Node.Active = page == CityInfoPage.PAGE_HERO_INFO;
        if (page == CityInfoPage.PAGE_CITY_INFO)
            WorldData.Instance.GetCity(city.ID, UpdateCityInfo, isReq: true);
        else if (page == CityInfoPage.PAGE_ITEM_INFO)
            CityInfoItem.Init(city.ID);
        else
            CityInfoHero.Init(city.ID);
    }

    private void UpdateCityInfo(LocalCityData record)
    {
        // A late record may belong to a city shown earlier, so it is used only if it refers to the
        // row now on display. It is accepted while another tab is open, since the header is
        // visible there too.
        if (IsDestroyed || record.BaseCityData != city)
            return;
        Head.UpdateCityInfo(record);
        CityInfo.UpdateCityInfo(record);
    }

    /// <summary>Closes the world map and moves the camera to the city.</summary>
    private void Watch()
    {
        // Without a camera or a waypoint only the camera movement is skipped; the map and this
        // page still close.
        if (WorldCameraController.Instance is { } camera && WorldPathManager.Instance?.GetWaypoint(city.Waypoint) is { } place)
        {
            camera.FocusToPosition(place.Position);
            camera.moveToMiddle(triggerBySelf: false);
        }

        MenuManager.Instance.hidePage(Const.Menu.PAGE_WORLD_MAP);
        Leave();
    }
}
