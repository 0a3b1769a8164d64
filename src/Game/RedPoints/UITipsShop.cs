using Hufu.Game.Ui;

namespace Hufu.Game.RedPoints;

/// <summary>Checks whether the player can claim the award for their first purchase. The shop then shows a red dot.</summary>
public sealed class UITipsShop
{
    public bool GetFirstRechargeAwardState() => FirstRechargeOffer.IsEarned && !FirstRechargeOffer.IsTaken;
}
