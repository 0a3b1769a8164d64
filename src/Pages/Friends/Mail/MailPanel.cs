/*
 * Holds a sorted list of the player's mails of one kind and the id of the selected mail. Open
 * chooses the kind, and Rebuild reads the mails again, selects the newest and checks whether the
 * mailbox is full. Select fetches missing details before Show passes the mail to the content page.
 * Collecting and deleting go through Player, whose events lead back to Rebuild or OnAwardsTaken.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Tables;
using NetMsg;

namespace Hufu.Pages.Friends;

/// <summary>Lists the mails or the battle reports, newest first. The selected one is open on a page beside the list.</summary>
public sealed class MailPanel : SubPanel
{
    public UIBetterWrapContent MailWrapContent;
    public Label MailLimitNum;
    public Button GetAllBtn;
    public Button DelAllBtn;
    public Node EmptyPanel;

    /// <summary>Explains which mails will arrive here.</summary>
    public Label EmptyText;

    private readonly SubPages content = new();
    private List<LocalMailData> mails = [];
    private bool isBattle;
    private ulong selected;

    /// <summary>Whether a full mailbox is being cleared. Meanwhile the player isn't asked again whether to clear it.</summary>
    private bool isClearing;

    private static int MaxMailCount => PlayerCommonDataTable.Instance.row(0).MailLimitNum;

    /// <summary>
    /// Limits collecting and deleting to the kind of mail on show, so clearing the letters leaves
    /// the battle reports alone.
    /// </summary>
    private List<MailType> Types => PlayerData.GetMailType(isBattle);

    private bool HasAwards => mails.Exists(static mail => !mail.IsGetAward);

    /// <summary>Shows mails or battle reports, starting with the newest.</summary>
    public void Open(bool isBattle)
    {
        if (Node.Active && this.isBattle == isBattle)
            return;
        this.isBattle = isBattle;
        // A panel that is already following events must be rebuilt here, because its node is
        // active and won't be switched on again. Otherwise activating the node leads to Refresh,
        // which rebuilds.
        if (IsFollowing)
            Rebuild(fromStart: true);
        else
            Node.Active = true;
    }

    protected override void OnWake()
    {
        GetAllBtn.Click.Set(GetAll);
        DelAllBtn.Click.Set(DeleteAll);
    }

    protected override void Follow(Following on)
    {
        on.Hear([Player.OnMailChanged, Player.OnMailDelete], () => Rebuild(fromStart: true));
        on.Hear(Player.OnMailAwardGet, OnAwardsTaken);
        on.AtEnd(() => content.Switch(""));
        isClearing = false;
    }

    protected override void Refresh() => Rebuild(fromStart: true);

    private void Rebuild(bool fromStart)
    {
        mails = [.. Player.Mails.Where(mail => PlayerData.IsBattleMail(mail.MailType) == isBattle).OrderByDescending(static mail => mail.Timestamp)];
        // Clears the old selection, so no row is framed until Select marks the newest mail.
        selected = 0;
        MailWrapContent.onUpdateItem = Fill;
        MailWrapContent.Show(mails.Count, fromStart);
        EmptyPanel.Active = mails.Count == 0;
        EmptyText.Text = Util._T(isBattle ? "LOC_MAIL_REPORTS_TO_COME" : "LOC_MAIL_LETTERS_TO_COME");
        // The warning starts at the limit itself: with a limit of 100 it appears at 100 mails, not
        // at 99.
        MailLimitNum.Text = Util.Fill("LOC_UI_SOCIAL_MAIL_LIMIT_TIP_1", mails.Count, MaxMailCount)
            + (mails.Count >= MaxMailCount ? Util._T("LOC_UI_SOCIAL_MAIL_LIMIT_TIP_2") : "");
        if (mails.Count > 0)
            Select(mails[0]);
        else
            content.Switch("");
        ShowWhatIsLeft();
        CheckWhetherFull();
    }

    private void Fill(UIBetterWrapContent.WrapItem item)
    {
        // Skips a row whose index lies past the end of the list.
        if (item.actualIndex >= mails.Count)
            return;
        var row = item.trans.Get<MailEntryUI>()!;
        var mail = mails[item.actualIndex];
        row.Init(mail, mail.Id == selected);
        // Set again at each fill, because the row may now show another mail. The handler keeps the
        // mail and not the index, which could point elsewhere after a rebuild.
        Events.Of(row).Click.Set(() =>
        {
            if (mail.Id != selected)
                Select(mail);
        });
    }

    private void Select(LocalMailData mail)
    {
        selected = mail.Id;
        // Redraws the rows so that the frame moves. Fill compares with selected, so that has to be
        // set first.
        MailWrapContent.UpdateAllItem();
        if (mail.HasDetailInfo)
        {
            Show(mail);
            return;
        }

        this.Ask(MessageId.ReqMailDetail, new ReqMailDetail { Id = mail.Id }, (MailDetailAck detail) =>
        {
            // The mail may have been deleted while the answer was on its way.
            if (Player.getMailDataById(detail.Id) is not { } opened)
                return;
            opened.setDetail(detail);
            ShowWhatIsLeft();
            MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_TIPS);
            // The player may have selected another mail meanwhile. If they tap A and then B, A's
            // late answer is stored in A but doesn't replace B on the page.
            if (detail.Id == selected)
                Show(opened);
        });
    }

    private void Show(LocalMailData mail)
    {
        // An open content page gets the new mail by event; otherwise the page is opened with the
        // mail as its data.
        if (content.Current != null && MenuManager.Instance.isPageShowed(Const.Menu.PAGE_MAIL_CONTENT_UI))
            MenuManager.Instance.sendEvent(Const.UIEvents.ON_SELECT_MAIL_ENTRY, new MenuHelper.MailArgs(mail));
        else
            content.Switch(Const.Menu.PAGE_MAIL_CONTENT_UI, mail);
    }

    private void GetAll()
    {
        // Id 0 together with a list of types means all mails of those types, not a single one.
        if (HasAwards)
            this.Ask(done => Player.GetMailAward(0, Types, done));
        else
            Tip.Say("LOC_UI_MAIL_AWARD_TIP");
    }

    private void OnAwardsTaken(List<LocalMailData> taken)
    {
        MenuManager.Instance.sendEvent(Const.UIEvents.ON_UPDATE_MAINUI_TIPS);
        // Collecting from just the selected mail keeps the selection and redraws the rows. If
        // other mails were involved, the list is rebuilt, which selects the newest mail but
        // doesn't scroll to the start.
        if (taken.Exists(mail => mail.Id != selected))
        {
            Rebuild(fromStart: false);
            return;
        }

        MailWrapContent.UpdateAllItem();
        ShowWhatIsLeft();
    }

    private void ShowWhatIsLeft()
    {
        GetAllBtn.LooksDisabled = !HasAwards;
        DelAllBtn.LooksDisabled = Player.GetCanDelMailNum(isBattle) == 0;
    }

    private void DeleteAll()
    {
        if (Player.GetCanDelMailNum(isBattle) == 0)
            Tip.Say("LOC_UI_MAIL_DELETE_TIP");
        else
            MenuHelper.Confirm(Util._T("LOC_UI_SOCIAL_DEL_TIP"), () => DeleteFinished(Types));
    }

    /// <summary>
    /// Asked through MenuManager and not through this panel, so it outlives the page. Both
    /// callbacks reset isClearing, or the question about a full mailbox would stay away.
    /// </summary>
    private void DeleteFinished(List<MailType> types) =>
        MenuManager.Instance.Ask(done => Player.DeleteMail(0, types, done), () => isClearing = false, _ => isClearing = false);

    /// <summary>
    /// Makes room in the mailbox: collects the items of all mails, and then deletes all mails that have no items left. This continues even if the
    /// player closes the page.
    /// </summary>
    private void ClearOut()
    {
        isClearing = true;
        // Read once, because the player may switch between mails and reports before the first
        // answer comes. Deleting then still concerns the kind that was collected. It follows
        // either callback, since some mails may be deletable even if collecting failed.
        var types = Types;
        MenuManager.Instance.Ask(done => Player.GetMailAward(0, types, done), () => DeleteFinished(types), _ => DeleteFinished(types));
    }

    private void CheckWhetherFull()
    {
        // Collecting and deleting cause rebuilds while the mailbox may still be full; without
        // isClearing each of them could ask again.
        if (isClearing || mails.Count < MaxMailCount)
            return;
        MenuHelper.Confirm(Util._T("LOC_UI_MAIL_MESSAGE"), ClearOut, Util._T("LOC_UI_MAIL_DELETE_NOW"));
    }
}
