using Hufu.Game.Platform;

namespace Hufu.Game.Startup.Platform;

/// <summary>The realm of the servers that run in this program. Its file is the player's, so he needs no password for any account in it.</summary>
/// <param name="LoginAddress">Host and port of its login server.</param>
/// <param name="Key">Shown there it opens every account.</param>
/// <param name="FindGuest">The name of the guest who lives in the realm, if there is one; hears whom this machine takes for him.</param>
public sealed record OwnRealm(string LoginAddress, string Key, Func<string, string?> FindGuest)
{
    private static OwnRealm? present;

    /// <summary>Null while the game is played on other servers.</summary>
    public static OwnRealm? Current
    {
        get => present?.LoginAddress == RemoteConfig.Instance.LoginAddress ? present : null;
        set => present = value;
    }
}
