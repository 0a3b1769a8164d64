using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Tables;
using static Hufu.Game.RedPoints.ActivityId;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Pages.Activities;

/// <summary>An activity in the list: its pictures, and where the player can make progress in it.</summary>
/// <param name="Page">The activity's own page. Empty if the list itself shows the activity's stages.</param>
internal sealed record ActivityEntry(int Id, int Tip, string Icon, string Painting = "", GoalType Goal = GoalType.INVALID, string Page = "")
{
    /// <summary>The activities in which the player gets an award for each completed stage, in the order of their tabs.</summary>
    public static ActivityEntry[] Boards { get; } =
    [
        new(ActivityChuJiangId, ActivityTip.Rank, "Event_Rank", "throne", GoalType.RANK),
        new(ActivityCampBaseId, ActivityTip.CampBase, "Event_Camp", "camp", GoalType.CAMP_BASE),
        new(Draws, ActivityTip.Draws, "Daily_4", "tavern", GoalType.FEAST),
        new(ActivityBarrackId, ActivityTip.Training, "Daily_9", "city_barrack", GoalType.CAMP_SOLDIERS),
        new(ActivitySiegeKill, ActivityTip.Kills, "Daily_5", "battle_fire", GoalType.RESOURCE_SOILDER),
        new(Spending, ActivityTip.Spending, "Daily_12", "city_market", GoalType.MALL),
        new(ResourceScore, ActivityTip.ResourceScore, "Daily_8", "mine", GoalType.RESOURCE_ANY),
        new(BorderScore, ActivityTip.BorderScore, "Event_Border", "wall", GoalType.BORDER_ATTACK_SOLDIERS),
        new(WeaponScore, ActivityTip.WeaponScore, "Event_Forge", "training", GoalType.EQUIP_FORGE),
        new(WarScore, ActivityTip.WarScore, "Event_Siege", "battle_siege", GoalType.ENTER_WORLD_WAR),
    ];

    public static ActivityEntry[] Offers { get; } =
    [
        new(FirstRecharge, ActivityTip.FirstRecharge, "Event_First", Page: PAGE_ACTIVITYRECHGIVEHERO),
        new(SmallDailyOffers, ActivityTip.SmallWeekBox, "Event_Small", Page: PAGE_ACTIVITY_RECHARGE_EVERYDAY_MINI),
        new(DailyOffers, ActivityTip.WeekBox, "Event_Daily", Page: PAGE_ACTIVITY_RECHARGE_EVERYDAY),
        new(SingleRecharge, ActivityTip.SingleRecharge, "Event_Single", Page: PAGE_ACTIVITYRECHARGEONCE),
        new(TotalRecharge, ActivityTip.TotalRecharge, "Event_Total", Page: PAGE_ACTIVITYWORLDWARUI),
        new(WeekCard, ActivityTip.WeekCard, "Event_Week", Page: PAGE_ACTIVITY_WEEK_CARD_UI),
        new(MonthCard, ActivityTip.MonthCard, "Event_Month", Page: PAGE_ACTIVITY_WEEK_CARD_UI),
        new(GiftCode, ActivityTip.GiftCode, "Event_Code", Page: PAGE_ACTIVITY_GIFT_EXCHANGE),
    ];

    public string Name => Util._T($"LOC_ACTIVITY_{Id}");

    /// <summary>The daily score that the activity's stages are measured by; null if they don't depend on a score.</summary>
    public DailyScoreType? Score => Id switch
    {
        BorderScore => DailyScoreType.BORDER_KILL,
        ResourceScore => DailyScoreType.FORCE_RESOURCE,
        WeaponScore => DailyScoreType.WEAPON,
        WarScore => DailyScoreType.WORLD_WAR,
        _ => null,
    };
}
