namespace Hufu.LocalServer.Account;

/// <summary>Signs an account in once its key has been checked.</summary>
internal sealed record LoginTicket(string Account, string Secret);
