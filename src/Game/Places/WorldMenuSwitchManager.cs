using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Game.World;

/// <summary>Takes the player from the world to the camp or a city, and back. Buttons and guides request this by UI events.</summary>
public sealed class WorldMenuSwitchManager : GoSingleton2<WorldMenuSwitchManager>
{
    /// <summary>Seconds between the player's arrival at a place and the action that <see cref="Follow"/> runs.</summary>
    private const double SecondsAfterArrival = 0.1;

    private GameTask? way;
    private int followers;

    private static MenuManager Pages => MenuManager.Instance;

    private static bool IsInCamp => Pages.isPageShowed(Const.Menu.PAGE_CAMP);

    private static bool IsInCity => CityLoading.Instance.IsShowed;

    /// <summary>
    /// Whether the game is still switching between the world, the camp and a city. Also true while an action that was passed to <see cref="Follow"/>
    /// hasn't started yet.
    /// </summary>
    internal bool IsUnderWay => way is { IsDone: false } || followers > 0;

    /// <summary>Creates the instance, which registers the event handlers.</summary>
    public static void Initialize() => _ = Instance;

    /// <summary>
    /// Runs an action shortly after the player has arrived at a place. Call this method at the moment of the arrival. The short delay gives the pages
    /// of the place time to get ready, so that the action can use them.
    /// </summary>
    internal void Follow(Action arrived)
    {
        StartTask(Run());

        IEnumerator<Wait> Run()
        {
            followers++;
            yield return Wait.RealSeconds(SecondsAfterArrival);
            followers--;
            arrived();
        }
    }

    protected override void _init()
    {
        Pages.registerEvent(Const.UIEvents.EVENT_GO_TO_WORLD, GoToWorld);
        Pages.registerEvent(Const.UIEvents.EVENT_GO_TO_CAMP, GoToCamp);
        Pages.registerEvent(Const.UIEvents.EVENT_GO_TO_CITY, GoToCity);
        WorldEventCenter.Instance.ListenToEvent(WorldEventType.WORLD_EVENT_START_MOVE, LeaveWithFigure);
    }

    protected override void _release()
    {
        Pages.unregisteEvent(Const.UIEvents.EVENT_GO_TO_WORLD, GoToWorld);
        Pages.unregisteEvent(Const.UIEvents.EVENT_GO_TO_CAMP, GoToCamp);
        Pages.unregisteEvent(Const.UIEvents.EVENT_GO_TO_CITY, GoToCity);
    }

    private void GoToWorld(EventArgs args) => GoInTurn(EnterWorld());

    private void GoToCamp(EventArgs args)
    {
        if (Door.Exists(Const.Menu.PAGE_CAMP))
            GoInTurn(EnterCamp());
    }

    /// <summary>
    /// Enters the city if the player's figure is there, otherwise only sends the figure there. If the event names no city, the city with the player's
    /// camp is used.
    /// </summary>
    private void GoToCity(EventArgs args)
    {
        var city = (args as MenuHelper.IntArgs)?.Value ?? Player.CampCityId;
        if (city != Player.CurrentCityId)
            Util.GotoCity(city);
        else
            GoInTurn(EnterCity(city));
    }

    /// <summary>Leaves the town when the player's figure starts to move, whatever the reason.</summary>
    private void LeaveWithFigure(object? news)
    {
        if (IsInCity)
            GoInTurn(EnterWorld());
    }

    /// <summary>
    /// Switches to another view: the world, the camp or a city. If the previous switch is still running, waits until it has finished.
    /// </summary>
    private void GoInTurn(IEnumerator<Wait> next)
    {
        way = StartTask(Run(way));

        IEnumerator<Wait> Run(GameTask? before)
        {
            if (before is { IsDone: false })
                yield return Wait.For(before);
            yield return Wait.For(next);
        }
    }

    private static IEnumerator<Wait> EnterWorld()
    {
        if (IsInCamp)
            yield return Wait.For(ToggleCamp(isWayOn: IsInCity));
        if (IsInCity)
            yield return Until(WorldEventType.WORLD_EVENT_LEAVE_CITY, CityLoading.Instance.Hide);
        Arrive(WorldEventType.WORLD_EVENT_ENTER_WORLD, null, MainUICityType.CITY_WORLD);
    }

    private static IEnumerator<Wait> EnterCamp()
    {
        if (!IsInCamp)
            yield return Wait.For(ToggleCamp());
        Arrive(WorldEventType.WORLD_EVENT_ENTER_CAMP, null, MainUICityType.CITY_CAMP);
    }

    /// <summary>
    /// Switches to the view of a city if the player's figure is there. Otherwise, this method only sends the figure back to the city. The figure can
    /// have left the city while this switch was waiting for an earlier one to finish.
    /// </summary>
    private static IEnumerator<Wait> EnterCity(int city)
    {
        if (city != Player.CurrentCityId)
        {
            Util.GotoCity(city);
            yield break;
        }

        if (IsInCamp)
            yield return Wait.For(ToggleCamp(isWayOn: !IsInCity));
        if (IsInCity)
        {
            Arrive(WorldEventType.WORLD_EVENT_ENTER_CITY, city, MainUICityType.CITY_CAMPCITY);
            yield break;
        }

        // Don't call Arrive here, because it would send WORLD_EVENT_ENTER_CITY again. The town sends this event when the camera has reached it.
        yield return Until(WorldEventType.WORLD_EVENT_ENTER_CITY, () => CityLoading.Instance.Show(WorldCityCityTable.Instance.findById(city)!));
        TellSite(MainUICityType.CITY_CAMPCITY);
    }

    /// <summary>Opens the camp if it is closed, and closes it if it is open. Clouds cover the screen during the change.</summary>
    /// <param name="isWayOn">Whether the player goes straight on to another place. If so, the clouds stay on the screen.</param>
    private static IEnumerator<Wait> ToggleCamp(bool isWayOn = false)
    {
        var clouds = UILoadingCloud.Instance!;
        var wasOpen = IsInCamp;
        yield return Until(done => clouds.Show(done, wasOpen));
        MenuHelper.FoldLowerMenu();
        Pages.sendEvent(wasOpen ? Const.UIEvents.EVENT_MAIN_SHOW_TOP_GRID_PANEL : Const.UIEvents.EVENT_MAIN_HIDE_TOP_GRID_PANEL);
        if (wasOpen)
            yield return Until(static done => Pages.hidePage(Const.Menu.PAGE_CAMP, _ => done()));
        else
            yield return Until(static done => Pages.showPage(Const.Menu.PAGE_CAMP, _ => done()));
        if (!isWayOn)
            yield return Until(clouds.Hide);
        if (wasOpen)
            WorldEventCenter.Instance.TriggerEvent(WorldEventType.WORLD_EVENT_LEAVE_CAMP);
    }

    private static Wait Until(Action<Action> start)
    {
        var isDone = false;
        start(() => isDone = true);
        return Wait.Until(() => isDone);
    }

    private static Wait Until(WorldEventType news, Action start) => Until(done =>
    {
        WorldEventCenter.Instance.ListenOnce(news, _ => done());
        start();
    });

    private static void Arrive(WorldEventType place, object? city, MainUICityType site)
    {
        WorldEventCenter.Instance.TriggerEvent(place, city);
        TellSite(site);
    }

    private static void TellSite(MainUICityType site) =>
        Pages.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_SITE, new MenuHelper.CampStateUpdate(site, Player.CampCityId == Player.CurrentCityId));
}
