/*
 * Passes each request about letters to the player's MailBox, which holds the rules, and wraps the
 * result in the reply.
 */
using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>Answers requests about letters.</summary>
internal static class MailAnswers
{
    [Answers(MessageId.ReqMailInfo)]
    public static MailInfoAck List(Player player) => new() { Mails = { player.Get<MailBox>().Heads }, Userid = player.Id };

    [Answers(MessageId.ReqMailDetail)]
    public static MailDetailAck Open(Player player, ReqMailDetail request) => player.Get<MailBox>().Open(request.Id);

    /// <summary>
    /// The reply lists only the letters really deleted, since unread ones and those with an
    /// unclaimed award stay.
    /// </summary>
    [Answers(MessageId.ReqDeleteMail)]
    public static DeleteMailAck Delete(Player player, ReqDeleteMail request) => new() { Id = { player.Get<MailBox>().Delete(request.Id, request.DelType) } };

    /// <summary>
    /// Id 0 selects letters by type.
    /// </summary>
    [Answers(MessageId.ReqGetMailAward)]
    public static GetMailAwardAck Empty(Player player, ReqGetMailAward request) => new() { Id = { player.Get<MailBox>().Empty(request.Id, request.MailType) } };
}
