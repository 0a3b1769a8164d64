using Hufu.Game.Platform;

namespace Hufu.Game.Startup.Platform;

/// <summary>The game servers that run in this program. The game can sign in to any account on these servers without a password.</summary>
/// <param name="LoginAddress">Host and port of the login server.</param>
/// <param name="Key">Secret that the game sends to sign in without a password.</param>
/// <param name="FindGuest">Returns the name of the guest account to use, or null if there is none on these servers. The argument is the name of the
/// guest account that was last used on this device. If possible, this account is returned.</param>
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
