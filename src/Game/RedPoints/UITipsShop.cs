using Hufu.Game.Ui;

namespace Hufu.Game.RedPoints;

/// <summary>Red point for the reward of the first purchase.</summary>
public sealed class UITipsShop
{
    public bool GetFirstRechargeAwardState() => FirstRechargeOffer.IsEarned && !FirstRechargeOffer.IsTaken;
}
