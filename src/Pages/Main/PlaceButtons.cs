/*
 * Sends the player to the camp, the world or the home city, and marks the camp button when
 * something there is ready. Each click goes through Go, which tells the tutorial first and then
 * sends the event that changes the place. The buttons don't record the new place themselves:
 * TakePlace does so when the site event arrives, and Refresh then disables the matching button.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Main;

/// <summary>Buttons to the camp, the world and the player's home city. The button of the current place is disabled.</summary>
public sealed class PlaceButtons : PagePart
{
    private const int Hour = 3600;

    public Button NewCampBtn;

    public Node NewCampBtnRedPaint;
    public Button NewWorldBtn;

    /// <summary>Leads to the city where the player's camp is.</summary>
    public Button CampButton;

    private MainUICityType place;
    private double nextLook;

    protected override void OnWake()
    {
        NewCampBtn.Click.Set(GoToCamp);
        NewWorldBtn.Click.Set(static () => Go(Const.TutorialGuide.EVENT_MAIN_CLICK_WORLD_BUTTON, Const.UIEvents.EVENT_GO_TO_WORLD));
        CampButton.Click.Set(GoHome);
    }

    protected override void Follow(Following on)
    {
        place = MainUICityType.CITY_WORLD;
        on.Hear(Player.OnCampCityChanged, Refresh);
        on.Hear(Const.UIEvents.ON_UPDATE_MAINUI_SITE, TakePlace);
    }

    protected override void Refresh()
    {
        NewCampBtn.Disabled = place == MainUICityType.CITY_CAMP;
        NewWorldBtn.Disabled = place == MainUICityType.CITY_WORLD;
        // In a city other than the home city the button stays usable, so both conditions are
        // needed.
        CampButton.Disabled = place == MainUICityType.CITY_CAMPCITY && Player.CurrentCityId == Player.CampCityId;
    }

    /// <summary>Checks once a second whether work in the camp is done, because no event reports it.</summary>
    protected override void OnUpdate()
    {
        if (Time.RealNow < nextLook)
            return;
        nextLook = Time.RealNow + 1;
        NewCampBtnRedPaint.Active = IsWorkDone();
    }

    /// <summary>
    /// Cancels the quest trip before leaving; TripWatch hears the same event and stops waiting for
    /// the arrival. A figure that is still riding is paused, and one that is already paused is left
    /// alone.
    /// </summary>
    private static void GoToCamp()
    {
        ForgetTrip();
        if (WorldManager.Player is { IsMoving: true, IsPause: false } figure)
            figure.Pause();
        Go(Const.TutorialGuide.EVENT_MAIN_CLICK_CAMP_BUTTON, Const.UIEvents.EVENT_GO_TO_CAMP);
    }

    private static void GoHome()
    {
        ForgetTrip();
        Go(Const.TutorialGuide.EVENT_MAIN_CLICK_GO_HOME_BUTTON, Const.UIEvents.EVENT_GO_TO_CITY, new MenuHelper.IntArgs(Player.CampCityId));
    }

    /// <summary>Cancels the trip to a quest, because the player has chosen another destination.</summary>
    private static void ForgetTrip() => MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_QUEST_CHANGE_TARGET);

    private static void Go(string tutorialEvent, string way, EventArgs? args = null)
    {
        Guiding.Tell(Const.Menu.PAGE_MAIN, tutorialEvent);
        MenuManager.Instance.sendEvent(way, args);
    }

    /// <summary>
    /// The checks run in order and stop at the first that holds. A camp building without a table
    /// row for its level counts as not full.
    /// </summary>
    private static bool IsWorkDone() =>
        (CampMarketTable.Instance.findByLevel(Player.CampData.LevelOf(CampType.MarketCamp)) is { } market
            && IsFull(CampType.MarketCamp, market.OutputPerHour, market.OutputHourLimit))
        || (CampFarmlandTable.Instance.findByLevel(Player.CampData.LevelOf(CampType.FarmlandCamp)) is { } farm
            && IsFull(CampType.FarmlandCamp, farm.OutputPerHour, farm.OutputHourLimit))
        || Player.AdvDataNew.GetIsHaveCompleteAdvEvent()
        || HasTrained()
        || BarrackSlots.GetCanReceiveNum() > 0;

    /// <summary>
    /// Adds what was produced since the last known state to the stored amount. With 120 per hour
    /// and a limit of 8 hours, the most is 960; 900 stored and 1800 seconds passed give 900 + 60,
    /// which is full. Multiplying before dividing by Hour keeps the yield of a partly elapsed hour.
    /// </summary>
    private static bool IsFull(CampType type, float perHour, float hours)
    {
        var state = Player.CampData.CampStates[type];
        var most = (long)(perHour * hours);
        return state.FullOutputData != 0 || state.OutputData + Player.CampData.GetPassedTime(type) * (long)perHour / Hour >= most;
    }

    /// <summary>
    /// Training is done once the time passed reaches the work time left in the state. A missing
    /// barrack entry or an output of 0 means there is nothing to collect.
    /// </summary>
    private static bool HasTrained() =>
        Player.CampData.CampStates.GetValueOrDefault(CampType.BarrackCamp) is { OutputData: not 0 } state
        && state.BuildingWorkLeftTime <= Player.CampData.GetPassedTime(CampType.BarrackCamp);

    private void TakePlace(EventArgs args)
    {
        // Arguments of another type are ignored, and the last known place stays.
        if (args is not MenuHelper.CampStateUpdate update)
            return;
        place = update.type;
        Refresh();
    }
}
