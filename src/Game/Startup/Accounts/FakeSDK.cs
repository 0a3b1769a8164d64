using System.Globalization;
using System.Security.Cryptography;
using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Startup.Accounts;

/// <summary>
/// Local accounts, for machines without a platform of their own: the player gives himself a name or plays as a guest. Nothing is
/// proved by it; the servers decide what such an account may do.
/// </summary>
public sealed class FakeSDK : GoSingleton<FakeSDK>
{
    public const string USER_NAME_STRING = "USER_NAME";
    public const string PASSWORD_STRING = "PASSWORD";

    private const int DigestRounds = 100_000;
    private const int DigestLength = 32;
    private const int SaltLength = 16;

    public AccountPage Account;

    private Action<string>? done;

    public static bool HasAccount => Preferences.Has(USER_NAME_STRING) && Preferences.Has(PASSWORD_STRING);

    private static string UserName => Preferences.GetText(USER_NAME_STRING);

    /// <summary>Finds out who plays; the callback hears the name.</summary>
    /// <param name="auto">Take the stored account without asking.</param>
    public void Ask(bool auto, Action<string> done)
    {
        this.done = done;
        if (auto && HasAccount)
        {
            End(UserName);
            return;
        }

        LoginUI.Instance?.HideWaitUI();
        Node.Active = true;
        if (HasAccount)
            Account.ShowUserLogin(UserName, "");
        else
            Account.ShowFirstLogin();
    }

    public void Guest() =>
        Login(string.Create(CultureInfo.InvariantCulture, $"rand{Chance.Any.Next(100000, 200000)}"), BuildConfig.Instance.GuestPassword);

    /// <summary>Keeps the account for the next time and goes on with it.</summary>
    public void Login(string userName, string password)
    {
        Preferences.Set(USER_NAME_STRING, userName);
        Preferences.Set(PASSWORD_STRING, Digest(password));
        End(userName);
    }

    protected override void _init() => Node.Active = false;

    /// <summary>Only a digest that can't be turned back is written down.</summary>
    private static string Digest(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltLength);
        return Convert.ToBase64String([.. salt, .. Rfc2898DeriveBytes.Pbkdf2(password, salt, DigestRounds, HashAlgorithmName.SHA256, DigestLength)]);
    }

    private void End(string userName)
    {
        Node.Active = false;
        done?.Invoke(userName);
    }
}
