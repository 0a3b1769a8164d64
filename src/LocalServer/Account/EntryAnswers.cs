using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;
using Onlineproto;

namespace Hufu.LocalServer.Account;

/// <summary>Answers the requests that a client can send before the player has entered the game.</summary>
internal static class EntryAnswers
{
    [Answers(MessageId.ReqEnterGame)]
    public static sc_enter_srv Enter(GameConnection client, cs_enter_srv request)
    {
        var account = client.Realm.Accounts.Find(request.SourceNumber, request.Session);

        // Cancel the planned deletion of the account. At the login, the player has confirmed that they want to keep the account.
        if (account.DiscardStatus == Loginproto.AccountDiscardStatus.Discarding)
            account.DiscardStatus = Loginproto.AccountDiscardStatus.Normal;
        return Enter(client, account, request.Session, request.Userid);
    }

    [Answers(MessageId.CSReLogin)]
    public static sc_enter_srv Return(GameConnection client, cs_relogin request) =>
        Enter(client, client.Realm.Accounts.Find(request.Session), request.Session, request.Userid);

    /// <summary>
    /// Chooses the player's version ("track") of the tutorial. A player who has already begun a track stays on it. Other players get the track that
    /// the client requests, or the usual one if the requested track doesn't exist.
    /// </summary>
    [Answers(MessageId.CSCheckNewGuideType)]
    public static SCCheckNewGuideType ChooseTutorial(GameConnection client, CSCheckNewGuideType request)
    {
        const uint Usual = 1;
        var wish = client.Realm.Tables.Get<TutorialClientTable>().some(step => step.Type == request.Type) ? request.Type : Usual;
        if (client.Player is not { } player)
            return new SCCheckNewGuideType { Type = wish };
        var book = player.Get<GuideBook>();
        if (book.Track == 0 || player.Record.NewGuide == 0)
            book.Track = wish;
        return new SCCheckNewGuideType { Type = book.Track };
    }

    [Answers(MessageId.CSHeartbeatReq)]
    public static SCHeartbeatAck Beat(GameConnection client) => new();

    private static sc_enter_srv Enter(GameConnection client, UserAccount account, string session, uint role)
    {
        var player = account.Roles.Values.FirstOrDefault(player => player.Id == role) ?? throw new Refusal(ErrorCode.UserIsNotExist);
        client.Realm.Accounts.Begin(account, session);
        client.Enter(player);
        client.Account = account.Name;
        Settling.Settle(player);
        player.Report(new Entering());
        player.Realm.Afterwards(() => player.Report(new Entered()));
        return Snapshot.Of(player);
    }
}
