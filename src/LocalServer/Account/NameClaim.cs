namespace Hufu.LocalServer.Account;

/// <summary>The ruler who has a certain name. Stored under the name in upper case.</summary>
internal sealed class NameClaim : RealmPart
{
    public Player? Bearer { get; set; }
}
