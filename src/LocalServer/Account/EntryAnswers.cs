using Hufu.LocalServer.Net;
using Hufu.Tables;
using NetMsg;
using Onlineproto;

namespace Hufu.LocalServer.Account;

/// <summary>The way into the game: everything that a client may ask before it plays anybody.</summary>
internal static class EntryAnswers
{
    [Answers(MessageId.ReqEnterGame)]
    public static sc_enter_srv Enter(GameConnection client, cs_enter_srv request)
    {
        var account = client.Realm.Accounts.Find(request.SourceNumber, request.Session);

        // Whoever signs in has been asked whether he keeps the account that he wanted closed.
        if (account.DiscardStatus == Loginproto.AccountDiscardStatus.Discarding)
            account.DiscardStatus = Loginproto.AccountDiscardStatus.Normal;
        return Enter(client, account, request.Userid);
    }

    [Answers(MessageId.CSReLogin)]
    public static sc_enter_srv Return(GameConnection client, cs_relogin request) =>
        Enter(client, client.Realm.Accounts.Find(request.Session), request.Userid);

    /// <summary>The track that the client asks for, if there is such a guide. Whoever has begun one stays on it.</summary>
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

    private static sc_enter_srv Enter(GameConnection client, UserAccount account, uint role)
    {
        var player = account.Roles.Values.FirstOrDefault(player => player.Id == role) ?? throw new Refusal(ErrorCode.UserIsNotExist);
        client.Enter(player);
        client.Account = account.Name;
        Settling.Settle(player);
        player.Report(new Entering());
        player.Realm.Afterwards(() => player.Report(new Entered()));
        return Snapshot.Of(player);
    }
}
