using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Game.State;

/// <content>The player's mails. Pages show battle reports and other mails separately.</content>
public sealed partial class PlayerData
{
    private static readonly MailType[] battleMails =
    [
        MailType.BattleMailStart, MailType.BattleResourcesSoldierMail, MailType.BattleBorderMail, MailType.BattleLegionInvasionMail,
        MailType.BattleForceResourceMail, MailType.BorderMail, MailType.ResourcesSoldierMail, MailType.LegionInvasionMail,
    ];

    private static readonly MailType[] otherMails =
    [
        MailType.SystemMail, MailType.PlayerMail, MailType.TitleMail, MailType.GuildInviteMail, MailType.WorldWarMail,
        MailType.OccupyCityMail, MailType.PayMail, MailType.GuildActivityMail, MailType.GuildBattleMail, MailType.ArenaRankMail,
        MailType.KillEnemyMail, MailType.BorderWinMail,
    ];

    private readonly List<LocalMailData> mails = [];

    /// <summary>Raised when the server has answered a request for mails, even if the answer is an error.</summary>
    public Notice OnMailChanged { get; } = new();

    public Notice OnMailDelete { get; } = new();

    /// <summary>Raised when awards of mails have been claimed. Handlers receive these mails.</summary>
    public Notice<List<LocalMailData>> OnMailAwardGet { get; } = new();

    public IReadOnlyList<LocalMailData> Mails => mails;

    /// <summary>Returns all mail types that are battle reports, or all that aren't.</summary>
    public static List<MailType> GetMailType(bool isBattle) => [.. isBattle ? battleMails : otherMails];

    public static bool IsBattleMail(MailType type) => battleMails.Contains(type);

    public LocalMailData? getMailDataById(ulong id) => mails.Find(mail => mail.Id == id);

    public bool IsHaveMailsByMailID(ulong id) => getMailDataById(id) != null;

    public int GetMailTypeNum(bool isBattle) => mails.Count(mail => IsBattleMail(mail.MailType) == isBattle);

    /// <summary>Returns the number of mails that are unread or have an award that wasn't claimed.</summary>
    /// <param name="isBattle">True to count only battle reports, false to count only other mails.</param>
    public int GetTotalMailAwardNum(bool isBattle) => GetTotalMailUnreadNum(isAll: false, isBattle);

    /// <summary>Returns how many mails are unread or have an award that wasn't claimed.</summary>
    /// <param name="isAll">Whether to count all mails.</param>
    /// <param name="isBattle">True to count only battle reports, false to count only other mails. Ignored if <paramref name="isAll"/> is
    /// true.</param>
    public int GetTotalMailUnreadNum(bool isAll, bool isBattle) =>
        mails.Count(mail => !IsFinished(mail) && (isAll || IsBattleMail(mail.MailType) == isBattle));

    /// <summary>Returns how many mails can be deleted, because they were read and have no award left.</summary>
    public int GetCanDelMailNum(bool isBattle) => mails.Count(mail => IsFinished(mail) && IsBattleMail(mail.MailType) == isBattle);

    /// <summary>
    /// Deletes one mail or several mails, on the server and in <see cref="Mails"/>. Mails that are unread or still have an award are kept.
    /// </summary>
    /// <param name="id">Id of the mail. 0 for all mails of the given types.</param>
    /// <param name="types">Types of the mails. Can be null if <paramref name="id"/> is the id of a mail.</param>
    /// <param name="done">Called with the server's reply, after the mails were removed.</param>
    public void DeleteMail(ulong id, IEnumerable<MailType>? types, Action<NetMessage>? done = null) =>
        NetHelper.send(NetRpc.Create(MessageId.ReqDeleteMail, new ReqDeleteMail { Id = id, DelType = { TypesOf(id, types) } }, (NetMessage answer) =>
        {
            if (answer.GetData<DeleteMailAck>() is { } reply)
                RemoveMails(reply.Id);
            (done ?? TellError)(answer);
        }));

    /// <summary>Claims the awards of mails.</summary>
    /// <param name="id">Id of the mail. 0 claims the awards of all mails of the given types.</param>
    /// <param name="types">Types of the mails. Can be null if <paramref name="id"/> is the id of a mail.</param>
    /// <param name="done">Called with the server's reply, after the mails were updated.</param>
    public void GetMailAward(ulong id, IEnumerable<MailType>? types, Action<NetMessage>? done = null) =>
        NetHelper.send(NetRpc.Create(MessageId.ReqGetMailAward, new ReqGetMailAward { Id = id, MailType = { TypesOf(id, types) } }, (NetMessage answer) =>
        {
            if (answer.GetData<GetMailAwardAck>() is { } reply)
                TakeMailAwards(reply.Id);
            (done ?? TellError)(answer);
        }));

    private static void TellError(NetMessage answer) => Util.CheckError(answer);

    private static bool IsFinished(LocalMailData mail) => mail is { IsRead: true, IsGetAward: true };

    private IEnumerable<MailType> TypesOf(ulong id, IEnumerable<MailType>? types) =>
        types ?? (getMailDataById(id) is { } mail ? [mail.MailType] : []);

    private void OnMailInfoAck(NetMessage message)
    {
        if (Util.BodyOf<MailInfoAck>(message) is { } reply)
        {
            var fresh = reply.Mails.Select(static mail => mail.Id).ToHashSet();
            mails.RemoveAll(mail => fresh.Contains(mail.Id));
            mails.AddRange(reply.Mails.Select(static mail => new LocalMailData(mail)));
        }

        OnMailChanged.Raise();
    }

    private void OnMailDeleteAck(NetMessage message)
    {
        if (message.Error == ErrorCode.NoError)
            RemoveMails(message.GetData<DeleteMailAck>()!.Id);
    }

    private void RemoveMails(ICollection<ulong> ids)
    {
        if (ids.Count == 0)
            return;
        var gone = ids.ToHashSet();
        mails.RemoveAll(mail => gone.Contains(mail.Id));
        OnMailDelete.Raise();
    }

    /// <summary>Marks these mails as read and their awards as claimed.</summary>
    public void TakeMailAwards(IEnumerable<ulong> ids)
    {
        var taken = ids.Select(getMailDataById).OfType<LocalMailData>().ToList();
        foreach (var mail in taken)
        {
            mail.IsGetAward = true;
            mail.IsRead = true;
        }

        if (taken.Count > 0)
            OnMailAwardGet.Raise(taken);
    }
}
