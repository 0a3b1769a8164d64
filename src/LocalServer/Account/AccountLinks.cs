using Hufu.LocalServer.Net;
using Loginproto;
using Onlineproto;

namespace Hufu.LocalServer.Account;

/// <summary>Answers the requests with which players link or delete their account while they are in the game.</summary>
internal static class AccountLinks
{
    /// <summary>
    /// Links the player's account to an account on another platform. The other account's id looks like "FACEBOOK:77" and must be signed by the
    /// servers.
    /// </summary>
    [Answers(MessageId.CSBindAccount, IsAwaited = true)]
    private static void Bind(GameConnection client, CSBindingAccount request)
    {
        Refusal.Unless(request.Session == client.Realm.Accounts.Sign(request.SourceNumber), ErrorCode.ErrorSession);
        var bindings = Own(client).Bindings;
        var kind = request.SourceNumber.Split(':')[0];
        if (!bindings.Contains(kind))
            bindings.Add(kind);
    }

    [Answers(MessageId.CSDiscardAccount, IsAwaited = true)]
    private static void Discard(GameConnection client) => Own(client).DiscardStatus = AccountDiscardStatus.Discarding;

    private static UserAccount Own(GameConnection client) => client.Realm.Accounts.Open(client.Account ?? throw new Refusal(ErrorCode.PleaseLoginFirst));
}
