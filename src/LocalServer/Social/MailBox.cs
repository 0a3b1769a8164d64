using Hufu.LocalServer.Account;
using Hufu.LocalServer.Net;
using Hufu.LocalServer.Shop;
using Hufu.Tables;
using NetMsg;

namespace Hufu.LocalServer.Social;

/// <summary>A player's letters.</summary>
internal sealed class MailBox : RulerPart
{
    private const int WelcomeAward = 762;

    private readonly OrderedDictionary<ulong, Mail> mails = [];

    public IEnumerable<MailData> Heads => mails.Values.Select(mail => mail.Head);

    public void Receive(MailType type, string sender, string title, string content, Award? award = null, TimeSpan age = default, bool isRead = false)
    {
        award ??= new Award();
        var head = new MailData
        {
            Id = Realm.NextId(),
            SendTime = Realm.Now - (long)age.TotalSeconds,
            Sender = new MailSender { Name = sender },
            Title = title,
            Type = type,
            HasAward = award.Items.Count > 0,
            IsRead = isRead,
        };
        mails.Add(head.Id, new Mail(head, content, award));
        Player.Push(MessageId.ReqMailInfo, new MailInfoAck { Mails = { head }, Userid = Player.Id });
    }

    public void Welcome() => Receive(
        MailType.SystemMail,
        Realm.Say("The Strategist", "军师"),
        Realm.Say("Welcome to a land at war", "欢迎来到乱世"),
        Realm.Say("The land is torn and looks for a hand to mend it. Take these gifts for your first steps.", "天下纷乱，正待英雄。些许薄礼，助您立足。"),
        Treasury.Reckon(Player, WelcomeAward));

    public MailDetailAck Open(ulong id)
    {
        var mail = mails.GetValueOrDefault(id) ?? throw new Refusal(ErrorCode.DataError);
        mail.Head.IsRead = true;
        return new MailDetailAck { Id = id, Content = mail.Content, Award = mail.Award };
    }

    /// <summary>Deletes a single mail, or all mails of the given types. Mails that are unread or still have an attached award are kept.</summary>
    public IReadOnlyList<ulong> Delete(ulong id, IReadOnlyCollection<MailType> types)
    {
        var chosen = Choose(id, types).Where(mail => mail.Head.IsRead && !HasSomething(mail)).Select(mail => mail.Head.Id).ToArray();
        foreach (var mail in chosen)
            mails.Remove(mail);
        return chosen;
    }

    /// <summary>
    /// Gives the awards attached to a single letter, or to all letters of the given types. Marks these letters as read. If there are too many letters
    /// of these types, marks those without an award as read too, so that the player can delete all of them at once.
    /// </summary>
    public IReadOnlyList<ulong> Empty(ulong id, IReadOnlyCollection<MailType> types)
    {
        var all = Choose(id, types).ToArray();
        var isFull = all.Length >= Realm.Tables.Get<PlayerCommonDataTable>().row(0).MailLimitNum;
        var chosen = Array.FindAll(all, mail => HasSomething(mail) || (isFull && !mail.Head.IsRead));
        var award = new Award();
        foreach (var mail in chosen)
        {
            if (HasSomething(mail))
                award.Items.Add(mail.Award.Clone().Items);
            if (HasSomething(mail) && mail.Head.Type == MailType.TitleMail)
                Player.Did(GoalType.TITLE_AWARD_MAIL);
            mail.Head.IsRead = true;
            mail.Head.IsGetAward = true;
        }
        Player.Give(award);
        return [.. chosen.Select(mail => mail.Head.Id)];
    }

    [Hears]
    private static void Greet(Player player, MovedIn news) => player.Get<MailBox>().Welcome();

    /// <summary>Deletes old letters. Those with an award are kept much longer.</summary>
    [Hears]
    private static void ClearOut(Player player, NewDay news)
    {
        var box = player.Get<MailBox>();
        var limits = player.Realm.Tables.Get<PlayerCommonDataTable>().row(0);
        var old = box.mails.Values.Select(mail => mail.Head).Where(IsTooOld).Select(head => head.Id).ToArray();
        if (old.Length == 0)
            return;
        foreach (var mail in old)
            box.mails.Remove(mail);
        player.Push(MessageId.ReqDeleteMail, new DeleteMailAck { Id = { old } });

        bool IsTooOld(MailData head) =>
            player.Realm.Now - head.SendTime > TimeSpan.FromDays(head.HasAward ? limits.AwardMailDeleteTime : limits.NormalMailDeleteTime).TotalSeconds;
    }

    private static bool HasSomething(Mail mail) => mail.Head is { HasAward: true, IsGetAward: false };

    private IEnumerable<Mail> Choose(ulong id, IReadOnlyCollection<MailType> types)
    {
        if (id == 0)
            return mails.Values.Where(mail => types.Contains(mail.Head.Type));
        return mails.TryGetValue(id, out var one) ? [one] : [];
    }
}
