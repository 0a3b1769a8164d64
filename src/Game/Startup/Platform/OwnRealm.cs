using Hufu.Game.Platform;

namespace Hufu.Game.Startup.Platform;

/// <summary>
/// The game servers that run in this program. Players need no password for their accounts, because the save file is on this device.
/// </summary>
/// <param name="LoginAddress">Host and port of the login server.</param>
/// <param name="Key">Gives access to every account on these servers.</param>
/// <param name="FindGuest">Returns the name of the guest account to use, or null if these servers have none. The argument is the name of the guest
/// account that was last used on this device.</param>
public sealed record OwnRealm(string LoginAddress, string Key, Func<string, string?> FindGuest)
{
    private static OwnRealm? present;

    /// <summary>The servers that run in this program. Null while the game uses servers outside of it.</summary>
    public static OwnRealm? Current
    {
        get => present?.LoginAddress == RemoteConfig.Instance.LoginAddress ? present : null;
        set => present = value;
    }
}
