/*
 * Shows one mail at a time. The first comes as the page's data, later ones through
 * ON_SELECT_MAIL_ENTRY, so MailPanel can change the mail while the page stays open. Both ways end
 * in Show, which stores the mail for the buttons; after items are collected, only the buttons and
 * the mark are updated.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;

namespace Hufu.Pages.Friends;

/// <summary>An open mail: its sender, its text and the attached items.</summary>
public sealed class MailContentUI : MenuPanel
{
    private const uint ExtraEntry = 1;

    public Image Picture;
    public Label Title;
    public Label Sender;
    public Label Time;
    public Label Content;
    public ScrollView ContentView;
    public Node Enclosure;
    public ScrollView AwardView;
    public Grid AwardGrid;
    public PropItemBox AwardClone;
    public Node TakenMark;
    public Button GetBtn;
    public Button DelBtn;

    private readonly List<PropItemBox> boxes = [];
    private LocalMailData mail;

    protected override void _init_()
    {
        // The handlers read the mail field at the click, so setting them once is enough even
        // though the mail changes. A single mail is named by its id, with null for the types.
        GetBtn.Click.Set(() => this.Ask(done => Player.GetMailAward(mail.Id, null, done)));
        DelBtn.Click.Set(() => this.Ask(done => Player.DeleteMail(mail.Id, null, done)));
    }

    /// <summary>
    /// The page must be opened with a LocalMailData, as MailPanel does; data of another type makes
    /// the cast throw.
    /// </summary>
    protected override void _prepare_() => Show((LocalMailData)InitialData!);

    protected override void Follow(Following on)
    {
        on.Hear(Const.UIEvents.ON_SELECT_MAIL_ENTRY, (MenuHelper.MailArgs choice) => Show(choice.MailData));
        on.Hear(Player.OnMailAwardGet, ShowWhatIsLeft);
    }

    private void Show(LocalMailData shown)
    {
        mail = shown;
        Picture.Texture = LetterPicture.Of(mail.MailType);
        Title.Text = mail.ParseTitle();
        Content.Text = mail.Content;
        Time.Text = mail.Time;
        Sender.Text = Util.Fill("LOC_MAIL_SENDER", Util.GetNickName(mail.SenderName));
        ContentView.ResetToStart();
        Enclosure.Active = mail.HasAward;
        // A mail without an award gives an empty list, and items with a count of zero get no box.
        var things = mail.Award?.Items.Where(static thing => thing.Num > 0).ToList() ?? [];
        boxes.ShowCopies(things, AwardClone, AwardGrid, static (box, thing) =>
        {
            box.InitAward((AwardItemType)thing.Type, (int)thing.Num, (int)thing.Id, level: 1);
            if (thing.Isext == ExtraEntry)
                box.SetIsExt();
        });

        AwardView.ResetToStart();
        ShowWhatIsLeft();
    }

    /// <summary>Shows the buttons. A mail can only be deleted after its items have been collected.</summary>
    private void ShowWhatIsLeft()
    {
        GetBtn.Node.Active = !mail.IsGetAward;
        DelBtn.Node.Active = mail.IsGetAward;
        // Needs both conditions, so a mail that came without items is never marked as collected.
        TakenMark.Active = mail is { HasAward: true, IsGetAward: true };
    }
}
