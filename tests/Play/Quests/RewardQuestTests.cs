/*
 * Plays the board of posted quests in the city hall, from taking a quest to being paid for it.
 * Each test gets there through OpenQuests and OpenBoard and keeps using the same panel object,
 * whose card and selected row change with the taps. Arrange changes the server's state, and the
 * checks then read the client's quests, rows and labels. One test plays a posted quest to its end,
 * one deals unrelated quests while a choice is open, and one fills two inactive widgets by hand.
 */
using Hufu.Game.Core;
using Hufu.Pages.Quests;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using QuestType = NetMsg.QuestType;

namespace Hufu.Play.Tests.Quests;

/// <summary>Tests the board on which players post quests for others.</summary>
public sealed class RewardQuestTests : QuestJourney
{
    [Fact]
    public void A_posted_quest_is_taken_done_and_paid_and_another_given_up_until_the_limit()
    {
        Arrange(static ruler =>
        {
            ruler.Record.Title = 1;
            // The posted quest asks for title 1, the title that the player has just been given.
            // Its 3600 seconds match the hour that passes further down.
            ruler.Realm.Get<LocalServer.Quests.RewardBoard>().Post(ruler.Realm.Rulers.Computers[0], QuestType.BattleCateran, title: 1, seconds: 3600);
        });
        var page = OpenQuests();
        var decrees = Held(Decree);
        var board = OpenBoard(page);
        Keep("quest-board");
        Tap(board.CurrentQuestCardUI.AcceptButton);
        var bandits = board.CurrentSelectPutOutTask!.QuestData!;
        // The number of decrees is compared with the count from before the tap, because accepting
        // a posted quest must not use one up.
        Assert.Equal((QuestType.BattleCateran, true, decrees), (bandits.QuestType, bandits.IsInProgress, Held(Decree)));
        // One quest is taken and 9 are left, so the limit is 10. The counter that is set to 10
        // further down relies on this.
        Assert.Equal(Util.Fill("LOC_UI_FONT_SANS_PUT_OUT_TASK_LAST_NUMBER", 9), board.LimitNumberLabel.Text);

        Tap(board.CurrentQuestCardUI.ExecuteButton);
        Listen();
        WinBySkipping();
        Listen();
        TakeAward();
        TapShortcut(bandits);
        Assert.True(Arrive<CityCityHallQuestUI>(HallQuests).PutOutQuestRedPoint.Active);
        // The shortcut has led to the hall's page and not to the board, so the board must be
        // opened again before its card can be tapped.
        OpenBoard(page);
        IsPaid(bandits, () => Tap(board.CurrentQuestCardUI.SubmitButton));
        Assert.True(board.NotPutOutTaskTemplete[0].IsComplete.ActiveInTree);

        Tap(board.NotPutOutTaskTemplete[1]);
        Tap(board.CurrentQuestCardUI.AcceptButton);
        Keep("quest-board-taken");
        var unwanted = board.CurrentSelectPutOutTask!.QuestData!;
        Tap(board.CurrentQuestCardUI.GiveUpButton);
        Agree(unwanted.Name);
        Assert.Equal((true, true), (unwanted.IsGiveUp, board.CurrentQuestCardUI.GiveUpLabel.Active));

        // Posted is evaluated lazily, so ToList must store the ids now. Without it, the ids would
        // be read from the rows after the refresh and compared with themselves.
        var posted = Posted(board).Select(static quest => quest.Id).ToList();
        Pass(TimeSpan.FromHours(1));
        // Sets the number of quests taken to the limit directly, instead of playing ten of them.
        // The next attempt to accept one must then be refused.
        Arrange(static ruler => ruler.SetAttribute(USER_ATTR.SVR_DAY_REWARD_QUEST_NUMBER, 10));
        Tap(board.RefreshButton);
        Assert.Empty(Posted(board).Select(static quest => quest.Id).Intersect(posted));
        Tap(board.CurrentQuestCardUI.AcceptButton);
        ReadBox(Const.GetErrorCodeLoc((int)ErrorCode.TooManyAcceptRewardQuest));

        Tap(board.SortButton);
        Keep("quest-board-sort");
        Tap(board.SortPanel.RankButton);
        Assert.Equal(Posted(board).Select(static quest => quest.Rank).Order(), Posted(board).Select(static quest => quest.Rank));
    }

    [Fact]
    public void The_chosen_quest_stays_on_the_card_through_news_from_the_hall()
    {
        var board = OpenBoard(OpenQuests());
        var rows = board.NotPutOutTaskTemplete;
        var card = board.CurrentQuestCardUI;
        Tap(card.AcceptButton);
        Tap(rows[1]);
        Tap(card.AcceptButton);
        var unwanted = rows[0].QuestData!;
        var kept = rows[1].QuestData!;
        Tap(rows[0]);
        Tap(card.GiveUpButton);
        // The new quest arrives while the question about giving up is still open. The answer must
        // still apply to the first row's quest and leave the accepted second one in progress.
        Deal(QuestType.Collection);
        Agree(unwanted.Name);
        Assert.Equal((true, true), (unwanted.IsGiveUp, kept.IsInProgress));

        Tap(rows[3]);
        Deal(QuestType.Purchase);
        Assert.Same(rows[3], board.CurrentSelectPutOutTask);
        Tap(board.SortButton);
        // Escape may close only the sort panel. The board below it must stay open.
        PlayedGame.Escape();
        game.Settle();
        Assert.Equal((false, true), (board.SortPanel.Node.Active, board.Node.ActiveInTree));
    }

    [Fact]
    public void The_older_window_takes_a_quest_and_the_older_card_hands_one_in()
    {
        var page = OpenQuests();
        var board = OpenBoard(page);
        var office = TitleTitleTable.Instance.findById(Player.TitleId)!;
        // The window is inactive in the page, so the search must include inactive nodes, and the
        // test activates and fills it itself.
        var window = page.Node.GetInChildren<InformationDetermine>(includeInactive: true)!;
        var row = board.NotPutOutTaskTemplete[0];
        var posted = row.RewardQuestData!;
        window.Node.Active = true;
        window.InitInfo(office, QuestQuestTable.Instance.findById((int)posted.Type)!, row, (int)posted.Award.AwardId, row.TaskTarget.Text);
        Keep("quest-older-window");
        Tap(window.ReceiveButton);
        Assert.Equal((false, (long)posted.Id), (window.Node.Active, Assert.Single(board.Taken).UID));

        var card = page.Node.GetInChildren<HavePutOutTask>(includeInactive: true)!;
        // Single requires that the player starts with exactly one quest that is ready to be handed
        // in.
        var done = Player.GetQuestCanSubmit().Single();
        card.Node.Active = true;
        card.InitTitle(office, done.UID);
        card.InitTaskName(done.Row!, showFinish: true, done);
        Keep("quest-older-card");
        Tap(card.FinishButton);
        TakeAward();
        Assert.True(done.IsDone);
    }

    /// <summary>
    /// Returns the quests of the visible rows in the order of the board. OfType also drops rows
    /// that have no posted quest.
    /// </summary>
    private static IEnumerable<RewardQuest> Posted(PutOutTaskPanelUI board) =>
        board.NotPutOutTaskTemplete.Where(static row => row.Node.Active).Select(static row => row.RewardQuestData).OfType<RewardQuest>();

    private PutOutTaskPanelUI OpenBoard(CityCityHallQuestUI page)
    {
        Tap(page.PutOutTaskButton);
        return page.PutOutTaskPanel;
    }
}
