using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Game.Ui;

/// <summary>Finds the page where the player can work on a goal. The goal guide of the main screen takes the player there.</summary>
public static class GoalRoutes
{
    public const string ShopPage = PAGE_SHOP_PANEL_UI;
    public const string CampPage = PAGE_CAMP;
    public const string SearchPage = PAGE_WORLD_SEARCH;
    public const string PointsPage = PAGE_RESOURCE_LIST_UI;

    extension(PlayerData player)
    {
        /// <summary>Takes the player to the goal that the main screen shows, or collects its award if the goal has been reached.</summary>
        public void PursueGoal()
        {
            if (player.GoalPlayerData.Chapter?.Foremost is not { Row: { } row } goal)
                return;
            if (goal.IsDue)
                Util.AskWhileWaiting(MessageId.ReqFinishGoal, null, _ => player.RefreshGoals());
            else
                Go(row.Type);
        }
    }

    /// <summary>Asks the goal guide to take the player to a goal. Every "go there" button calls this.</summary>
    public static void Go(GoalType goal, int cityId = -1, int itemId = 0) =>
        MenuManager.Instance.sendEvent(Const.UIEvents.EVENT_MAIN_UI_GOAL_GOTO_GUIDE, new Const.MainUIGoalGoToGuide(goal, cityId, itemId));

    /// <summary>Returns whether the game can show the player where to work on a goal. If it can't, the goal has no "go there" button.</summary>
    public static bool Leads(GoalType goal) => GuideOf(goal) != null
        || (Of(goal).Page is { Length: > 0 } page && Door.Exists(page == PAGE_WORLD_UI_ACTIVITY ? PAGE_ACTIVITY : page));

    /// <summary>Returns the feature that the player must have unlocked to work on the goal; null if the goal needs none.</summary>
    public static FunctionType? FeatureOf(GoalType goal) => goal switch
    {
        >= GoalType.EQUIP_FORGE and <= GoalType.MAKE_WEAPON_ORANGE => FunctionType.WEAPON,
        GoalType.BANQUET or GoalType.NUM_BANQUET => FunctionType.BANQUET,
        GoalType.GUILD_DONATE or GoalType.LEGION_DONATE or GoalType.CHECK_HAS_GUILD => FunctionType.GUILD,
        GoalType.PVP_TIMES => FunctionType.ARENARANK,
        _ when Of(goal).Page == PAGE_BIO => FunctionType.BIOGRAPHY,
        _ => null,
    };

    /// <summary>
    /// Shows the button that takes the player to the place where they can complete a goal. If the goal's feature is still locked, shows how to unlock
    /// the feature instead.
    /// </summary>
    /// <param name="isWanted">False to show neither the button nor the text.</param>
    public static void ShowWay(Button goButton, Label closed, GoalType goal, bool isWanted)
    {
        var hasWay = isWanted && Leads(goal);
        var feature = FeatureOf(goal);
        var isClosed = feature != null && !Util.TryIsEnterFunc(feature.Value);
        goButton.Node.Active = hasWay && !isClosed;
        closed.Node.Active = hasWay && isClosed;
        if (closed.Node.Active)
            closed.Text = Util.WhatOpens(feature!.Value);
    }

    /// <summary>Returns the lesson that leads the player to a goal tap by tap. Null if there is none.</summary>
    public static string? GuideOf(GoalType goal) => goal switch
    {
        GoalType.ADVANTURE => "ChapterTutorialAdvanture",
        GoalType.QUEST => "ChapterTutorialQuest",
        GoalType.CYCLE_BATTLE => "ChapterTutorialCycleBattle",
        GoalType.FEAST or GoalType.NUM_TEN_RAFFLE_HERO or GoalType.CHECK_RANK_HERO_NUM => "ChapterTutorialFeast",
        GoalType.HERO_STAR_UP => "ChapterTutorialHeroStarUp",
        GoalType.BIOGRAPHY_HERO => "ChapterTutorialBiographyHero",
        GoalType.BIOGRAPHY_COUNTRY or GoalType.BIOGRAPHY_COUNTRY_CHAPTER => "ChapterTutorialBiograohyCountry",
        GoalType.BANQUET or GoalType.NUM_BANQUET => "ChapterTutorialBanquet",
        GoalType.CAMP_BASE => "ChapterTutorialCampBase",
        GoalType.CAMP_MARKET => "ChapterTutorialCampMarket",
        GoalType.CAMP_FARMLAND => "ChapterTutorialCampFarmland",
        GoalType.CAMP_PROVISIONS => "ChapterTutorialCampProvisions",
        GoalType.RANK => "ChapterTutorialRank",
        GoalType.GIFT => "ChapterTutorialHeroGift",
        GoalType.LEARN_PROPERTY => "ChapterTutorialLearnProperty",
        GoalType.LEARN_SKILL => "ChapterTutorialLearnSkill",
        GoalType.VS_PRACTICE => "ChapterTutorialHeroVS",
        GoalType.EQUIP_FORGE => "ChapterTutorialEquipForge",
        GoalType.EQUIP_STRENGTHEN => "ChapterTutorialEquipStrengthen",
        GoalType.EQUIP_RESET => "ChapterTutorialEquipReset",
        GoalType.FORCE_RESOURCE_COL_TIMES => "ChapterTutorialForceResource",
        _ => null,
    } is { } guide && Door.Exists(guide) ? guide : null;

    /// <summary>Returns the page for a goal and the data to open it with. The name is empty if the goal has no page.</summary>
    public static (string Page, object? Data) Of(GoalType goal) => goal switch
    {
        GoalType.ADVANTURE or (>= GoalType.CAMP_BASE and <= GoalType.CAMP_PROVISIONS) or (>= GoalType.CAMP_COIN_TIMES and <= GoalType.CAMP_SOLDIERS)
            or GoalType.NUM_RECRUIT_SOLDIER => To(CampPage),
        GoalType.CYCLE_BATTLE => To(PAGE_CYCLE_BATTLE),
        GoalType.FEAST or GoalType.NUM_TEN_RAFFLE_HERO or GoalType.CHECK_RANK_HERO_NUM => To(PAGE_TAVERN_FEAST_UI),
        GoalType.BANQUET or GoalType.NUM_BANQUET => To(PAGE_BANQUET_LIST),
        GoalType.FORCE_RESOURCE_COL_TIMES => To(PointsPage),

        // The search page receives a number that says what to search for: 0 for heroes who can be challenged, 1 to 4 for kinds of guards, 5 to 8 for
        // kinds of resources.
        GoalType.HERO_CHALLGE => To(SearchPage, 0),
        GoalType.RESOURCE_SOILDER => To(SearchPage, 1),
        >= GoalType.RESOURCE_SOILDER_PROVISION and <= GoalType.RESOURCE_SOILDER_IRON => To(SearchPage, 1 + (goal - GoalType.RESOURCE_SOILDER_PROVISION)),
        GoalType.RESOURCE_ANY => To(SearchPage, (ResourceType)5),
        >= GoalType.RESOURCE_PROVISIONS and <= GoalType.RESOURCE_IRON => To(SearchPage, (ResourceType)(5 + (goal - GoalType.RESOURCE_PROVISIONS))),

        GoalType.MARKET_QUEST_SHOP => To(ShopPage, ShopShowUIType.cityShop),
        GoalType.MALL => To(ShopPage, ShopShowUIType.shop),
        GoalType.CONTRIBUTION_STORE => To(ShopPage, ShopShowUIType.Exploit),
        GoalType.PVP_SHOP => To(ShopPage, ShopShowUIType.Pvp),
        GoalType.NUM_RECHARGE_NUM or GoalType.NUM_RECHARGE_TIMES => To(ShopPage, ShopShowUIType.recharge),
        GoalType.SOUL_SHOP => To(PAGE_SOUL_SHOP),

        GoalType.HERO_LIST_DECOMPOSE => To(PAGE_HERO_LIST, HeroListType.HERO_LIST_HERODECOMPOSE),
        GoalType.CHECK_HERO_LV or GoalType.CHECK_HERO_STAR_LV or GoalType.HERO_STAR_UP or GoalType.LEARN_SKILL => To(PAGE_HERO_LIST, HeroListType.HERO_LIST_HERO),
        GoalType.BORDER_ATTACK_SOLDIERS or GoalType.BORDER_ATTACK_TEAM => To(PAGE_CITY_OPERATION, Player.CampCityId),
        GoalType.TITLE_AWARD_MAIL => To(PAGE_FRIEND),
        GoalType.ENTER_WORLD_WAR or GoalType.WORLD_WAR => To(PAGE_WORLD_WAR_LIST),
        GoalType.ACTIVITY => To(PAGE_WORLD_UI_ACTIVITY),
        GoalType.ACTIVE_DAILY => To(PAGE_HUO_YUE, HuoYueType.HUE_YUE_DAILY),
        GoalType.GUILD_DONATE or GoalType.LEGION_DONATE or GoalType.CHECK_HAS_GUILD =>
            To(Player.GuildId != 0 ? PAGE_GUILD_MY_INFO : PAGE_GUILD_CREATE),
        GoalType.PVP_TIMES => To(PAGE_PVP),
        GoalType.QUEST_VISIT or GoalType.VISIT_HERO or GoalType.GIFT or GoalType.LEARN_PROPERTY or GoalType.VS_PRACTICE => To(PAGE_CITY_MANSION),
        GoalType.QUEST or GoalType.RANK or GoalType.NUM_CONTRIBUE or GoalType.NUM_FARM_BUILD => To(PAGE_CITY_CITY_HALL),
        GoalType.EQUIP_FORGE or (>= GoalType.MAKE_WEAPON_GREEN and <= GoalType.MAKE_WEAPON_ORANGE) => To(PAGE_WEAPON_FORGE_MAIN),
        GoalType.EQUIP_STRENGTHEN or GoalType.EQUIP_RESET => To(PAGE_WEAPON_LIST),
        GoalType.MINWAR_NUM or GoalType.BIOGRAPHY_HERO or GoalType.BIOGRAPHY_COUNTRY or GoalType.BIOGRAPHY_COUNTRY_CHAPTER => To(PAGE_BIO),
        _ => To(""),
    };

    private static (string Page, object? Data) To(string page, object? data = null) => (page, data);
}
