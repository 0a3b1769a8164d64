namespace Hufu.LocalServer.Account;

/// <summary>
/// The account that a session belongs to. The part's key is a hash of the session, so a copy of the realm's file doesn't let anybody sign in.
/// </summary>
internal sealed class SessionClaim : RealmPart
{
    public string? Account { get; set; }
}
