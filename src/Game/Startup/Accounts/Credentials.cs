using System.Security.Cryptography;
using System.Text;
using Hufu.Game.Platform;

namespace Hufu.Game.Startup.Accounts;

/// <summary>The name of an account, and the key that gives access to it. Servers only receive the key, never a password.</summary>
/// <param name="Key">If the account has a password, the key is calculated from the name and the password. The player can then log in on any device.
/// If the account has no password, each device has a different key. A server on another machine then only accepts the device on which the account was
/// created.</param>
/// <param name="IsPassword">Whether the account has a password.</param>
public sealed record Credentials(string UserName, string Key, bool IsPassword)
{
    private const int Rounds = 100_000;
    private const int KeyLength = 32;

    /// <summary>Creates credentials without a password. The account can then only be used on this device.</summary>
    public static Credentials Of(string userName) => new(userName, ProtectedText.KeyFor(userName), IsPassword: false);

    public static Credentials Of(string userName, string password)
    {
        var salt = Encoding.UTF8.GetBytes($"hufu:{userName}");
        var key = Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, Rounds, HashAlgorithmName.SHA256, KeyLength);
        return new Credentials(userName, Convert.ToHexStringLower(key), IsPassword: true);
    }
}
