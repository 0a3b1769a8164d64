namespace Hufu.LocalServer.Account;

/// <summary>Stores which ruler uses a certain name. There is one such part for each name, and its key is the name in upper case.</summary>
internal sealed class NameClaim : RealmPart
{
    public Player? Bearer { get; set; }
}
