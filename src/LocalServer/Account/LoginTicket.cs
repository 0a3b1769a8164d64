namespace Hufu.LocalServer.Account;

/// <summary>Proof that a client has sent the right key for an account. The client signs in with it.</summary>
internal sealed record LoginTicket(string Account, string Secret);
