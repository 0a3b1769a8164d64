namespace Hufu.Protocol;

/// <summary>The play money for the store on the player's own machine. Only the local servers support it.</summary>
public static class PlayMoney
{
    /// <summary>The user attribute that contains the player's balance of play money. Only the local servers use it.</summary>
    public const uint Key = 109200;
}
