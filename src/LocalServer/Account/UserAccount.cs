using Hufu.LocalServer.Samples;
using Loginproto;

namespace Hufu.LocalServer.Account;

/// <summary>An account, stored under its name: how to sign in to it, and its role on each server.</summary>
internal sealed class UserAccount : RealmPart
{
    public string Name => Key;

    /// <summary>Hash of the latest session, with which the client can sign in again automatically. Empty if there is none.</summary>
    public string SessionDigest { get; set; } = "";

    /// <summary>Hash of the account's key, made by <see cref="AccountLock"/>. Empty until a client has signed in.</summary>
    public byte[] Lock { get; set; } = [];

    /// <summary>Whether the key was derived from a password that the player chose.</summary>
    public bool HasPassword { get; set; }

    /// <summary>Realm time of the last sign-in from the program that runs the servers.</summary>
    public uint SeenAtHome { get; set; }

    public bool IsBanned { get; set; }

    public AccountDiscardStatus DiscardStatus { get; set; }

    public List<string> Bindings { get; } = [];

    /// <summary>The role on each server, by the server's id.</summary>
    public Dictionary<uint, Player> Roles { get; } = [];

    public override void Begin() => SampleAccounts.Fill(this);

    public Player CreateRole(uint serverId) => Roles[serverId] = Realm.Rulers.Create(serverId);
}
