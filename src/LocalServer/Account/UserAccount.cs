using Loginproto;

namespace Hufu.LocalServer.Account;

/// <summary>An account of the platform: who may sign in, and the roles he has on the servers.</summary>
internal sealed class UserAccount(string name)
{
    public string Name { get; } = name;

    /// <summary>The session of the last sign-in, good for the next one without the platform; empty when there is none.</summary>
    public string Session { get; set; } = "";

    public bool IsBanned { get; set; }

    public AccountDiscardStatus DiscardStatus { get; set; }

    public List<string> Bindings { get; } = [];

    /// <summary>The role on each server, by the server's id.</summary>
    public Dictionary<uint, Player> Roles { get; } = [];
}
