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

    /// <summary>The platform shows this text to the login server as proof that it knows the account.</summary>
    public string Sign(string text) => Convert.ToHexStringLower(HMACSHA256.HashData(realm.Get<SigningKey>().Bytes, Encoding.UTF8.GetBytes(text)));

    /// <summary>
    /// Signs somebody in and gives him a fresh session. Development clients have no platform: their account's name is
    /// their session.
    /// </summary>
    public (UserAccount Account, string Session) LogIn(string name, string session, uint platform)
    {
        Refusal.Unless(name.Length is > 0 and <= MaxNameLength, ErrorCode.SourceAccountIllegal);
        if (session.StartsWith(AutomaticPrefix, StringComparison.Ordinal))
            Refusal.Unless(Holder(session) == name, ErrorCode.AutoLoginFail);
        else
            Refusal.Unless(session == (platform == 0 ? name : Sign(name)), ErrorCode.ErrorSession);
        var account = Open(name);
        Refusal.Unless(!account.IsBanned, ErrorCode.BanLogin);
        var fresh = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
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

    private static string Digest(string session) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(session)));

    private string? Holder(string session) => realm.Get<SessionClaim>(Digest(session)).Account;
}
