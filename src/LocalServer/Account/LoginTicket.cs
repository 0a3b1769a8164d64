namespace Hufu.LocalServer.Account;

/// <summary>Lets a client sign in to an account after its key has been checked.</summary>
internal sealed record LoginTicket(string Account, string Secret);
