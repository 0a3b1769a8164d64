using Hufu.Protocol;

namespace Hufu.Game.RedPoints;

/// <summary>Whether the reward for the first purchase waits.</summary>
public sealed class UITipsShop
{
    public bool GetFirstRechargeAwardState() =>
        (int)Player.PlayerAttributeData.GetUserAttrValue(USER_ATTR.SVR_FOREVER_RECHARGE_TOTAL) > 0
        && !Player.GetFirstRechargeReward;
}
