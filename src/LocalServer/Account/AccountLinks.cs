using Hufu.LocalServer.Net;
using Loginproto;
using Onlineproto;

namespace Hufu.LocalServer.Account;

/// <summary>Answers requests with which players manage their account from within the game.</summary>
internal static class AccountLinks
{
    /// <summary>
    /// Links an account of another platform. Its id begins with the platform's name, as in "FACEBOOK:77", and is signed by the servers.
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
