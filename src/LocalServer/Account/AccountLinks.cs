using Hufu.LocalServer.Net;
using Loginproto;
using Onlineproto;

namespace Hufu.LocalServer.Account;

/// <summary>
/// Answers requests from players who are in the game and want to delete their account or link it to an account on another platform.
/// </summary>
internal static class AccountLinks
{
    /// <summary>
    /// Links the player's account to an account on another platform. The request contains the other account's id, such as "FACEBOOK:77", and a
    /// signature that the servers have made for this id.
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
