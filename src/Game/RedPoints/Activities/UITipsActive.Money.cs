using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.RedPoints.ActivityId;
using static Hufu.Protocol.USER_ATTR;

namespace Hufu.Game.RedPoints;

/// <content>Updates the red dots of activities that depend on payments: recharges, cards, rebates and funds.</content>
public sealed partial class UITipsActive
{
    /// <summary>To open the weekly box, the player must have bought something on this many days.</summary>
    private const int MAX_RECHARGE_NUM = 4;

    /// <summary>
    /// Number of bits that store whether the player has claimed one rebate award. The bits of all awards are stored in a single integer. An award is
    /// claimed if any of its bits is set.
    /// </summary>
    private const int ActivityRebateLength = 8;

    private const int RebateFields = 5;
    private const int LeastFirstRecharge = 6;
    private const int Hundredths = 100;
    private const int LevelsOfFundStage = 10;

    /// <summary>
    /// Whether the player has claimed every award of the rebate activity. Only updated by <see cref="GetRebateAward"/>, and false before.
    /// </summary>
    public bool IsFinishRebate { get; private set; }

    private static uint PaidEver => Value(SVR_FOREVER_RECHARGE_TOTAL) / Hundredths;

    public void GetIsGetFirstAward() => GetAttr(SVR_FOREVER_RECHARGE_TOTAL, () =>
        Tell(ActivityTip.FirstRecharge, Value(SVR_FOREVER_RECHARGE_TOTAL) >= LeastFirstRecharge && !Player.GetFirstRechargeReward));

    public void OnGetWeekCardAward() => GetAttr(CLI_FOREVER_ACTIVITY_KEY_WEEK_CARD, GetWeekCardAward);

    /// <summary>Updates the red dot for the weekly card. If the server reports an error, the player is treated as if they had no card.</summary>
    public void GetWeekCardAward() => NetHelper.reqQueryDiscountCardInfo(call =>
    {
        var card = call.Response is { Error: ErrorCode.NoError } reply ? reply.GetData<SCQueryDiscountCardInfoAck>() : null;
        TellOfCard(ActivityTip.WeekCard, CardTerm.OfWeek(card));
    });

    public void GetMonthTotalAward() => GetAttr(SVR_FOREVER_DISCOUNT_MONTH_EXPIRE_TS, () => GetAttr(SVR_FOREVER_LAST_GET_DISCOUNT_MONTH_AWARD_TS, () =>
        TellOfCard(ActivityTip.MonthCard, CardTerm.OfMonth)));

    public void GetRechargeBoxAward() => CheckWeekBox(ActivityTip.WeekBox, SVR_WEEK_RECHARGE_BOX_DAYS, SVR_WEEK_RECHARGE_BOX_TAKEN);

    public void GetRechargeBoxMiniAward() => CheckWeekBox(ActivityTip.SmallWeekBox, SVR_WEEK_RECHARGE_BOX_MINI_DAYS, SVR_WEEK_RECHARGE_BOX_MINI_TAKEN);

    public void GetRechargeOne() => GetAttr(SVR_DAY_MAX_SIGNLE_RECHARGE_RECORD, OnGetRechargeOne);

    public void OnGetRechargeOne() => Tell(ActivityTip.SingleRecharge, int.TryParse(Parameter(ActivityParameter.SINGLE_RECHARGE_LIMIT), out var limit)
        && Paid(SVR_DAY_MAX_SIGNLE_RECHARGE_RECORD) >= limit && Value(SVR_DAY_MAX_SIGNLE_RECHARGE_RECORD_AWARD) == 0);

    public void GetRechargeTotalAward() => GetAttr(SVR_FOREVER_RECHARGE_NEW_ACTIVITY_RECORD, () =>
    {
        if (ActivityHelper.GetTotalRechargeStages() is { } stages)
            Tell(ActivityTip.TotalRecharge, IsDue(Needs(stages), Paid(SVR_FOREVER_RECHARGE_NEW_ACTIVITY), Value(SVR_FOREVER_RECHARGE_NEW_ACTIVITY_RECORD)));
    });

    public void GetRebateAward() => CheckRebate(ActivityTip.Rebate, ActivityRebateId, CLI_FOREVER_ACTIVITY_KEY_RECHARGE_1_IN_4);

    public void GetRebateHighAward() => CheckRebate(ActivityTip.HighRebate, ActivityRebateHighId, CLI_FOREVER_ACTIVITY_KEY_RECHARGE_1_IN_4_EXTRA);

    public void GetDailyRechargeAward() => GetAttr(SVR_DAY_MAX_SIGNLE_RECHARGE_RECORD, () =>
    {
        var paid = Paid(SVR_DAY_MAX_SIGNLE_RECHARGE_RECORD);
        var reached = ActivityCumulativeRechargeTable.Instance.filter(static _ => true)
            .Where((row, place) => row.ID == place + 1 && row.Open == 1 && row.Num <= paid).ToList();
        Ask(MessageId.CSCumulativeRechargeReq, null, (CSCumulativeRechargeAck taken) =>
            Tell(ActivityTip.DailyRecharge, reached.Exists(row => !taken.Id.Contains((uint)row.ID))));
    });

    /// <summary>
    /// Updates the red dot of the fund. The dot is shown if the player can collect an award from the fund. There are awards for certain player
    /// levels, but only for players who have paid a minimum amount.
    /// </summary>
    public void GetJiJinAward() => GetAttr(CLI_FOREVER_ACTIVITY_KEY_FIGHT_FUND, () =>
    {
        if (!int.TryParse(ActivityStage.RowOf(ActivityJijinId)?.Param, out var least) || PaidEver < least)
            return;
        var taken = Value(CLI_FOREVER_ACTIVITY_KEY_FIGHT_FUND);
        TellIfRunning(ActivityTip.Fund, ActivityJijinId, ActivityStage.Of(ActivityJijinId)!.Exists(stage =>
            stage.Need <= Player.PlayerLevel && (taken & (1u << (stage.Need / LevelsOfFundStage - 1))) == 0));
    });

    public void GetJiJinAward_1() => GetAttr(CLI_FOREVER_ACTIVITY_KEY_NEWFIGHTFUND, () => NewJiJingAward(ActivityLevelJijinId, ActivityTip.LevelFund));

    public void GetJiJinAward_2() => GetAttr(CLI_FOREVER_ACTIVITY_KEY_HIGHFIGHTFUND, () => NewJiJingAward(HighFund, ActivityTip.HighFund));

    /// <summary>Updates the red dot of a fund. It is shown if the player has bought the fund and can collect an award from it.</summary>
    public void NewJiJingAward(int activityId, int index)
    {
        if (ActivityStage.RowOf(activityId) is not { } row || !int.TryParse(row.Param, out _))
            return;
        var isBought = Value(activityId == HighFund ? CLI_FOREVER_ACTIVITY_KEY_HIGHFIGHTFUND_FLAG : CLI_FOREVER_ACTIVITY_KEY_NEWFIGHTFUND_FLAG) == 1;
        TellIfRunning(index, activityId, isBought && IsDue(Needs(ActivityStage.Of(activityId)!), Player.PlayerLevel, Value(row.AttrKey)));
    }

    private void TellOfCard(int tip, CardTerm card)
    {
        StaleBy(card.End);
        Tell(tip, card.Runs && !card.IsClaimedToday);
    }

    private void CheckWeekBox(int tip, uint days, uint taken) => GetAttr(days, () => Tell(tip, Value(days) >= MAX_RECHARGE_NUM && Value(taken) == 0));

    private void CheckRebate(int tip, int activity, uint claims) => GetAttr(SVR_FOREVER_RECHARGE_TOTAL, () => GetAttr(claims, () =>
    {
        if (ActivityStage.Of(activity, RebateFields) is not { } levels)
            return;
        var unclaimed = levels.Where((_, level) => (byte)(Value(claims) >> (level * ActivityRebateLength)) == 0).ToList();
        if (activity == ActivityRebateId)
            IsFinishRebate = unclaimed.Count == 0;
        Tell(tip, unclaimed.Exists(static level => level.Need <= PaidEver));
    }));
}
