namespace Hufu.LocalServer.Account;

/// <summary>Allows a client to sign in to an account. The login server creates the ticket after checking the client's credentials.</summary>
/// <param name="Secret">Random text that the server sends to the client. The client must send it back to sign in.</param>
internal sealed record LoginTicket(string Account, string Secret);
