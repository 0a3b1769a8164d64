using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.World;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.RedPoints.ActivityId;
using static Hufu.Protocol.USER_ATTR;

namespace Hufu.Game.RedPoints;

/// <content>Red dots of activities with award stages, daily scores, shops, lucky draws, prize wheels, exchanges and invaders.</content>
public sealed partial class UITipsActive
{
    private const string ShopTimeKey = "UITipsActivityShop_Test_1";
    private const int RechargeShops = 3;
    private const int RankFields = 5;
    private const int Unvisited = 0;
    private const int Visited = 1;
    private const int DefaultGoldPerDraw = 500;
    private const int DefaultMoneyPerDraw = 500;

    /// <summary>
    /// Marks a shop as visited. A shop that the player hasn't visited yet has a red dot. Only for the three shops that open after the player has paid
    /// enough money.
    /// </summary>
    /// <param name="key">Number of the shop, from 1 to 3.</param>
    public static void SetActivityReadPlayerPrefs(int key)
    {
        if (key is >= 1 and <= RechargeShops && Preferences.GetInt(VisitKey(key), Visited) == Unvisited)
            Preferences.Set(VisitKey(key), Visited);
    }

    public void GetChuJiangAward() => CheckStages(ActivityTip.Rank, ActivityChuJiangId, RankFields);

    public void GetCampBuildingAward() => CheckStages(ActivityTip.CampBase, ActivityCampBaseId);

    public void GetCampBarrackAward() => CheckStages(ActivityTip.Training, ActivityBarrackId);

    public void GetSiegeKillAward() => CheckStages(ActivityTip.Kills, ActivitySiegeKill);

    public void GetDrawCardGiveAward() => CheckStagesWithThings(ActivityTip.Draws, Draws);

    public void GetCumulativeConsumptionAward() => CheckStagesWithThings(ActivityTip.Spending, Spending);

    public void GetBorderKillAward() => CheckScore(ActivityTip.BorderScore, DailyScoreType.BORDER_KILL);

    public void GetCollctrResourceAward() => CheckScore(ActivityTip.ResourceScore, DailyScoreType.FORCE_RESOURCE);

    public void OnGetWorldWeaponAward() => CheckScore(ActivityTip.WeaponScore, DailyScoreType.WEAPON);

    public void GetWorldWarAward() => CheckScore(ActivityTip.WarScore, DailyScoreType.WORLD_WAR);

    /// <summary>Hides the red dot of the activity shop until the given time, in Unix seconds.</summary>
    public void ChangeAcitivtyShopTips(int time)
    {
        Preferences.Set(ShopTimeKey, time);
        GetActivityShopTips();
    }

    public void GetActivityShopTips()
    {
        var now = (int)Util.GetTimestamp();
        if (!Preferences.Has(ShopTimeKey))
            Preferences.Set(ShopTimeKey, now);
        Tell(ActivityTip.Shop, Preferences.GetInt(ShopTimeKey) < now);
    }

    public void GetReChargeOpenShop1() => CheckRechargeShop(0);

    public void GetReChargeOpenShop2() => CheckRechargeShop(1);

    public void GetReChargeOpenShop3() => CheckRechargeShop(2);

    /// <summary>
    /// Updates the red dot for the lucky draw, an event in which players win random prizes. The dot is shown while the player has tries left.
    /// </summary>
    public void GetSprintDrawTips() => GetAttr(SVR_DAY_LUCK_DRAW_CONSUM, () => Ask(MessageId.CSLuckDraw, null, (SCLuckDraw drawn) =>
    {
        var (gold, money) = Parameter(ActivityParameter.LUCKDRAW_SCORE_NUM)?.Split(';') is [var first, _, var third]
            && int.TryParse(first, out var spent) && int.TryParse(third, out var paid) ? (spent, paid) : (DefaultGoldPerDraw, DefaultMoneyPerDraw);
        var byGold = gold > 0 ? Value(SVR_DAY_LUCK_DRAW_CONSUM) / gold : 0;
        var byMoney = money > 0 ? Paid(SVR_DAY_MAX_SIGNLE_RECHARGE_RECORD) / money : 0;
        var earned = 1 + byGold + byMoney;
        Tell(ActivityTip.SpringDraw, earned > drawn.Drawnum);
    }, showsError: true));

    public void GetRouletteTips21() => CheckWheel(ActivityTip.Wheel1, 0);

    public void GetRouletteTips22() => CheckWheel(ActivityTip.Wheel2, 1);

    public void GetRouletteTips23() => CheckWheel(ActivityTip.Wheel3, 2);

    public void OnGetExchangeActRedpoint1() => GetAttr(CLI_FOREVER_ACTIVITY_KEY_EXCHAENGE_1, GetExchangeActRedpoint);

    public void OnGetExchangeActRedpoint2() => GetAttr(CLI_FOREVER_ACTIVITY_KEY_EXCHAENGE_2, GetExchangeActRedpoint);

    public void OnGetExchangeActRedpoint3() => GetAttr(CLI_FOREVER_ACTIVITY_KEY_EXCHAENGE_3, GetExchangeActRedpoint);

    public void OnGetExchangeActRedpoint4() => GetAttr(CLI_FOREVER_ACTIVITY_KEY_EXCHAENGE_4, GetExchangeActRedpoint);

    public void GetExchangeActRedpoint() => Ask(MessageId.ReqExChangeTimes, null, (ReqExChangeTimesAck times) =>
    {
        foreach (var (index, row) in ExchangeActivityActivityTable.Instance.findOpen().Index())
            reqExChangeActTimes(times, row.ActivityID, index);
    }, showsError: true);

    public void reqExChangeActTimes(ReqExChangeTimesAck msg, int id, int index) => AskLeftTime(id, seconds =>
        Tell(ActivityTip.ActivityExchangeIndex + index, seconds > 0 && UIUpdateTips.Instance.uiTipsExcAct.GetExchangeActRedpointById(id, msg)));

    /// <summary>
    /// Updates the red dots for invaders. Each group of invaders has its own red dot, which is only shown while the group is on the map.
    /// </summary>
    public void GetBarbariansTip()
    {
        var world = WorldData.Instance;
        lit.RemoveWhere(static tip => tip is >= ActivityTip.Barbarians and < ActivityTip.ActivityExchangeIndex);
        foreach (var (place, legion) in world.BarbariansMonstersIndex.Index())
            SetState(ActivityTip.Barbarians + place, world.GetBarbariansMonsterByUid(legion)?.PointPaths.Count > 0);
    }

    private static string VisitKey(int shop) => $"ActivityShop{shop}OpenTip";

    private void CheckStages(int tip, int activity, int leastFields = 2) => GetAttr(ActivityHelper.GetTakenKey(activity), () =>
    {
        if (ActivityStage.Of(activity, leastFields) is { } stages)
            TellIfRunning(tip, activity, IsDue(Needs(stages), ActivityHelper.GetCount(activity), Value(ActivityHelper.GetTakenKey(activity))));
    });

    /// <summary>
    /// Updates the red dot of an activity with several stages. The red dot appears if the player can claim the award of a stage. Awards without items
    /// don't count.
    /// </summary>
    private void CheckStagesWithThings(int tip, int activity) => GetAttr(ActivityHelper.GetTakenKey(activity), () =>
    {
        if (ActivityStage.Of(activity) is not { } stages)
            return;
        var needs = stages.Select(static stage => Util.GetAwardAwardData(stage.AwardId) is { Item1Num: not 0 } ? stage.Need : int.MaxValue);
        Tell(tip, IsDue(needs, ActivityHelper.GetCount(activity), Value(ActivityHelper.GetTakenKey(activity))));
    });

    /// <summary>Updates the red dot for the awards of one type of daily score.</summary>
    private void CheckScore(int tip, DailyScoreType type) => GetAttr(ActivityHelper.GetScoreKey(type), () =>
    {
        var rows = ActivityDailyScoreAwardTable.Instance.filter(row => row.TYPE == type);
        var reached = rows.Count(row => row.TargetScore <= Value(ActivityHelper.GetScoreKey(type)));
        Ask(MessageId.CSDailyScoreAward, null, (DailyScoreAwardNtf taken) =>
            Tell(tip, reached > 0 && taken.Id.Count(id => rows[0].ID <= id && id <= rows[^1].ID) < reached));
    });

    /// <summary>Updates the red dot of a shop that only opens for players who have paid enough money.</summary>
    private void CheckRechargeShop(int place) => GetAttr(CLI_FOREVER_ACTIVITY_KEY_RECHARGE_SHOP_1 + (uint)place, () =>
    {
        var activity = RechargeShop + place;
        var visit = VisitKey(place + 1);
        if (GetAactiveTime(activity) is not { } time || !int.TryParse(ActivityStage.RowOf(activity)?.Param, out var need))
            return;
        if (Paid(STR_FOREVER_ACTIVITY_SHOP_1_NUM + (uint)place) >= need)
        {
            Preferences.Set($"ActivityShop{place + 1}EndTime", (int)time.EndTime);
            Preferences.Set(visit, Preferences.GetInt(visit, Unvisited));
        }

        var day = (Timer.Now.Date.AddHours(Util.DayStart) - Util.ConvertDateTime(time.StartTime)).Days;
        var hasTakenPresent = ActivityHelper.IsTaken(Value(CLI_FOREVER_ACTIVITY_KEY_RECHARGE_SHOP_1 + place), day);
        var isUnvisited = Preferences.GetInt(visit, Visited) == Unvisited;
        Tell(ActivityTip.RechargeShop + place, ActivityStage.Of(activity)!.Count >= day && (!hasTakenPresent || isUnvisited));
    });

    private void CheckWheel(int tip, int place)
    {
        if (ActivityStage.Of(Wheel + place) is { } stages)
            SetState(tip, IsDue(Needs(stages), Value(STR_FOREVER_ACTIVITY_TURN_1_NUM + place), Value(CLI_FOREVER_ACTIVITY_KEY_TURN_1 + place)));
    }
}
