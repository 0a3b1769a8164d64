using Hufu.Game.Core;
using Hufu.Protocol;
using Hufu.Tables;

namespace Hufu.Pages.Activities;

/// <summary>Page with daily offers. The page <see cref="RechargeEveryDayMini"/> contains cheaper ones.</summary>
public sealed class RechargeEveryDay() : DailyOffersPage(
    RECHARGE_START_ID, USER_ATTR.SVR_DAY_RECHARGE_BOX_KEY, USER_ATTR.SVR_WEEK_RECHARGE_BOX_DAYS, USER_ATTR.SVR_WEEK_RECHARGE_BOX_TAKEN,
    ActivityParameter.WEEK_RECHARGE_AWARD, MessageId.CSGetSingleDayRechargeWeekAward)
{
    private const int RECHARGE_START_ID = 9;

    protected override void CheckTip() => Tips.GetRechargeBoxAward();

    /// <summary>Returns the first three items of an offer's award. The page shows no more than these.</summary>
    protected override IEnumerable<Util.CommonAwardItem> ThingsOf(int awardId) => Util.GetAwardAwardData(awardId) is not { } row ? [] :
    [
        new() { Type = row.Item1Type, Id = row.Item1Id, Number = row.Item1Num },
        new() { Type = row.Item2Type, Id = row.Item2Id, Number = row.Item2Num },
        new() { Type = row.Item3Type, Id = row.Item3Id, Number = row.Item3Num },
    ];
}
