using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Startup.Platform;

namespace Hufu.Game.Startup.Accounts;

/// <summary>
/// Manages local accounts on devices without a login platform. The player chooses a name and a password, or plays as the guest of this device. The
/// servers check the credentials.
/// </summary>
public sealed class FakeSDK : GoSingleton<FakeSDK>
{
    public const string USER_NAME_STRING = "USER_NAME";
    public const string PASSWORD_STRING = "PASSWORD";

    private const string GuestAtHome = "GUEST_NAME";
    private const string GuestElsewhere = "GUEST_NAME_ELSEWHERE";
    private const string GuestPrefix = "rand";

    public AccountPage Account;

    private Action<Credentials>? done;

    public static bool HasNamedAccount => HasAccount && !IsGuest;

    private static bool HasAccount => Preferences.Has(USER_NAME_STRING) && Preferences.Has(PASSWORD_STRING);

    private static string UserName => Preferences.GetText(USER_NAME_STRING);

    private static string StoredKey => ProtectedText.Unprotect(Preferences.GetText(PASSWORD_STRING));

    /// <summary>Whether the stored account belongs to a guest. Guests have a random name and haven't chosen a password.</summary>
    private static bool IsGuest => IsGuestName(UserName) && (StoredKey is not { Length: > 0 } key || key == ProtectedText.KeyFor(UserName));

    /// <summary>
    /// Key of the preference that stores the guest's name. The guest can have two names: one for the servers that run in this program, and one for
    /// all other servers. On the other servers, somebody else may already use the guest's usual name.
    /// </summary>
    private static string GuestKey => OwnRealm.Current == null ? GuestElsewhere : GuestAtHome;

    /// <summary>Name of this device's guest account. Empty if there is none.</summary>
    private static string RememberedGuest =>
        Preferences.GetText(GuestKey, fallback: IsGuest ? UserName : "");

    /// <summary>Asks the player to log in, and passes their account to the callback.</summary>
    /// <param name="auto">True to log in automatically if the account is already known.</param>
    public void Ask(bool auto, Action<Credentials> done)
    {
        this.done = done;
        if (auto && (HasNamedAccount ? Stored() : Guest(FindGuest())) is { } known)
        {
            Enter(known);
            return;
        }

        LoginUI.Instance?.HideWaitUI();
        Node.Active = true;
        if (HasNamedAccount)
            Account.ShowUserLogin(UserName, "");
        else
            Account.ShowFirstLogin();
    }

    /// <summary>Asks the player to choose an account again, because the servers have refused the previous one.</summary>
    public void AskAgain(string userName, Action<Credentials> done)
    {
        var isGuest = userName == RememberedGuest;
        if (isGuest)
        {
            // Forget the refused guest name, because a guest on another device already has it. The next guest account then gets a new name.
            Preferences.Delete(GuestKey);
            Preferences.Delete(USER_NAME_STRING);
        }

        Ask(auto: false, done);
        if (!isGuest)
            Account.ShowUserLogin(userName, "");
        Account.ShowErrorMessage(Util._T("LOC_UI_ACCOUNT_REFUSED"));
    }

    /// <summary>
    /// Returns an action that restores the current account. Call this method before the player chooses another account. Call the action if the player
    /// closes the account selection without a choice.
    /// </summary>
    public static Action Remember()
    {
        var visitor = LoginMemory.Visitor;
        var (hasAccount, name, key) = (HasAccount, UserName, Preferences.GetText(PASSWORD_STRING));
        return () =>
        {
            LoginMemory.Visitor = visitor;
            if (hasAccount)
            {
                Preferences.Set(USER_NAME_STRING, name);
                Preferences.Set(PASSWORD_STRING, key);
            }
            else
            {
                Preferences.Delete(USER_NAME_STRING);
            }
        };
    }

    /// <summary>
    /// Signs in with this device's guest account. The device remembers this account while the player uses other accounts. If there is no guest
    /// account, signs in with a new random name.
    /// </summary>
    public void Guest() =>
        Enter(Guest(FindGuest() ?? string.Create(CultureInfo.InvariantCulture, $"{GuestPrefix}{Chance.Any.Next(100000, 200000)}"))!);

    public void Login(string userName, string password) => Enter(Credentials.Of(userName, password));

    protected override void _init() => Node.Active = false;

    private static bool IsGuestName(string name) =>
        name.StartsWith(GuestPrefix, StringComparison.Ordinal) && int.TryParse(name.AsSpan(GuestPrefix.Length), NumberStyles.None, CultureInfo.InvariantCulture, out _);

    private static Credentials? Guest(string? name)
    {
        if (name == null)
            return null;
        Preferences.Set(GuestKey, name);
        return Credentials.Of(name);
    }

    private static string? FindGuest()
    {
        var remembered = RememberedGuest;
        return OwnRealm.Current?.FindGuest(remembered) ?? (remembered.Length > 0 ? remembered : null);
    }

    /// <summary>Returns the stored account, or null if the player has to enter the password again.</summary>
    private static Credentials? Stored() =>
        StoredKey is { Length: > 0 } key ? new Credentials(UserName, key, IsPassword: true) : null;

    /// <summary>Stores the account for the next start, and signs in with it.</summary>
    private void Enter(Credentials credentials)
    {
        // Don't store an account that was given on the command line. Such an account is only meant for this run of the program.
        if (credentials.UserName != LoginMemory.Visitor)
        {
            LoginMemory.Visitor = "";
            Preferences.Set(USER_NAME_STRING, credentials.UserName);
            Preferences.Set(PASSWORD_STRING, ProtectedText.Protect(credentials.Key));
        }

        Node.Active = false;
        done?.Invoke(credentials);
    }
}
