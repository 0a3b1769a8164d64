using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.Net;
using Hufu.Protocol;

namespace Hufu.Game.Ui;

/// <summary>
/// The award for the first purchase: a hero that depends on the player's country. Also knows whether the player has earned and collected the award.
/// </summary>
/// <param name="Hero">Id of the hero's card.</param>
/// <param name="Picture">The picture of the offer.</param>
/// <param name="NameSprite">The sprite that shows the hero's name in brush strokes.</param>
/// <param name="Showcase">The page that presents the hero.</param>
public sealed record FirstRechargeOffer(int Hero, string Picture, string NameSprite, string Showcase)
{
    private static readonly Dictionary<int, FirstRechargeOffer> byForce = new()
    {
        [3] = new(14, "UI_Recharge/shop_guojia", "guojia", "RechargeEffectShow_GJ"),
        [5] = new(23, "UI_Recharge/shop_yueying", "huangyueying", "RechargeEffectShow_HYY"),
        [6] = new(19, "UI_Recharge/zhouyuActivity", "Rechargezhouyuzi", "RechargeEffectShow_ZY"),
    };

    /// <summary>The offer for the player's country. Null if there is no such offer.</summary>
    public static FirstRechargeOffer? OfPlayer => byForce.GetValueOrDefault(Player.ForceId);

    public static bool IsEarned => (int)Player.PlayerAttributeData.GetUserAttrValue(USER_ATTR.SVR_FOREVER_RECHARGE_TOTAL) > 0;

    public static bool IsTaken => Player.GetFirstRechargeReward;

    public static void Claim() => MenuManager.Instance.Ask(done => NetHelper.reqFirstRechargeAward(done), static () =>
    {
        if (OfPlayer is { } offer)
            Newcomers.Queue(offer.Hero, Newcomers.ByPurchase);
        Player.GetFirstRechargeReward = true;
        Player.GetSomeUserData();
        Player.OnFirstRechargeRewarded.Raise();
        var pages = MenuManager.Instance;
        pages.sendEvent(Const.UIEvents.TIPS_ACTIVE_EVENT);
        pages.sendEvent(Const.UIEvents.TIPS_MINIUI_EVENT);
        pages.sendEvent(Const.UIEvents.EVENT_UPDATE_FIRST_RECHARGE_PANEL_BTN_STATE);
        pages.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_TIPS);
    });
}
