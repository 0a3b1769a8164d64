/*
 * Runs the shared daily offers page with its own offer ids, attribute keys and claim message.
 */
using Hufu.Protocol;
using Hufu.Tables;

namespace Hufu.Pages.Activities;

/// <summary>The cheap daily offers.</summary>
public sealed class RechargeEveryDayMini() : DailyOffersPage(
    RECHARGE_START_ID, USER_ATTR.SVR_DAY_RECHARGE_BOX_MINI_KEY, USER_ATTR.SVR_WEEK_RECHARGE_BOX_MINI_DAYS, USER_ATTR.SVR_WEEK_RECHARGE_BOX_MINI_TAKEN,
    ActivityParameter.WEEK_RECHARGE_AWARD_MINI, MessageId.CSGetSingleDayRechargeWeekAwardMini)
{
    /// <summary>
    /// The offer at place 2 has id 12 + 2 = 14.
    /// </summary>
    private const int RECHARGE_START_ID = 12;

    protected override void CheckTip() => Tips.GetRechargeBoxMiniAward();
}
