using System.Numerics;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;

namespace Hufu.Game.Core;

/// <content>Ways between world, cities and camp, for whoever wants to go on there.</content>
public static partial class Util
{
    private static readonly string[] featurePages =
    [
        "PageBanquetPrepare", "PageBanquetList", "PageBanquet", "PageSoulShop", "PageHeroList", "PagePVP", "PageShopPanelUI",
        "PageIOSRechargePanelUI", "PageShopProp", "PageBagPanel", "PageBagList", "PageHuoYue", "PageRankPanelUI", "PageRankPanelListUI",
        "PageWorldUIActivity", "PageCityStreetTavernRecruit", "PageCityStreetEntry", "PageCityMarketEntry", "PageCityStreet",
        "PageCityStreetTavern", "PageCampLevelUp", "PageCampBarrackSoldiers", "PageBiographyCountryCountry", "PageBiography",
        "PageBiographyHero", "PageBiographyInfoUI", "PageFuLi", "PageFuLiQiuXian", "PageWorldObjectivesSelect", "PageWorldObjectivesNew",
        "PageTavernFeastUI", "PageTaskPanelUI", "PagePlayerInfoProperty", "PageActivityPanelUI", "PageActiveChuJiangUI",
        "PageActiveRechargeGiveHero", "PageActiveWeekCardUI", "PageActiveRechargeOnce", "PageActivityRebate", "PageActiveWorldWarUI",
        "PageActiveJiJingUI", "PageHeroInfo", "PageRechargePanelUI", "PageCityMansion", "PageGuildMemberListUI", "PageGuildMyInfo",
        "PageGuildDetailInfo", "PageGuildResource", "PageCityBattleUI", "PageActivityLiBin", "PageActiveGiftExchange",
        "PageActivityMonthlyCardUI", "PageActivityBuilding", "PageActivityBarrack", "PageActivityBarbarians", "PageActivityRebateHigh",
        "PageHeroFateUI", "PageFateDetailUI", "PageActivityShop", "PageActivityDrawCardsAward", "PageAdvantureUI", "PageAdvantureListUI",
        "PageAdvGovernance", "PageGuildTech", "PageGuildTechSkillInfo", "PageWeaponDetail", "PageWeaponEntrance", "PageWeaponList",
        "PageWeaponHeroInfo", "PageWeaponForgeMain", "PageActivityStageGift", "PageStarUp", "PageFeastHero", "PageFeastPool",
        "PageMiniWarList", "PageCycleBattle", "PageStartUpSelect", "PageMiniWWLevelDetailUI", "PageMilitaryGuidePanelUI",
        "PageMilitaryGuide", "PageHeroGuideVS", "PageHeroGuideProperty", "PageTroopSetting", "PageHeroSelect",
        "PageArtOfWarConvolutionListUI",
    ];

    public static void EnterWorld(Action? callback) => Enter(WorldEventType.WORLD_EVENT_ENTER_WORLD, Const.UIEvents.EVENT_GO_TO_WORLD, null, callback);

    public static void EnterCity(int cityId, Action? callback) =>
        Enter(WorldEventType.WORLD_EVENT_ENTER_CITY, Const.UIEvents.EVENT_GO_TO_CITY, new MenuHelper.IntArgs(cityId), callback);

    public static void EnterCamp(Action? callback) => Enter(WorldEventType.WORLD_EVENT_ENTER_CAMP, Const.UIEvents.EVENT_GO_TO_CAMP, null, callback);

    /// <summary>Shows a place of the world.</summary>
    public static void MoveToTargetPosition(Vector3 targetPos, Action? callBack = null)
    {
        WorldCameraController.Instance!.WorldCameraMode = CameraMode.DRAG_MODE;
        EnterWorld(() =>
        {
            WorldCameraController.Instance!.FocusToPosition(targetPos);
            callBack?.Invoke();
        });
    }

    /// <summary>The land comes by itself wherever the camera stands, so the level makes no difference.</summary>
    public static void MoveToTargetPosition(Vector3 targetPos, int cameraLevel, Action? callBack) => MoveToTargetPosition(targetPos, callBack);

    /// <summary>Shows the challenger who is nearest to the camp; without one, the player is told why none has come.</summary>
    public static bool GoToHeroChallenge()
    {
        if (FindHeroChallenge() is not { } figure)
            return false;
        MoveToTargetPosition(figure.Node.Position, figure.OnClick);
        return true;
    }

    /// <summary>The challenger who is nearest to the camp; without one, the player is told why none has come.</summary>
    public static WorldMonster? FindHeroChallenge()
    {
        var player = PlayerData.Instance;
        var challenges = PlayerData.Instance.HeroChallengeData.HeroChallengeEvents;
        var nearest = challenges.Values.MinBy(static challenge => GetCityPathDistance(challenge.Path, challenge.Percent));
        if (WorldMonsterManager.Instance?.GetWorldMonster(WorldMonster.MonsterType.HERO_CHALLENGE, nearest?.Id ?? 0) is { } figure)
            return figure;
        var troops = HeroChallengeTroopsTable.Instance;
        MenuHelper.ShowChatTooFastIndicator(_T(
            player.PlayerLevel < troops.FindMinimumLevel() ? "LOC_UI_FULI_HERO_COLLECT_TIP_3"
            : player.RankId < troops.FindMinimumRank() ? "LOC_UI_FULI_HERO_COLLECT_TIP_4"
            : "LOC_UI_FULI_HERO_COLLECT_TIP_2"));
        return null;
    }

    /// <summary>
    /// Sends the player's figure to a city and looks at it. Any trip that was under way ends, and with it all that waited for its arrival: wait for
    /// this one only after the call.
    /// </summary>
    /// <param name="callback">When the figure has set out; at once when it is there.</param>
    /// <param name="args">What the page that shows the way is told.</param>
    public static void GotoCity(int cityID, Action? callback = null, EventArgs? args = null)
    {
        if (PlayerData.Instance.CurrentCityId == cityID)
        {
            callback?.Invoke();
            return;
        }

        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_QUEST_CHANGE_TARGET);
        MoveToTargetPosition(WorldManager.Player!.Position, () =>
        {
            WorldManager.Player!.GotoCity(PlayerData.Instance.CurrentCityId, cityID, args);
            callback?.Invoke();
        });
    }

    /// <summary>Sends the player's figure to another city and calls when it has arrived, unless the player chooses another goal on the way.</summary>
    /// <param name="trip">Holds the wait.</param>
    public static void RideToCity(int cityId, Following trip, Action arrived, EventArgs? args = null)
    {
        GotoCity(cityId, null, args);
        trip.Hear(Const.UIEvents.EVENT_NOT_MANDATORY_GUIDENCE_END, arrived);
        trip.Hear(Const.UIEvents.EVENT_QUEST_CHANGE_TARGET, trip.End);
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_NOT_MANDATORY_GUIDENCE_START);
    }

    /// <summary>Leads every open building of a city back to its entry.</summary>
    public static void CheckCityUIAndCloseUI(ref bool mIsHaveShowUI)
    {
        (string Page, string Event, EventArgs? Args)[] ways =
        [
            (Const.Menu.PAGE_CITY_CITY_HALL, Const.UIEvents.EVENT_BACK_TO_CITY_HALL_ENTRY, new Const.CityHallSwitchPanel("", null, null)),
            (Const.Menu.PAGE_CITY_CITY_HALL, Const.UIEvents.EVENT_CITY_HALL_BACK, null),
            (Const.Menu.PAGE_CITY_MARKET, Const.UIEvents.EVENT_BUILDING_CITY_MARKET_BACK, null),
            (Const.Menu.PAGE_CITY_MANSION, Const.UIEvents.EVENT_BUILDING_CITY_MANSION_SWITCH, new Const.CityMansionSwitchPanel("", 0)),
            (Const.Menu.PAGE_CITY_MANSION, Const.UIEvents.EVENT_BUILDING_CITY_MANSION_BACK, null),
            (Const.Menu.PAGE_CITY_FARMLAND, Const.UIEvents.EVENT_BUILDING_CITY_FARMLAND_BACK, null),
            (Const.Menu.PAGE_CITY_STREET, Const.UIEvents.EVENT_BUILDING_CITY_STREET_BACK, null),
            (Const.Menu.PAGE_CITY_BARRACK, Const.UIEvents.EVENT_BUILDING_CITY_BARRACK_BACK, null),
        ];
        foreach (var (page, way, args) in ways)
        {
            if (!MenuManager.Instance.isPageShowed(page))
                continue;
            MenuManager.Instance.sendEvent(way, args);
            mIsHaveShowUI = true;
        }
    }

    /// <summary>Closes every page of a feature, so that the way to another place is free.</summary>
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

    /// <summary>The page of the goal opens where the player is.</summary>
    public static bool CheckIsImmediateOpenUI(GoalType type) => type == GoalType.HERO_LIST_DECOMPOSE;

    /// <summary>The callback is for the city that was meant: whoever enters another one first has changed his mind.</summary>
    private static void Enter(WorldEventType arrival, string way, MenuHelper.IntArgs? city, Action? callback)
    {
        var events = WorldEventCenter.Instance;
        events.ListenToEvent(arrival, OnArrival);
        MenuManager.Instance.sendEvent(way, city);

        void OnArrival(object? place)
        {
            events.IgnoreEvent(arrival, OnArrival);
            if (callback != null && Equals(place, city?.Value))
                WorldMenuSwitchManager.Instance.Follow(callback);
        }
    }
}
