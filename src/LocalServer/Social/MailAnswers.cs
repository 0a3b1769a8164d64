using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>Answers about letters.</summary>
internal static class MailAnswers
{
    [Answers(MessageId.ReqMailInfo)]
    public static MailInfoAck List(Player player) => new() { Mails = { player.Mails.Heads }, Userid = player.Id };

    [Answers(MessageId.ReqMailDetail)]
    public static MailDetailAck Open(Player player, ReqMailDetail request) => player.Mails.Open(request.Id);

    [Answers(MessageId.ReqDeleteMail)]
    public static DeleteMailAck Delete(Player player, ReqDeleteMail request) => new() { Id = { player.Mails.Delete(request.Id, request.DelType) } };

    [Answers(MessageId.ReqGetMailAward)]
    public static GetMailAwardAck Empty(Player player, ReqGetMailAward request) => new() { Id = { player.Mails.Empty(request.Id, request.MailType) } };
}
