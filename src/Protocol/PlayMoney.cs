namespace Hufu.Protocol;

/// <summary>The money for which the store of one machine sells. Only the servers of that machine know it.</summary>
public static class PlayMoney
{
    /// <summary>The user attribute that tells a player how much he has left; no other server uses it.</summary>
    public const uint Key = 109200;
}
