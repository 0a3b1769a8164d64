namespace Hufu.Protocol;

/// <summary>The money with which players of the local servers pay in the shop, instead of real money.</summary>
public static class PlayMoney
{
    /// <summary>The user attribute that contains the player's balance of play money. Only the local servers use it.</summary>
    public const uint Key = 109200;
}
