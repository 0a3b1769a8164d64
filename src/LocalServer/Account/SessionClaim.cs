namespace Hufu.LocalServer.Account;

/// <summary>Whose a session is; kept under the session's digest, so that the file holds nothing to sign in with.</summary>
internal sealed class SessionClaim : RealmPart
{
    public string? Account { get; set; }
}
