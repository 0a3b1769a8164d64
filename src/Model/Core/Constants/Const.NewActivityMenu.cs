namespace Hufu.Game.Core;

public static partial class Const
{
    /// <summary>Names of the pages of timed activities, and the preference keys that these pages share.</summary>
    public static class NewActivityMenu
    {
        public const string PAGE_PUSH_GIFT = "PagePushGift";
        public const string PAGE_FIRSTRECHARGE_MSXT = "PageNewActivityFirstRecharge";

        /// <summary>
        /// Name of the preference that lists all activities with a saved state. The list consists of the activities' ids, separated by underscores.
        /// For the states themselves, see <see cref="SET_PLAYERPREFS_VALUE"/>.
        /// </summary>
        public const string NEWACTIVITY_PLAYERPREFS_VALUE = "NEWACTIVITY_PLAYERPREFS_VALUE";

        /// <summary>The state of each activity is saved under this name, followed by the activity's id.</summary>
        public const string SET_PLAYERPREFS_VALUE = "NEW_ACTIVITY_DATA_SAVE_";

        public const string PAGE_GIFT_BAG = "PageNewActivityGiftUI";
        public const string PAGE_EXCHANGE = "PageNewActivityExchangeUI";
        public const string PAGE_INTEGRAL = "PageNewActivityIntegral";
        public const string PAGE_ACCUMULATIVE = "PageNewActivityAccumulative";
        public const string PAGE_SHOP = "PageNewActivityShop";
        public const string PAGE_ACCUMULATIVE_RECHARGE = "PageNewActivityAccumulativeRecharge";
        public const string PAGE_SMALL_RECHARGE = "PageNewActivitySmallRecharge";
        public const string PAGE_HOLIDAY_SIGN_IN = "PageNewActivityHolidaySignIn";
        public const string PAGE_SEVENDAY_SIGN_IN = "PageNewActivitySevenDaySignIn";
        public const string PAGE_ROULETTE = "PageNewActivityRoulette";
        public const string PAGE_REBATE = "PageNewActivityRebate";
        public const string PAGE_LIMIT_GIFT = "PageNewActivityLimitGift";
        public const string PAGE_SIEGE_CITY = "PageNewActivitySiegeCity";
    }
}
