namespace Hufu.LocalServer.Account;

/// <summary>
/// The account that a session belongs to. A client can sign in again with the secret id of its session. The server only stores a hash of this id, so
/// a copy of the server's data doesn't reveal the id.
/// </summary>
internal sealed class SessionClaim : RealmPart
{
    public string? Account { get; set; }
}
