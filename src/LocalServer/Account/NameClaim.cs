namespace Hufu.LocalServer.Account;

/// <summary>Stores which player uses a name. There is a separate object for each name, stored under the name in upper case.</summary>
internal sealed class NameClaim : RealmPart
{
    public Player? Bearer { get; set; }
}
