using System.Security.Cryptography;
using System.Text;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Account;

/// <summary>Manages all accounts and checks their sessions. An account is created the first time its name is used.</summary>
internal sealed class AccountBook(Realm realm)
{
    /// <summary>A client that signs in automatically sends this prefix, followed by the session that it saved at its last sign-in.</summary>
    private const string AutomaticPrefix = "AUTO|";

    private const int MaxNameLength = 64;

    /// <summary>Key that opens every account of this realm without a password. Only the program that runs the servers knows this key.</summary>
    public string HouseKey { get; } = Secret();

    /// <summary>
    /// Returns a signature for a text, such as the details of a payment. If a client later sends the text with this signature, the servers know that
    /// they signed exactly this text.
    /// </summary>
    public string Sign(string text) => Convert.ToHexStringLower(HMACSHA256.HashData(realm.Get<SigningKey>().Bytes, Encoding.UTF8.GetBytes(text)));

    /// <summary>
    /// Checks whether a client may sign in to an account. The key that the client sends must match the account's key. A new account has no key yet,
    /// so the client's key becomes the account's key. The client calculates its key from the player's password, or from a secret on the player's
    /// machine if the player uses no password.
    /// </summary>
    /// <returns>A ticket with which the client can sign in to this account on the same connection.</returns>
    /// <remarks>A client that runs in the same program as the servers is trusted. For an account with a password, the key of such a client is only
    /// checked if the player has typed a password. For an account without a password, the key isn't checked, but becomes the account's new
    /// key.</remarks>
    public LoginTicket Admit(LoginClaim claim)
    {
        Refusal.Unless(claim.Account.Length is > 0 and <= MaxNameLength, ErrorCode.SourceAccountIllegal);
        var account = Open(claim.Account);
        var isAtHome = claim.House == HouseKey;
        if (account.Lock.Length == 0 || (isAtHome && !account.HasPassword))
        {
            account.Lock = AccountLock.Make(claim.Key);
            account.HasPassword = claim.IsPassword;
        }
        else
        {
            Refusal.Unless((isAtHome && !claim.IsPassword) || AccountLock.Fits(account.Lock, claim.Key), ErrorCode.ErrorPassword);
        }

        if (isAtHome)
            account.SeenAtHome = realm.Now;
        return new LoginTicket(claim.Account, Secret());
    }

    /// <summary>
    /// Signs in to an account and creates a new session. Whoever plays with the account keeps their session until somebody enters the game with the
    /// new one, see <see cref="Begin"/>.
    /// </summary>
    /// <param name="platform">Id of the external login platform; 0 if the client uses none.</param>
    /// <param name="ticket">The ticket that the client got from <see cref="Admit"/>. Not needed for an automatic sign-in. Also not needed for
    /// platform 0 if developer commands are allowed.</param>
    public (UserAccount Account, string Session) LogIn(string name, string session, uint platform, LoginTicket? ticket)
    {
        Refusal.Unless(name.Length is > 0 and <= MaxNameLength, ErrorCode.SourceAccountIllegal);
        var account = Open(name);
        if (session.StartsWith(AutomaticPrefix, StringComparison.Ordinal))
            Refusal.Unless(Holder(session) == name && account.Lock.Length > 0, ErrorCode.AutoLoginFail);
        else if (platform == 0 && realm.Interference.TakesDeveloperCommands)
            Refusal.Unless(session == name, ErrorCode.ErrorSession);
        else
            Refusal.Unless(ticket == new LoginTicket(name, session), ErrorCode.ErrorSession);
        Refusal.Unless(!account.IsBanned, ErrorCode.BanLogin);
        var fresh = Secret();
        Forget(account.NextSessionDigest);
        account.NextSessionDigest = Digest(AutomaticPrefix + fresh);
        realm.Get<SessionClaim>(account.NextSessionDigest).Account = name;
        return (account, fresh);
    }

    /// <summary>Call this when a client enters the game with a session. Ends the session that the account was played with before.</summary>
    public void Begin(UserAccount account, string session)
    {
        if (Digest(session) != account.NextSessionDigest)
            return;
        Forget(account.SessionDigest);
        account.SessionDigest = account.NextSessionDigest;
        account.NextSessionDigest = "";
    }

    /// <summary>Finds the account of a session and checks that it has the given name.</summary>
    public UserAccount Find(string name, string session) => Holder(session) == name ? Open(name) : throw new Refusal(ErrorCode.ErrorSession);

    /// <summary>Finds an account by its session alone, for clients that reconnect.</summary>
    public UserAccount Find(string session) => Open(Holder(session) ?? throw new Refusal(ErrorCode.ErrorSession));

    public UserAccount Open(string name) => realm.Get<UserAccount>(name);

    /// <summary>Returns the name of the guest account to sign in with, or null if there is none.</summary>
    /// <param name="remembered">Name of the guest account that was used last. If possible, this account is returned.</param>
    public string? FindGuest(string remembered) => realm.Store.File.OwnersOf(nameof(UserAccount))
        .Where(IsGuestName)
        .Select(Open)
        .Where(account => !account.HasPassword && account.Roles.Count > 0)
        .MaxBy(account => (account.Name == remembered, account.SeenAtHome, account.Roles.Values.Max(role => role.Peek<RulerRecord>().Data.Level)))?.Name;

    /// <summary>
    /// Returns whether an account name belongs to a guest. Clients create the names of guests from "rand" and a random number, for example
    /// "rand123456".
    /// </summary>
    private static bool IsGuestName(string name) => name.StartsWith("rand", StringComparison.Ordinal) && name.AsSpan(4).IndexOfAnyExceptInRange('0', '9') < 0;

    private static string Secret() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));

    private void Forget(string digest) => realm.Get<SessionClaim>(digest).Account = null;

    private static string Digest(string session) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(session)));

    private string? Holder(string session) => realm.Get<SessionClaim>(Digest(session)).Account;
}
