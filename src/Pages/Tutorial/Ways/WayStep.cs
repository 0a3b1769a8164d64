using Hufu.Engine;
using Hufu.Game.City;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Pages.Tutorial;

/// <summary>
/// Base of the steps that bring the player to another place: the world, a city or a building. If the player is already there, nothing happens.
/// </summary>
public abstract class WayStep : GuideStep
{
    private const int FirstChapter = 1;

    /// <summary>
    /// Area of the screen that the tutorial's text must not cover while the player's figure rides to a city. This area contains the figure, the name
    /// of the next city, and the panel that names the destination.
    /// </summary>
    private static readonly Rect ride = new(-310, -356, 620, 466);

    protected static MenuManager Pages => MenuManager.Instance;

    private static bool IsInTown => TutorialSystem.Instance.GetData(PAGE_CITY, DATA_CITY_BUILDING_CITY_HALL_BUTTON) != null;

    protected static bool IsOpen(string page) => Pages.isPageShowed(page);

    /// <summary>Sends the player's figure to a city, and waits until the figure has arrived.</summary>
    /// <param name="reason">Why the player rides to the city (a <see cref="MenuHelper.MoveInfoUIArgs"/>). The main screen shows this reason during
    /// the ride.</param>
    protected IEnumerator<Wait> RideTo(int city, EventArgs? reason = null)
    {
        IsPatient = true;
        Controller.DialogObject.StayClearOf(ride);
        while (Player.CurrentCityId != city)
        {
            var arrival = When(WorldEventType.WORLD_EVENT_REACH_CITY);
            if (WorldManager.Player is not { IsMoving: true, IsPause: false } || Player.TargetCityId != city)
                Util.GotoCity(city, null, reason);
            yield return arrival;
        }

        IsPatient = false;
    }

    /// <summary>
    /// Guides the player from the world map into the city where they are. If they are on the road, they first ride to the city with their camp.
    /// </summary>
    protected IEnumerator<Wait> EnterTown()
    {
        if (IsInTown)
            yield break;
        var entry = When(WorldEventType.WORLD_EVENT_ENTER_CITY);
        if (CityLoading.Instance.IsShowed)
        {
            yield return entry;
            yield break;
        }

        // If the player is on the road, first ride to the city where their camp is.
        if (Player.CurrentCityId < 1)
            yield return Wait.For(RideTo(Player.CampCityId));
        Pages.showPage(PAGE_CITY_OPERATION, new MenuHelper.DataWrapper<int, bool>(Player.CurrentCityId, false));
        yield return Press(PAGE_CITY_OPERATION, DATA_CITY_OPERATION_ENTER_BUTTON, EVENT_CITY_OPERATION_CLICK_ENTER_CITY, Light.Ring);
        yield return entry;
    }

    /// <summary>Leaves any building that the player is in, so that the signs of the city can be tapped.</summary>
    protected IEnumerator<Wait> LeaveBuildings()
    {
        var wasInside = false;
        var wasBusy = false;
        var outside = When(WorldEventType.WORLD_EVENT_BACK_TO_CITY);
        Util.CheckCityUIAndCloseUI(ref wasInside);
        Util.CheckPanelUIAndCloseUI(ref wasBusy);
        if (wasInside)
            yield return outside;
    }

    /// <summary>Highlights the sign of a building and waits until the player is inside.</summary>
    /// <param name="sign">Name under which the sign is registered.</param>
    /// <param name="used">Event that reports a tap on the sign.</param>
    /// <param name="inside">Event that reports that the player is inside.</param>
    protected IEnumerator<Wait> Enter(string sign, string used, GuideMoment inside, string hint = "")
    {
        yield return Wait.For(LeaveBuildings());
        if (hint.Length > 0)
            Hint(hint);
        yield return Press(PAGE_CITY, sign, used, Light.Ring);
        Controller.HintObject.ShowOrHide(false);
        yield return inside;
    }

    /// <summary>
    /// Guides the player into the mansion. Normally, the mansion then opens its list of heroes. Here it doesn't, because a later step opens the list.
    /// </summary>
    protected IEnumerator<Wait> EnterMansion() =>
        Enter(DATA_CITY_BUILDING_MANSION_BUTTON, EVENT_CITY_CLICK_ENTER_MANSION_BUTTON, TakeOver(PAGE_CITY_MANSION, EVENT_CITY_MANSION_ENTER_MANSION));

    /// <summary>Opens the first chapter of goals.</summary>
    /// <returns>The event that occurs when the player closes the chapter's introduction.</returns>
    protected GuideMoment OpenFirstChapter()
    {
        var closed = When(PAGE_GOAL_CHAPTER_OPEN, EVENT_GOAL_CHAPTER_OPEN_PANEL_CLOSE);
        Pages.showPage(PAGE_GOAL_CHAPTER_OPEN, new MenuHelper.WeaponFrequentDetailWrapper(FirstChapter));
        return closed;
    }

    /// <summary>Leaves the city hall.</summary>
    protected IEnumerator<Wait> LeaveHall()
    {
        if (!IsOpen(PAGE_CITY_CITY_HALL))
            yield break;
        var outside = When(WorldEventType.WORLD_EVENT_BACK_TO_CITY);
        Pages.sendEvent(Const.UIEvents.EVENT_CITY_HALL_BACK);
        yield return outside;
    }
}
