/*
 * Plays through the mailbox page as a player would. Arrange puts letters into the server's
 * MailBox, OpenTab goes from the main menu to one tab of the page, and taps on rows and buttons
 * then read, collect and delete. The checks compare what the page shows with the letters and coins
 * in the client's Player. Collecting brings up an award page and deleting all asks a question, so
 * CloseAward and Answer have to follow those taps before a test goes on.
 */
using Hufu.LocalServer.Social;
using Hufu.Pages.Friends;
using Hufu.Pages.Main;
using Hufu.Play.Tests.Teams;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Mail;

/// <summary>Tests letters and reports.</summary>
public sealed class LetterTests : TeamJourney
{
    private const string Frame = PAGE_FRIEND;
    private const string Letter = PAGE_MAIL_CONTENT_UI;
    private const string Award = PAGE_BAG_USE_ITEM;
    private const string Question = PAGE_MESSAGEBOX_CONFIRM;

    /// <summary>
    /// Null until OpenTab has run.
    /// </summary>
    private FriendsUI page;

    /// <summary>
    /// Searches again at each use, so a check after a tap on another row reads the letter that is
    /// open then.
    /// </summary>
    private static MailContentUI Open => PlayedGame.Find<MailContentUI>(Letter);

    [Fact]
    public void The_newest_letter_opens_by_itself_and_gives_what_it_holds_once()
    {
        var coins = Player.NormalMoney;
        // The markup and the 900 letters without a space strain the layout. The sender must appear
        // as OldFox: the bars and the text between them drop out.
        Arrange(static ruler => ruler.Get<MailBox>().Receive(
            MailType.ArenaRankMail, "Old|x|Fox", "[FF0000]A wager[-]", "Half of it [i]is[/i] yours.\n<b>Fox</b> " + new string('W', 900),
            new Award { Items = { new AwardItem { Type = (uint)AwardItemType.COIN, Num = 500 } } }));
        OpenTab(FriendsUI.TabType.Mail);
        Keep("mail-letter");
        var rows = Rows<MailEntryUI>(page.MailPanel.MailWrapContent);
        // No row has been tapped yet. The newest letter stands first and is already read and
        // selected, but still holds its gift.
        Assert.Equal(("Social_Read", true, true), (rows[0].IsReadMark.SpriteName, rows[0].SelectFrame.Active, rows[0].HasAwardMark.Active));
        Assert.Contains("OldFox", Open.Sender.Text, StringComparison.Ordinal);
        Tap(Open.GetBtn);
        CloseAward();
        Assert.Equal((false, true, coins + 500), (Open.GetBtn.Node.Active, Open.TakenMark.Active, Player.NormalMoney));

        Tap(rows[1]);
        Assert.Equal((rows[1].Title.Text, false, true), (Open.Title.Text, rows[0].SelectFrame.Active, rows[1].SelectFrame.Active));
        Keep("mail-salary");
        Tap(rows[0]);
        // Counted after the first letter is open again, so that the difference of one comes from
        // the deletion alone.
        var before = Player.Mails.Count;
        Tap(Open.DelBtn);
        Assert.Equal(before - 1, Player.Mails.Count);
        // The first row now shows another letter, and that one must have opened in place of the
        // deleted one.
        Assert.Equal(rows[0].Title.Text, Open.Title.Text);
        Back(Frame);
        Assert.False(IsUp(Letter));
    }

    [Fact]
    public void All_letters_of_a_tab_can_be_collected_and_then_deleted()
    {
        // After a day there are letters with the player's salary and the arena's award.
        Pass(TimeSpan.FromDays(1));
        OpenTab(FriendsUI.TabType.Mail);
        Assert.True(page.Tips[1].Active);
        // Deleting all spares unread letters, so each one is opened first. Otherwise the count
        // could not reach 0 further down.
        foreach (var row in Rows<MailEntryUI>(page.MailPanel.MailWrapContent))
            Tap(row);
        AssertOpen(collect: true, delete: true);
        Tap(page.MailPanel.GetAllBtn);
        CloseAward();
        AssertOpen(collect: false, delete: true);
        Assert.Equal((false, 0), (page.Tips[1].Active, Player.GetTotalMailAwardNum(isBattle: false)));
        Refused(page.MailPanel.GetAllBtn.Node, "LOC_UI_MAIL_AWARD_TIP");

        Tap(page.MailPanel.DelAllBtn);
        Answer();
        Assert.Equal((0, true, false), (Player.GetMailTypeNum(isBattle: false), page.MailPanel.EmptyPanel.Active, IsUp(Letter)));
        AssertOpen(collect: false, delete: false);
        Keep("mail-empty");
        Refused(page.MailPanel.DelAllBtn.Node, "LOC_UI_MAIL_DELETE_TIP");

        // This letter arrives while the empty tab is open. It opens by itself and so counts as
        // read, which is why it can be deleted at once.
        Arrange(static ruler => ruler.Get<MailBox>().Receive(MailType.SystemMail, "Court", "News", "The road is open again."));
        Assert.True(IsUp(Letter));
        Assert.True(Player.Mails.Single(static mail => mail.Title == "News").IsRead);
        AssertOpen(collect: false, delete: true);

        void AssertOpen(bool collect, bool delete) =>
            Assert.Equal((collect, delete), (!page.MailPanel.GetAllBtn.LooksDisabled, !page.MailPanel.DelAllBtn.LooksDisabled));
    }

    [Fact]
    public void Collect_all_leaves_unread_letters_without_a_gift_unread()
    {
        Arrange(static ruler =>
        {
            var box = ruler.Get<MailBox>();
            // An hour older than the next letter, so that the other one is on top and opens by
            // itself. This one stays unread.
            box.Receive(MailType.SystemMail, "Court", "Sealed", "Read me.", age: TimeSpan.FromHours(1));
            box.Receive(MailType.SystemMail, "Court", "Newest", "The road is open again.");
        });
        OpenTab(FriendsUI.TabType.Mail);
        Tap(page.MailPanel.GetAllBtn);
        CloseAward();
        Refused(page.MailPanel.GetAllBtn.Node, "LOC_UI_MAIL_AWARD_TIP");
        Tap(page.MailPanel.DelAllBtn);
        Answer();
        Assert.Contains(Player.Mails, static mail => mail.Title == "Sealed");
    }

    [Fact]
    public void A_full_mailbox_offers_to_collect_and_delete_its_letters()
    {
        Arrange(static ruler =>
        {
            var box = ruler.Get<MailBox>();
            // Fills up to exactly 100 reports, whatever the ruler has already: with 3 present, it
            // adds 97.
            for (var number = Player.GetMailTypeNum(isBattle: true); number < 100; number++)
                box.Receive(MailType.BattleBorderMail, "Scout", "A quiet night", "Nobody came.", age: TimeSpan.FromDays(2), isRead: true);
        });
        OpenTab(FriendsUI.TabType.Battle);
        game.Await(Question);
        Keep("mail-full");
        // Declining the question must not delete anything, so all 100 reports are still there
        // below.
        PlayedGame.Escape();
        game.AwaitGone(Question);
        Keep("mail-reports");
        Assert.Equal(100, Player.GetMailTypeNum(isBattle: true));

        Tap(page.Tabs[1]);
        // Arrives while the other tab is shown. Its coins make sure that the answer collects
        // before it deletes.
        Arrange(static ruler => ruler.Get<MailBox>().Receive(
            MailType.BorderMail, "Scout", "Spoils", "We took their purse.", new Award { Items = { new AwardItem { Type = (uint)AwardItemType.COIN, Num = 5 } } }));
        Tap(page.Tabs[2]);
        Answer();
        CloseAward();
        Assert.False(IsUp(Question));
        Assert.Equal((0, true), (Player.GetMailTypeNum(isBattle: true), Player.GetMailTypeNum(isBattle: false) > 0));
    }

    /// <summary>
    /// The number of the enum value is the index of the tab's button, so both must keep the same
    /// order.
    /// </summary>
    private void OpenTab(FriendsUI.TabType tab)
    {
        Tap(PlayedGame.Find<MainMenu>(PAGE_MAIN).RightButtons[1]);
        page = game.Await<FriendsUI>(Frame);
        Tap(page.Tabs[(int)tab]);
        game.Settle();
    }

    private void Answer()
    {
        game.Await(Question);
        game.Tap("YesButton");
        game.AwaitGone(Question);
        game.Settle();
    }

    private void CloseAward()
    {
        game.Await(Award);
        Back(Award);
    }
}
