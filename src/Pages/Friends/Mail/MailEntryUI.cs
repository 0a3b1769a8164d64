/*
 * Draws one mail in the list and follows its read state through the callback on the mail. A row is
 * filled again for other mails, so Init lets go of the previous mail before it takes the next.
 */
using Hufu.Engine;
using Hufu.Game.State;

namespace Hufu.Pages.Friends;

public sealed class MailEntryUI : Component
{
    public Image Picture;
    public Label Title;
    public Label Date;
    public Sprite IsReadMark;
    public Node HasAwardMark;
    public Node SelectFrame;

    private LocalMailData? mail;

    public void Init(LocalMailData shown, bool isSelected)
    {
        Forget();
        mail = shown;
        mail.OnIsReadChange = MarkRead;
        Picture.Texture = LetterPicture.Of(mail.MailType);
        Title.Text = mail.ParseTitle();
        Date.Text = mail.Date;
        HasAwardMark.Active = !mail.IsGetAward;
        SelectFrame.Active = isSelected;
        MarkRead(mail.IsRead);
    }

    protected override void OnDestroy() => Forget();

    private void Forget()
    {
        // The mail holds a single callback, and another row may have taken it over. Only this
        // row's own callback is removed, or that other row would stop updating.
        if (mail?.OnIsReadChange == MarkRead)
            mail.OnIsReadChange = null;
    }

    private void MarkRead(bool isRead) => IsReadMark.SpriteName = isRead ? "Social_Read" : "Social_Unread";
}
