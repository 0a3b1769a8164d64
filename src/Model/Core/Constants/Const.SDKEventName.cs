/*
 * Fixes the spelling of the event names, which the receiving statistics can only tell apart by
 * their exact text, so changing a value starts a new event there instead of renaming the old one.
 */
namespace Hufu.Game.Core;

public static partial class Const
{
    /// <summary>Names of the events that are reported to the platform's statistics.</summary>
    public static class SDKEventName
    {
        public const string COMPLETENEWGUIDE = "completeNewGuide";
        public const string CREATEGUILD = "createGuild";
        public const string SECONDDAY_RETENTION = "secondDayRetention";
        public const string SEVENDAY_RETENTION = "sevenDayRetention";
        public const string GETFINALONLINEAWARD = "getFinalOnlineAward";
        /// <summary>
        /// From here to RECHARGE_FIRST the values use underscores, while the others are in camel
        /// case; keep each value's own style.
        /// </summary>
        public const string LOADING_START = "loading_start";
        public const string LOADING_COMPLETE = "loading_complete";
        public const string AGREE_AGREEMENT = "agree_agreement";
        public const string REGIST_START = "registration_start";
        public const string REGIST_COMPLETE = "registration_complete";
        public const string RECHARGE_FIRST = "first_recharge";
        public const string OPENUSERCENTER = "onClickOpenSDKUserCenter";
        public const string OPENCUSTOMERSERVICE = "onClickOpenSDKCustomerService";
    }
}
