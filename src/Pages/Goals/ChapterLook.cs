using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Tables;

namespace Hufu.Pages.Goals;

/// <summary>Provides the pictures for chapters and goals, and the text that tells the story of a chapter.</summary>
internal static class ChapterLook
{
    private static readonly string[] places = ["hut_storm", "city_barrack", "city_mansion", "duel", "study", "banquet", "battle_siege", "throne"];

    public static Texture? Painting(LocalGoalChapterItem chapter) =>
        ResourceManager.getBackground(places[Math.Max(0, chapter.ChapterId - 1) % places.Length]);

    /// <summary>Returns the text that opens the chapter's story, or the text that ends it if the player has claimed all awards.</summary>
    public static string Story(LocalGoalChapterItem chapter) =>
        Util._T(chapter.IsAwardDue || chapter.IsAwardTaken ? $"LOC_GOAL_CHAPTER_END_{chapter.ChapterId}" : chapter.Row?.SubTitle ?? "");

    /// <summary>Returns a picture of the place that a goal leads to; null if the goal has no particular place.</summary>
    public static Texture? Painting(GoalType goal) => PlaceOf(goal) is { } place ? ResourceManager.getBackground(place) : null;

    private static string? PlaceOf(GoalType goal) => goal switch
    {
        GoalType.CAMP_BASE or GoalType.ADVANTURE => "camp",
        GoalType.CAMP_MARKET or GoalType.CAMP_COIN or GoalType.CAMP_COIN_TIMES or GoalType.MARKET_QUEST_SHOP or GoalType.MALL => "city_market",
        GoalType.CAMP_FARMLAND or GoalType.CAMP_PROVISIONS or GoalType.CAMP_PROVISIONS_TIMES or GoalType.NUM_FARM_BUILD => "city_farm",
        GoalType.CAMP_BARRACK or GoalType.CAMP_SOLDIERS or GoalType.NUM_RECRUIT_SOLDIER => "city_barrack",
        GoalType.CAMP_ARMORY or (>= GoalType.EQUIP_FORGE and <= GoalType.MAKE_WEAPON_ORANGE) => "smithy",
        GoalType.CYCLE_BATTLE or GoalType.RESOURCE_SOILDER or (>= GoalType.RESOURCE_SOILDER_PROVISION and <= GoalType.RESOURCE_SOILDER_IRON) => "battle",
        GoalType.FEAST or GoalType.NUM_TEN_RAFFLE_HERO or GoalType.GET_HERO or GoalType.CHECK_RANK_HERO_NUM => "tavern",
        GoalType.BANQUET or GoalType.NUM_BANQUET => "banquet",
        GoalType.QUEST or GoalType.RANK or GoalType.NUM_CONTRIBUE => "city_hall",
        GoalType.GIFT or GoalType.LEARN_PROPERTY or GoalType.VISIT_HERO or GoalType.QUEST_VISIT => "city_mansion",
        GoalType.VS_PRACTICE or GoalType.PVP_TIMES or GoalType.HERO_CHALLGE => "duel",
        GoalType.HERO_STAR_UP or GoalType.LEARN_SKILL or GoalType.CHECK_HERO_LV or GoalType.CHECK_HERO_STAR_LV => "training",
        GoalType.BIOGRAPHY_HERO or GoalType.BIOGRAPHY_COUNTRY or GoalType.BIOGRAPHY_COUNTRY_CHAPTER => "study",
        GoalType.RESOURCE_ANY or GoalType.FORCE_RESOURCE_COL_TIMES or (>= GoalType.RESOURCE_PROVISIONS and <= GoalType.RESOURCE_IRON) => "mine",
        GoalType.ENTER_WORLD_WAR or GoalType.WORLD_WAR or GoalType.WORLD_WAR_EXPLOIT => "battle_siege",
        GoalType.BORDER_ATTACK_SOLDIERS or GoalType.BORDER_ATTACK_TEAM => "wall",
        _ => null,
    };
}
