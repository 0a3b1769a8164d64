using Hufu.Game.Ui;

namespace Hufu.Game.RedPoints;

/// <summary>Red dot for the award that the player gets for their first purchase.</summary>
public sealed class UITipsShop
{
    public bool GetFirstRechargeAwardState() => FirstRechargeOffer.IsEarned && !FirstRechargeOffer.IsTaken;
}
