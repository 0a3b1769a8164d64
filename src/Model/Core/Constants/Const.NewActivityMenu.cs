namespace Hufu.Game.Core;

public static partial class Const
{
    /// <summary>Pages of the timed activities and the preference keys they share.</summary>
    public static class NewActivityMenu
    {
        public const string PAGE_PUSH_GIFT = "PagePushGift";
        public const string PAGE_FIRSTRECHARGE_MSXT = "PageNewActivityFirstRecharge";

        /// <summary>Lists the activities whose state pages have saved on this machine.</summary>
        public const string NEWACTIVITY_PLAYERPREFS_VALUE = "NEWACTIVITY_PLAYERPREFS_VALUE";

        /// <summary>With the number of an activity: that state.</summary>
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
