using System.Security.Cryptography;
using System.Text;
using Hufu.Game.Platform;

namespace Hufu.Game.Startup.Accounts;

/// <summary>Who plays, and the key that opens his account. No server ever sees a password, only what is made from it here.</summary>
/// <param name="UserName">The account's name.</param>
/// <param name="Key">The same on every machine for a password, and otherwise on this one.</param>
/// <param name="IsPassword">The player has typed a password.</param>
public sealed record Credentials(string UserName, string Key, bool IsPassword)
{
    private const int Rounds = 100_000;
    private const int KeyLength = 32;

    /// <summary>For somebody who only gives his name: this machine knows him again.</summary>
    public static Credentials Of(string userName) => new(userName, ProtectedText.KeyFor(userName), IsPassword: false);

    public static Credentials Of(string userName, string password)
    {
        var salt = Encoding.UTF8.GetBytes($"hufu:{userName}");
        var key = Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, Rounds, HashAlgorithmName.SHA256, KeyLength);
        return new Credentials(userName, Convert.ToHexStringLower(key), IsPassword: true);
    }
}
