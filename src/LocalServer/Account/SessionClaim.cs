namespace Hufu.LocalServer.Account;

/// <summary>
/// The account that a session belongs to. The realm's file only contains a hash of the session, so nobody can sign in with the help of a copied file.
/// </summary>
internal sealed class SessionClaim : RealmPart
{
    public string? Account { get; set; }
}
