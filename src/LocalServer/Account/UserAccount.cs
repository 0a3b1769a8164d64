using Hufu.LocalServer.Samples;
using Loginproto;

namespace Hufu.LocalServer.Account;

/// <summary>An account of the platform, kept under its name: who may sign in, and the roles he has on the servers.</summary>
internal sealed class UserAccount : RealmPart
{
    public string Name => Key;

    /// <summary>Of the session of the last sign-in, which is good for the next one without the platform; empty when there is none.</summary>
    public string SessionDigest { get; set; } = "";

    /// <summary>An <see cref="AccountLock"/>; empty until somebody has shown a key.</summary>
    public byte[] Lock { get; set; } = [];

    /// <summary>The key was made from a password that the player knows.</summary>
    public bool HasPassword { get; set; }

    /// <summary>When somebody last signed in from the program that runs the servers.</summary>
    public uint SeenAtHome { get; set; }

    public bool IsBanned { get; set; }

    public AccountDiscardStatus DiscardStatus { get; set; }

    public List<string> Bindings { get; } = [];

    /// <summary>The role on each server, by the server's id.</summary>
    public Dictionary<uint, Player> Roles { get; } = [];

    public override void Begin() => SampleAccounts.Fill(this);

    public Player CreateRole(uint serverId) => Roles[serverId] = Realm.Rulers.Create(serverId);
}
