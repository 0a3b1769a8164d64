namespace Hufu.LocalServer.Account;

/// <summary>Says which ruler has a name. The part's key is the name in upper case.</summary>
internal sealed class NameClaim : RealmPart
{
    public Player? Bearer { get; set; }
}
