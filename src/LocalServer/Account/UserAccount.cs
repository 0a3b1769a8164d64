using Hufu.LocalServer.Samples;
using Loginproto;

namespace Hufu.LocalServer.Account;

/// <summary>An account: how to sign in to it, and its player on each server. It is stored under the account's name.</summary>
internal sealed class UserAccount : RealmPart
{
    public string Name => Key;

    /// <summary>
    /// Hash of the session with which a client last entered the game. The client can use that session to sign in automatically. Empty if there is
    /// none.
    /// </summary>
    public string SessionDigest { get; set; } = "";

    /// <summary>Hash of the session from the last sign-in, if no client has entered the game with it yet. Otherwise empty.</summary>
    public string NextSessionDigest { get; set; } = "";

    /// <summary>
    /// Hash of the password or other secret with which the player signs in. Made by <see cref="AccountLock"/>. Empty until the player has signed in
    /// for the first time.
    /// </summary>
    public byte[] Lock { get; set; } = [];

    /// <summary>
    /// Whether the player has chosen a password for the account. Otherwise the player signs in with a secret that is stored on their machine.
    /// </summary>
    public bool HasPassword { get; set; }

    /// <summary>
    /// Time of the last sign-in to this account from the program that also runs the servers. Sign-ins from other programs don't change this time.
    /// Automatic sign-ins with a saved session don't change it either. The time helps to find the player's last account if they sign in without a
    /// name and password.
    /// </summary>
    public uint SeenAtHome { get; set; }

    public bool IsBanned { get; set; }

    public AccountDiscardStatus DiscardStatus { get; set; }

    public List<string> Bindings { get; } = [];

    /// <summary>The account's player on each game server, by the server's id.</summary>
    public Dictionary<uint, Player> Roles { get; } = [];

    public override void Begin() => SampleAccounts.Fill(this);

    public Player CreateRole(uint serverId) => Roles[serverId] = Realm.Rulers.Create(serverId);
}
