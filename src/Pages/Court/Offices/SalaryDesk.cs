using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.Game.Ui;
using NetMsg;

namespace Hufu.Pages.Court;

/// <summary>Lets the player collect the salary of their office, which arrives as a mail.</summary>
public sealed class SalaryDesk : PagePart
{
    public Button TitleAwardButton;

    /// <summary>Shown if there is no salary to collect.</summary>
    public Node TitleAwardHasRev;

    private bool isCollecting;

    private static IEnumerable<LocalMailData> Salaries =>
        Player.Mails.Where(static mail => mail is { MailType: MailType.TitleMail, HasAward: true, IsGetAward: false });

    protected override void OnWake() => TitleAwardButton.Click.Set(Collect);

    protected override void Follow(Following on)
    {
        on.Hear(Player.OnMailChanged, Refresh);

        // Don't show new awards automatically while the player collects the salary. ShowAward already shows the salary, so the player would see it
        // twice.
        on.Hear<Const.GiveAwardArgs>(Const.UIEvents.EVENT_ON_RECIVE_GIVE_AWARD, offer => offer.isOpen &= !isCollecting);
        on.AtEnd(() => isCollecting = false);
    }

    protected override void Refresh()
    {
        TitleAwardButton.Node.Active = Salaries.Any();
        TitleAwardHasRev.Active = !TitleAwardButton.Node.Active;
    }

    private void Collect()
    {
        if (Salaries.FirstOrDefault() is not { Id: not 0 } mail)
        {
            TitleAwardButton.Node.Active = false;
            return;
        }

        isCollecting = true;
        this.Ask(done => Player.GetMailAward(mail.Id, null, done), (GetMailAwardAck reply) =>
        {
            isCollecting = false;
            Refresh();
            if (reply.Id.Contains(mail.Id))
                ShowAward(mail);
        }, _ => isCollecting = false);
    }

    private void ShowAward(LocalMailData mail)
    {
        if (mail.HasDetailInfo)
        {
            MenuHelper.ShowAwardPage(mail.Award, null);
            return;
        }

        this.Ask(done => NetHelper.reqMailDetail(mail.Id, done), (MailDetailAck detail) =>
        {
            mail.setDetail(detail);
            MenuHelper.ShowAwardPage(mail.Award, null);
        });
    }
}
