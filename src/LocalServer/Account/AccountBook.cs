using System.Security.Cryptography;
using System.Text;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Samples;
using Hufu.LocalServer.World;

namespace Hufu.LocalServer.Account;

/// <summary>All accounts, and the only judge of sessions. An unknown name opens a new account.</summary>
internal sealed class AccountBook(Realm realm)
{
    /// <summary>Marks a session as one that the login server gave out itself.</summary>
    private const string AutomaticPrefix = "AUTO|";

    private const int MaxNameLength = 64;

    private readonly Dictionary<string, UserAccount> accounts = [];
    private readonly byte[] signingKey = RandomNumberGenerator.GetBytes(32);
    private uint lastRoleId = 1000;

    /// <summary>The platform shows this text to the login server as proof that it knows the account.</summary>
    public string Sign(string text) => Convert.ToHexStringLower(HMACSHA256.HashData(signingKey, Encoding.UTF8.GetBytes(text)));

    /// <summary>
    /// Signs somebody in and gives him a fresh session. Development clients have no platform: their account's name is
    /// their session.
    /// </summary>
    public UserAccount LogIn(string name, string session, uint platform)
    {
        Refusal.Unless(name.Length is > 0 and <= MaxNameLength, ErrorCode.SourceAccountIllegal);
        var isAutomatic = session.StartsWith(AutomaticPrefix, StringComparison.Ordinal);
        if (isAutomatic)
            Refusal.Unless(IsCurrent(name, session), ErrorCode.AutoLoginFail);
        else
            Refusal.Unless(session == (platform == 0 ? name : Sign(name)), ErrorCode.ErrorSession);
        var account = Open(name);
        Refusal.Unless(!account.IsBanned, ErrorCode.BanLogin);
        account.Session = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        return account;
    }

    /// <summary>The account behind the session that a game server is shown.</summary>
    public UserAccount Find(string name, string session)
    {
        Refusal.Unless(IsCurrent(name, session), ErrorCode.ErrorSession);
        return accounts[name];
    }

    /// <summary>The account by its session alone, for clients that come back after a broken connection.</summary>
    public UserAccount Find(string session) =>
        accounts.Values.FirstOrDefault(account => IsCurrent(account.Name, session)) ?? throw new Refusal(ErrorCode.ErrorSession);

    public UserAccount Open(string name)
    {
        if (accounts.TryGetValue(name, out var known))
            return known;
        var account = new UserAccount(name);
        accounts.Add(name, account);
        SampleAccounts.Fill(realm, account);
        return account;
    }

    public Player CreateRole(UserAccount account, uint serverId)
    {
        var player = CreateRuler(serverId);
        account.Roles.Add(serverId, player);
        return player;
    }

    /// <summary>A ruler whom nobody can play, until he gets an account.</summary>
    public Player CreateRuler(uint serverId = 0)
    {
        var player = new Player(realm, ++lastRoleId, serverId);
        realm.Players.Add(player.Id, player);
        return player;
    }

    private bool IsCurrent(string name, string session) =>
        accounts.TryGetValue(name, out var account) && account.Session.Length > 0 && session == AutomaticPrefix + account.Session;
}
