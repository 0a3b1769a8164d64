namespace Hufu.Protocol;

/// <summary>The play money for the store on the player's own machine. Only the local servers support it.</summary>
public static class PlayMoney
{
    /// <summary>The user attribute that contains the player's balance. No other server uses it.</summary>
    public const uint Key = 109200;
}
