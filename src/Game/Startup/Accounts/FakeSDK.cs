using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Startup.Platform;

namespace Hufu.Game.Startup.Accounts;

/// <summary>
/// Local accounts, for machines without a platform of their own: the player gives himself a name and a password, or plays as this
/// machine's guest. The servers judge what he shows.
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

    /// <summary>The stored account is one that its player has named, and that a guest would take the place of.</summary>
    public static bool HasNamedAccount => HasAccount && !IsGuest;

    private static bool HasAccount => Preferences.Has(USER_NAME_STRING) && Preferences.Has(PASSWORD_STRING);

    private static string UserName => Preferences.GetText(USER_NAME_STRING);

    private static string StoredKey => ProtectedText.Unprotect(Preferences.GetText(PASSWORD_STRING));

    /// <summary>The stored account got its name by chance. Whoever has named himself like that has a password too.</summary>
    private static bool IsGuest => IsGuestName(UserName) && (StoredKey is not { Length: > 0 } key || key == ProtectedText.KeyFor(UserName));

    /// <summary>Another machine's guest may have his name on the servers there, so that he got a second one.</summary>
    private static string GuestKey => OwnRealm.Current == null ? GuestElsewhere : GuestAtHome;

    /// <summary>Whoever has played only once so far is remembered as the last account.</summary>
    private static string RememberedGuest =>
        Preferences.GetText(GuestKey, fallback: IsGuest ? UserName : "");

    /// <summary>Finds out who plays; the callback hears it.</summary>
    /// <param name="auto">Take the stored account without asking, or the guest whom this machine's realm belongs to.</param>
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

    /// <summary>The servers know another key for the account that was shown last.</summary>
    public void AskAgain(string userName, Action<Credentials> done)
    {
        var isGuest = userName == RememberedGuest;
        if (isGuest)
        {
            // Another machine's guest has this name there. The next one gets a new name.
            Preferences.Delete(GuestKey);
            Preferences.Delete(USER_NAME_STRING);
        }

        Ask(auto: false, done);
        if (!isGuest)
            Account.ShowUserLogin(userName, "");
        Account.ShowErrorMessage(Util._T("LOC_UI_ACCOUNT_REFUSED"));
    }

    /// <summary>Notes the last account; the result puts it back in place of one that was refused meanwhile.</summary>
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

    /// <summary>The guest of this machine comes back, whoever has played in between.</summary>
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

    /// <summary>Null when the password has to be asked for once more.</summary>
    private static Credentials? Stored() =>
        StoredKey is { Length: > 0 } key ? new Credentials(UserName, key, IsPassword: true) : null;

    /// <summary>Keeps the account for the next time and goes on with it.</summary>
    private void Enter(Credentials credentials)
    {
        // Whoever shows the password for the account that he named at the start is still only visiting.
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
