/*
 * Turns a goal into the page, place or lesson where the player can work on it. GoToGuide is the
 * entry point, called directly or through EVENT_MAIN_UI_GOAL_GOTO_GUIDE, and passes the goal to
 * Route at once or after the player has left a building. Route takes the first case that matches:
 * a locked feature stops it, a lesson goes to BeginLesson, some goals have their own handling, and
 * the rest go to Open. Follow must have run first, because it creates the building guide that
 * Route uses.
 */
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Main;

/// <summary>The goal guide: leads the player to the place where they can work on a goal. <see cref="GoalRoutes"/> defines the places.</summary>
public sealed class MainUIGoal : PagePart
{
    private const int LastListedGuild = 49;
    /// <summary>
    /// Page that ReachCampCity opens; the event below tells it that the player has arrived.
    /// </summary>
    private const string CampCityGuide = "ChapterTutorialReachCityHelper";
    private const string CampCityReached = Const.UIEvents.EVENT_CAPTER_ACTION_HELPER_CB;

    public GoalHighlight Highlight;

    /// <summary>
    /// Holds the one pending wait, for the camera or for the camp city. Each new wait first ends
    /// the previous one, so the latest goal wins.
    /// </summary>
    private readonly Following arrival = new();
    private BuildingGuide buildings;

    private static MenuManager Pages => MenuManager.Instance;

    /// <summary>
    /// Leads the player to the place where they can complete a goal. If they are inside a building, waits until the camera is back over the city.
    /// </summary>
    public void GoToGuide(GoalType goal, int cityID)
    {
        // Drops the wait of an earlier goal; otherwise both goals would be routed on the return to
        // the city.
        arrival.End();
        var wasInside = false;
        // Goals without a route, and those whose page opens immediately, skip this check. For them
        // wasInside stays false and Route runs at once.
        if (GoalRoutes.Leads(goal) && !Util.CheckIsImmediateOpenUI(goal))
            Util.CheckCityUIAndCloseUI(ref wasInside);
        if (!wasInside)
        {
            Route(goal, cityID);
            return;
        }

        arrival.Hear(WorldEventType.WORLD_EVENT_BACK_TO_CITY, _ =>
        {
            // Must come before Route, which can start a new wait on the same object through
            // ReachCampCity. Ending it afterwards would cancel that wait.
            arrival.End();
            Route(goal, cityID);
        });
    }

    protected override void Follow(Following on)
    {
        buildings = new BuildingGuide(Highlight);
        on.Hear<Const.MainUIGoalGoToGuide>(Const.UIEvents.EVENT_MAIN_UI_GOAL_GOTO_GUIDE, order => GoToGuide(order.type, order.cityId));
        on.Hear<MenuHelper.GotoPageWrapper>(Const.UIEvents.EVENT_GO_TO_PAGE, GoalLinks.GotoPage);
        // Without this, a wait could still open a page after the following has ended.
        on.AtEnd(arrival.End);
        on.AtEnd(buildings.End);
    }

    private void BeginLesson(GoalType goal, string guide)
    {
        // These lessons start in the camp's city, so the player is brought there first and the
        // page opens on arrival.
        if (goal is GoalType.QUEST or GoalType.RANK)
        {
            ReachCampCity(guide);
            return;
        }

        if (goal == GoalType.ADVANTURE)
            PauseMarch();
        else if (goal == GoalType.GIFT)
            Util.EnterCity(BuildingGuide.CityAtHand, null);

        var startsInWorld = guide == "ChapterTutorialForceResource";
        var cannotStartInCamp = guide is "ChapterTutorialFeast" or "ChapterTutorialBanquet";
        // The world is entered first for the force resource lesson in every case, but for the
        // feast and banquet lessons only while the camp page is showing. The lesson then opens
        // from the callback, once the world is entered.
        if (startsInWorld || (cannotStartInCamp && Pages.isPageShowed(GoalRoutes.CampPage)))
            Util.EnterWorld(() => Pages.showPage(guide));
        else
            Pages.showPage(guide);
    }

    /// <summary>
    /// The order of the cases matters. For example, RANK with a lesson goes through BeginLesson to
    /// the camp's city; without one, or while the tutorial is leading, it goes to the city hall.
    /// </summary>
    private void Route(GoalType goal, int cityID)
    {
        var (page, data) = GoalRoutes.Of(goal);
        switch (goal)
        {
            // Entering the feature is tried as part of the condition. If it is refused, the goal
            // ends here and no page opens.
            case var _ when GoalRoutes.FeatureOf(goal) is { } feature && !Util.TryEnterFunc(feature):
                break;
            case var _ when !TutorialSystem.Instance.IsLeading && GoalRoutes.GuideOf(goal) is { } guide:
                BeginLesson(goal, guide);
                break;
            case GoalType.RANK:
                buildings.Reach(Player.CampCityId, CityBuildingType.CITYHALL);
                break;
            case GoalType.GUILD_DONATE or GoalType.LEGION_DONATE or GoalType.CHECK_HAS_GUILD:
                OpenGuild(page);
                break;
            case GoalType.PVP_TIMES:
                Pages.showPage(page);
                break;
            case var _ when page == Const.Menu.PAGE_BIO:
                Pages.showPage(page, result => PointAtStories(result, goal));
                break;
            case var _ when page == Const.Menu.PAGE_CITY_MANSION:
                // City ids start at 1. A goal with city 12 leads to city 12; one with 0 falls back
                // to the city at hand.
                buildings.Reach(cityID >= 1 ? cityID : BuildingGuide.CityAtHand, CityBuildingType.MANSION);
                break;
            case GoalType.SOUL_SHOP:
                MenuHelper.ShowSoulShop();
                break;
            case GoalType.QUEST or GoalType.NUM_CONTRIBUE or GoalType.NUM_FARM_BUILD:
                Pages.sendEvent(Const.UIEvents.EVENT_MAIN_GUIDE_QUEST);
                break;
            default:
                Open(goal, page, data);
                break;
        }
    }

    /// <summary>
    /// The type of the data is tested before the page, so shop data opens the shop whatever the
    /// page is. An empty page without shop data opens nothing.
    /// </summary>
    private void Open(GoalType goal, string page, object? data)
    {
        if (data is ShopShowUIType shop)
        {
            MenuHelper.ShowShopRechargePanel(shop);
        }
        else if (page == GoalRoutes.CampPage)
        {
            PauseMarch();
            Util.EnterCamp(Point);
        }
        else if (page is GoalRoutes.SearchPage or GoalRoutes.PointsPage)
        {
            Util.EnterWorld(() => Pages.showPage(page, data));
        }
        else if (page == Const.Menu.PAGE_CITY_OPERATION)
        {
            // The cast needs GoalRoutes to supply an int for this page; null or another type
            // throws. The click is skipped if there is no WorldManager.
            Util.EnterWorld(() => WorldManager.Instance?.OnClickCity((int)data!));
        }
        else if (page.Length > 0)
        {
            Pages.showPage(page, data, _ => Point());
        }

        // Runs only as a callback, after the camp or page has opened, because the button to
        // highlight must exist by then.
        void Point() => Highlight.PointAtGoal(goal, page);
    }

    private static void PauseMarch()
    {
        if (WorldManager.Player is { IsMoving: true, IsPause: false } army)
            army.Pause();
    }

    /// <summary>Brings the player into the city where their camp is, and then starts a lesson.</summary>
    /// <param name="guide">Name of the page that contains the lesson.</param>
    private void ReachCampCity(string guide)
    {
        arrival.End();
        // Listens before the page is shown, so that an arrival reported while it opens isn't
        // missed.
        arrival.Hear(CampCityReached, () =>
        {
            arrival.End();
            Pages.showPage(guide);
        });
        Pages.showPage(CampCityGuide);
    }

    /// <summary>Opens the player's guild, or the list of guilds if they have none.</summary>
    private void OpenGuild(string page)
    {
        var guilds = Player.LGData;
        if (Player.GuildId == 0)
        {
            this.Ask(MessageId.CSQueryGuildListReq, new CSQueryGuildListReq { Start = 0, End = LastListedGuild }, (SCQueryGuildListAck reply) =>
            {
                // Removes the entries of an earlier query before the reply is added.
                guilds.LegionLists.Clear();
                guilds.UpdateLegionLists(reply, () => Pages.showPage(page, reply));
            });
            return;
        }

        OwnGuild.Ask(this, reply =>
        {
            if (reply.GuildInfo == null)
                Tip.Say("LOC_UI_MAINUIGOAL_GET_GUILD_DETAIL_FAILED");
            else
                guilds.UpdateMyLegionInfo(reply, () => Pages.showPage(page, new MenuHelper.DataWrapper<LegionType, bool>(LegionType.Legion_Details, false)));
        });
    }

    private void PointAtStories(ActionResultType result, GoalType goal)
    {
        // Goals other than the two named here point at the country button. The choice is used only
        // if the page opened successfully.
        var button = goal switch
        {
            GoalType.MINWAR_NUM => Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_BIO_MINWAR_BTN,
            GoalType.BIOGRAPHY_HERO => Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_BIO_HERO_BTN,
            _ => Const.UIEvents.EVENT_MAIN_UI_GOAL_GET_BIO_COUNTRY_BTN,
        };
        if (result == ActionResultType.SUCCESS)
            Highlight.AskAndLight(button, goal);
    }
}
