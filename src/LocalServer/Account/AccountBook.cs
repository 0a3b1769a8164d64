using System.Security.Cryptography;
using System.Text;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Account;

/// <summary>All accounts, and the only judge of sessions. An unknown name opens a new account.</summary>
internal sealed class AccountBook(Realm realm)
{
    /// <summary>Marks a session as one that the login server gave out itself.</summary>
    private const string AutomaticPrefix = "AUTO|";

    private const int MaxNameLength = 64;

    /// <summary>Opens the accounts of this realm, for those who have its file anyway.</summary>
    public string HouseKey { get; } = Secret();

    /// <summary>The platform shows this text as proof that the servers know what it is about.</summary>
    public string Sign(string text) => Convert.ToHexStringLower(HMACSHA256.HashData(realm.Get<SigningKey>().Bytes, Encoding.UTF8.GetBytes(text)));

    /// <summary>
    /// Whoever comes first brings the key that an account has from then on. At home nobody needs it, and may still choose the first
    /// password.
    /// </summary>
    /// <returns>What to sign in with, over the same link.</returns>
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

    /// <summary>Signs somebody in and gives him a fresh session. Developers' clients have no platform: their account's name is their session.</summary>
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
        realm.Get<SessionClaim>(account.SessionDigest).Account = null;
        account.SessionDigest = Digest(AutomaticPrefix + fresh);
        realm.Get<SessionClaim>(account.SessionDigest).Account = name;
        return (account, fresh);
    }

    /// <summary>The account behind the session that a game server is shown.</summary>
    public UserAccount Find(string name, string session) => Holder(session) == name ? Open(name) : throw new Refusal(ErrorCode.ErrorSession);

    /// <summary>The account by its session alone, for clients that come back after a broken connection.</summary>
    public UserAccount Find(string session) => Open(Holder(session) ?? throw new Refusal(ErrorCode.ErrorSession));

    public UserAccount Open(string name) => realm.Get<UserAccount>(name);

    /// <summary>The account of the guest who lives in this realm: the one that the client remembers, if it has a ruler here, or else who was last at home.</summary>
    public string? FindGuest(string remembered) => realm.Store.File.OwnersOf(nameof(UserAccount))
        .Where(IsGuestName)
        .Select(Open)
        .Where(account => !account.HasPassword && account.Roles.Count > 0)
        .MaxBy(account => (account.Name == remembered, account.SeenAtHome, account.Roles.Values.Max(role => role.Peek<RulerRecord>().Data.Level)))?.Name;

    /// <summary>Clients call their guests "rand123456", and give them no password.</summary>
    private static bool IsGuestName(string name) => name.StartsWith("rand", StringComparison.Ordinal) && name.AsSpan(4).IndexOfAnyExceptInRange('0', '9') < 0;

    private static string Secret() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));

    private static string Digest(string session) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(session)));

    private string? Holder(string session) => realm.Get<SessionClaim>(Digest(session)).Account;
}
