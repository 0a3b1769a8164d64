namespace Hufu.LocalServer.Account;

/// <summary>Who bears a name; kept under the name in capitals.</summary>
internal sealed class NameClaim : RealmPart
{
    public Player? Bearer { get; set; }
}
