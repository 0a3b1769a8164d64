using System.Numerics;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Core;

/// <summary>Moves the player between the world, cities and the camp.</summary>
public static class Navigation
{
    private static readonly string[] featurePages =
    [
        PAGE_BANQUET_PREPARE, PAGE_BANQUET_LIST, PAGE_BANQUET, PAGE_SOUL_SHOP, PAGE_HERO_LIST, PAGE_PVP, PAGE_SHOP_PANEL_UI,
        PAGE_IOS_SHOP_GOLD_RECHANGE, PAGE_SHOP_PROP, PAGE_BAGPANEL, PAGE_BAGLIST, PAGE_HUO_YUE, PAGE_RANKPANEL, PAGE_RANKPANELLISTUI,
        PAGE_WORLD_UI_ACTIVITY, PAGE_CITY_STREET_TAVERN_RECRUIT, PAGE_CITY_STREET_ENTRY, PAGE_CITY_MARKET_ENTRY, PAGE_CITY_STREET,
        PAGE_CITY_STREET_TAVERN, PAGE_CAMP_LEVEL_UP, PAGE_CAMP_BARRACK_SOLDIERS, PAGE_BIO_COUNTRY_COUNTRY, PAGE_BIO,
        PAGE_BIO_HERO, PAGE_BIO_INFO_UI, PAGE_FU_LI, PAGE_FU_LI_QIU_XIAN, PAGE_WORLD_OBJECTIVES_SELECT, PAGE_WORLD_EVENTS,
        PAGE_TAVERN_FEAST_UI, PAGE_TASK_PANEL_UI, PAGE_PLAYER_INFO_PROPERTY, PAGE_ACTIVITY, PAGE_ACTIVITYCHUJIANG,
        PAGE_ACTIVITYRECHGIVEHERO, PAGE_ACTIVITY_WEEK_CARD_UI, PAGE_ACTIVITYRECHARGEONCE, PAGE_ACTIVITYREBATE, PAGE_ACTIVITYWORLDWARUI,
        PAGE_ACTIVITYJIJIN, PAGE_HERO_INFO, PAGE_SHOP_GOLD_RECHANGE, PAGE_CITY_MANSION, PAGE_GUILD_MEMBER_LIST_UI, PAGE_GUILD_MY_INFO,
        PAGE_GUILD_DETAIL_INFO, PAGE_GUILD_INVENTORY, PAGE_CITY_BATTLE_UI, PAGE_ACTIVITY_LIBING, PAGE_ACTIVITY_GIFT_EXCHANGE,
        PAGE_ACTIVITY_MONTHLY_CARD_UI, PAGE_ACTIVITY_BUILDING, PAGE_ACTIVITY_BARRACK, PAGE_ACTIVITY_BARBARIANS, PAGE_ACTIVITY_REBATE_HIGH,
        PAGE_HERO_FATE_UI, PAGE_FATE_DETAIL_UI, PAGE_ACTIVITY_SHOP, PAGE_ACTIVITY_DRAW_CARDS, PAGE_ADVANTURE_UI, PAGE_ADVANTURE_EVENT_LIST_UI,
        PAGE_ADV_GOVERNANCE_UI, PAGE_GUILD_TECH, PAGE_GUILD_TECH_SKILL_INFO, PAGE_WEAPON_DETAIL, PAGE_WEAPON_ENTRANCE, PAGE_WEAPON_LIST,
        PAGE_WEAPON_HERO_INFO, PAGE_WEAPON_FORGE_MAIN, PAGE_ACTIVITY_STAGE_GIFT, PAGE_STAR_UP, PAGE_FEAST_HERO, PAGE_FEAST_POOL,
        PAGE_MINI_WORLD_WAR_LIST, PAGE_CYCLE_BATTLE, PAGE_STARUP_SELECT_UI, PAGE_MINI_WORLD_WAR_DETAIL, PAGE_MILITARYGUIDE,
        PAGE_MILITARY_GUIDE, PAGE_HEROGUIDEVS, PAGE_HERO_GUIDE_PROPERTY, PAGE_TROOP_SETTING_UI, PAGE_HERO_SELECT_UI,
        PAGE_ART_OF_WAR_CONVOLUTION_LIST_UI, PAGE_CITY_CONSTRUCT_PROCESS, PAGE_QUEST_RESULT,
    ];

    extension(Util)
    {
        public static void EnterWorld(Action? callback) => Enter(WorldEventType.WORLD_EVENT_ENTER_WORLD, Const.UIEvents.EVENT_GO_TO_WORLD, null, callback);

        public static void EnterCity(int cityId, Action? callback) =>
            Enter(WorldEventType.WORLD_EVENT_ENTER_CITY, Const.UIEvents.EVENT_GO_TO_CITY, new MenuHelper.IntArgs(cityId), callback);

        public static void EnterCamp(Action? callback) => Enter(WorldEventType.WORLD_EVENT_ENTER_CAMP, Const.UIEvents.EVENT_GO_TO_CAMP, null, callback);

        /// <summary>Shows a place in the world.</summary>
        public static void MoveToTargetPosition(Vector3 targetPos, Action? callBack = null) => IPlayerFigure.Current!.ShowPlace(targetPos, callBack);

        /// <param name="cameraLevel">Ignored. The camera keeps its current zoom level.</param>
        public static void MoveToTargetPosition(Vector3 targetPos, int cameraLevel, Action? callBack) => MoveToTargetPosition(targetPos, callBack);

        /// <summary>
        /// Sends the player's figure to a city and shows the figure on the map. Any earlier trip is cancelled. To run code when the figure arrives,
        /// use <c>RideToCity</c> instead.
        /// </summary>
        /// <param name="callback">Called when the trip begins, not when it ends. If the figure is already in the city, called at once.</param>
        /// <param name="args">Passed to the page that shows the trip.</param>
        public static void GotoCity(int cityID, Action? callback = null, EventArgs? args = null)
        {
            if (Player.CurrentCityId == cityID)
            {
                callback?.Invoke();
                return;
            }

            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_QUEST_CHANGE_TARGET);
            MoveToTargetPosition(IPlayerFigure.Current!.Position, () =>
            {
                IPlayerFigure.Current!.GotoCity(Player.CurrentCityId, cityID, args);
                callback?.Invoke();
            });
        }

        /// <summary>
        /// Sends the player's figure to another city. Calls <paramref name="arrived"/> when the figure gets there, but not if the player chooses
        /// another destination on the way.
        /// </summary>
        /// <param name="trip">To prevent the call of <paramref name="arrived"/>, call <see cref="Following.End"/> on this object.</param>
        public static void RideToCity(int cityId, Following trip, Action arrived, EventArgs? args = null)
        {
            GotoCity(cityId, null, args);
            trip.Hear(Const.UIEvents.EVENT_NOT_MANDATORY_GUIDENCE_END, arrived);
            trip.Hear(Const.UIEvents.EVENT_QUEST_CHANGE_TARGET, trip.End);
            MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_NOT_MANDATORY_GUIDENCE_START);
        }

        /// <summary>
        /// Makes the player leave the city building that they are in. Sets <paramref name="mIsHaveShowUI"/> to true if they were in one.
        /// </summary>
        public static void CheckCityUIAndCloseUI(ref bool mIsHaveShowUI)
        {
            (string Page, string Event, EventArgs? Args)[] ways =
            [
                (PAGE_CITY_CITY_HALL, Const.UIEvents.EVENT_BACK_TO_CITY_HALL_ENTRY, new Const.CityHallSwitchPanel("", null, null)),
                (PAGE_CITY_CITY_HALL, Const.UIEvents.EVENT_CITY_HALL_BACK, null),
                (PAGE_CITY_MARKET, Const.UIEvents.EVENT_BUILDING_CITY_MARKET_BACK, null),
                (PAGE_CITY_MANSION, Const.UIEvents.EVENT_BUILDING_CITY_MANSION_SWITCH, new Const.CityMansionSwitchPanel("", 0)),
                (PAGE_CITY_MANSION, Const.UIEvents.EVENT_BUILDING_CITY_MANSION_BACK, null),
                (PAGE_CITY_FARMLAND, Const.UIEvents.EVENT_BUILDING_CITY_FARMLAND_BACK, null),
                (PAGE_CITY_STREET, Const.UIEvents.EVENT_BUILDING_CITY_STREET_BACK, null),
                (PAGE_CITY_BARRACK, Const.UIEvents.EVENT_BUILDING_CITY_BARRACK_BACK, null),
            ];
            foreach (var (page, way, args) in ways)
            {
                if (!MenuManager.Instance.isPageShowed(page))
                    continue;
                MenuManager.Instance.sendEvent(way, args);
                mIsHaveShowUI = true;
            }
        }

        /// <summary>
        /// Closes the pages of all features, such as the shop, the bag and the hero list, before the player goes to another place. Sets <paramref
        /// name="mIsCityOut"/> to true if at least one of these pages was open.
        /// </summary>
        public static void CheckPanelUIAndCloseUI(ref bool mIsCityOut)
        {
            foreach (var page in featurePages)
                CheckPanelUI(page, ref mIsCityOut);
        }

        public static void CheckPanelUI(string panelName, ref bool mIsCityOut)
        {
            if (!MenuManager.Instance.isPageShowed(panelName))
                return;
            MenuManager.Instance.hidePage(panelName);
            mIsCityOut = true;
        }

        /// <summary>Whether the goal's page opens without taking the player to another place.</summary>
        public static bool CheckIsImmediateOpenUI(GoalType type) => type == GoalType.HERO_LIST_DECOMPOSE;
    }

    /// <summary>
    /// Sends the event that takes the player to a place, and runs the callback after the arrival. If the player enters another city first, the
    /// callback is never called.
    /// </summary>
    private static void Enter(WorldEventType arrival, string way, MenuHelper.IntArgs? city, Action? callback)
    {
        WorldEventCenter.Instance.ListenOnce(arrival, place =>
        {
            if (callback != null && Equals(place, city?.Value))
                WorldMenuSwitchManager.Instance.Follow(callback);
        });
        MenuManager.Instance.sendEvent(way, city);
    }
}
