namespace Hufu.LocalServer.Account;

/// <summary>
/// The account that a session belongs to. Stored under a hash of the session, so that nobody can sign in with what is in the realm's file.
/// </summary>
internal sealed class SessionClaim : RealmPart
{
    public string? Account { get; set; }
}
