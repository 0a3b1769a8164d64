using Hufu.Game.Ui;

namespace Hufu.Game.RedPoints;

/// <summary>Whether the reward for the first purchase waits.</summary>
public sealed class UITipsShop
{
    public bool GetFirstRechargeAwardState() => FirstRechargeOffer.IsEarned && !FirstRechargeOffer.IsTaken;
}
