/*
 * Follows a ruler's goals from the card on the main screen through the goal panel to the next
 * chapter, and checks the task pages that list goals, quests and adventures. Arrange changes the
 * ruler in the world, the inherited helpers tap and take awards, and the assertions compare the
 * widgets with the client's Player data. Skip puts the ruler at a chosen chapter by setting how
 * many are finished. The task pages come as a pair, a frame with tabs and a page with the content,
 * which OpenTasks opens together.
 */
using System.Numerics;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer.Camp;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Goals;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Goals;

/// <summary>Tests the goals, their chapters, and the pages that list the player's tasks.</summary>
public sealed class ChapterTests : GoalJourney
{
    private const string Tasks = PAGE_TASK_PANEL_UI;
    private const string Content = PAGE_WORLD_TASK_PANEL_UI;

    [Fact]
    public void The_card_claims_one_goal_after_the_other_and_the_chapter_opens_the_next()
    {
        Keep("goal-card");
        // The effect on the card marks a goal that is reached but not yet paid. The loop claims
        // such goals until the next one still needs work, so the progress reads 0/7, then 1/7 and
        // so on.
        for (var paid = 0; Card.GoalEffect.Active; paid++)
        {
            Assert.Equal($"{paid}/7", Line.ChapterProgress.Text);
            var goal = Player.GoalId;
            // The expected sum has to be worked out before the tap, because afterwards the card
            // already stands for another goal.
            var coins = Player.NormalMoney + Promised.Coins(GoalGoalsTable.Instance.findById(goal)!.AwardID);
            Tap(Card);
            Pocket();
            Assert.Equal((true, coins), (Player.GoalId != goal, Player.NormalMoney));
        }

        Assert.Equal("0/300", Card.GoalProgress.Text);
        // Adds 120 to the goal on the card, so 0/300 becomes 120/300. That is short of 300, so the
        // card must not offer a claim yet.
        Arrange(static ruler => ruler.Did(GoalType.CAMP_SOLDIERS, 120));
        Assert.Equal(("120/300", false), (Card.GoalProgress.Text, Card.GoalEffect.Active));

        Arrange(static ruler => ruler.Did(GoalType.ADVANTURE));
        var panel = OpenPanel();
        Keep("goal-panel");
        Assert.True(panel.AwardButton.Disabled);
        // Gives each goal as much progress as its own Parameter asks for, so that the rows not yet
        // paid get a claim button.
        Arrange(static ruler => ruler.Get<GoalProgress>().Goals.ForEach(goal => ruler.Did(goal.Type, (uint)goal.Parameter)));
        // Reads the rows again after each claim, because claiming changes the list. Find returns
        // null when no claim button is left, and this ends the loop.
        while (Rows<GoalRow>(panel.GoalWrapContent).Find(static row => row.ClaimButton.Node.Active) is { } row)
        {
            Tap(row.ClaimButton);
            Pocket();
        }

        // With all seven goals paid, the card disappears and the mark for the chapter's own award
        // takes its place.
        Assert.Equal((false, true, "7/7"), (Card.Node.Active, Line.AwardTip.Active, panel.ChapterProgress.Text));
        Assert.Equal(Util._T("LOC_GOAL_CHAPTER_END_2"), panel.ChapterMotto.Text);
        Tap(panel.AwardButton);
        Pocket();
        var opened = game.Await<GoalChapterOpenUI>(PAGE_GOAL_CHAPTER_OPEN);
        Keep("goal-chapter");
        Tap(opened.BeginButton);
        Assert.Equal((Util._T("LOC_GOAL_CHAPTER_3"), "0/7", true), (panel.ChapterName.Text, Line.ChapterProgress.Text, Card.Node.Active));
        Assert.Equal(Util._T("LOC_GOAL_CHAPTER_SUB_3"), panel.ChapterMotto.Text);
    }

    [Fact]
    public void The_page_of_every_chapter_of_goals_opens_with_its_name_and_texts()
    {
        for (var chapter = 0; chapter < GoalChapterTable.Instance.NumRows; chapter++)
        {
            // The index equals the number of finished chapters, while the texts count from 1: with
            // 0 finished, the panel must show LOC_GOAL_CHAPTER_1.
            Skip(chapter);
            var panel = OpenPanel();
            Keep($"goal-chapter-{chapter + 1}");
            Assert.Equal(Util._T($"LOC_GOAL_CHAPTER_{chapter + 1}"), panel.ChapterName.Text);
            // Drags 600 units upwards to bring the end of the list into the second picture.
            PlayedGame.Drag(new Vector2(300, -250), new Vector2(300, 350));
            Keep($"goal-chapter-{chapter + 1}-end");
            Back(Panel);
        }
    }

    [Fact]
    public void A_goal_to_upgrade_a_building_is_reached_when_the_builders_are_done()
    {
        // The level has to be low before the first chapter is set, so that its goal for the
        // headquarters starts out unreached.
        Arrange(static ruler => ruler.Get<CampYard>().SetLevel(CampType.BaseCamp, 1));
        Skip(chapters: 0);
        var house = Player.GoalPlayerData.Chapter!.Goals.Values.Single(static goal => goal.Row!.Type == GoalType.CAMP_BASE);
        Arrange(static ruler => ruler.Get<CampYard>().StartRaising(CampType.BaseCamp));
        // Starting the work must not count. The goal is due only once the building time has
        // passed.
        Assert.False(house.IsDue);
        Pass(TimeSpan.FromMinutes(10));
        Assert.True(house.IsDue);
    }

    [Fact]
    public void The_task_pages_show_goal_quests_and_adventures_and_lead_to_them()
    {
        var (frame, page) = OpenTasks(TaskType.GoalTask);
        Keep("tasks-goal");
        Assert.Equal((Card.GoalTitle.Text, Card.GoalProgress.Text), (page.NormalTaskName.Text, page.NormalTaskGoalLabel.Text));

        Tap(frame.TaskButtons[(int)TaskType.WorldTask]);
        // Expects the page to list the same quests in the same order as the player's data.
        var quests = Player.Quest.Where(static quest => quest.IsInProgress || quest.CanSubmit()).ToList();
        var buttons = Rows<UIButtonName>(page.TaskWrapContent);
        Assert.Equal(quests.Select(static quest => quest.Name), buttons.Select(static button => button.NameLabel!.Text));
        Assert.Equal(quests.Select(static quest => quest.CanSubmit()), Rows<TaskRow>(page.TaskWrapContent).Select(static row => row.DoneTip.Active));
        Assert.True(frame.QuestTip.Active);
        // Chooses the last quest and then lets new progress arrive. The page must go on showing
        // this quest and not jump back to another one.
        Tap(buttons[^1]);
        Arrange(static ruler => ruler.Did(GoalType.CAMP_SOLDIERS));
        Keep("tasks-quests");
        Assert.Equal((quests[^1].Name, quests[^1].UID), (page.NormalTaskName.Text, page.QuestShortItemQuest.QuestId));

        Tap(frame.TaskButtons[(int)TaskType.TitleTask]);
        Keep("tasks-office");
        // This tab has no tasks here, so the frame shows its own note and the content page closes.
        // The next tab has to bring it back.
        Assert.True(frame.NoTitleTasks.Active && !IsUp(Content));
        Tap(frame.TaskButtons[(int)TaskType.GoalTask]);
        var goal = Player.GoalId;
        // The goal is already reached, so its button pays the award instead of leading anywhere.
        // Both pages close, and the next goal takes over.
        Tap(page.GoalTaskButton);
        Pocket();
        Assert.False(IsUp(Tasks) || IsUp(Content) || Player.GoalId == goal);

        OpenTasks(TaskType.AdvancedTask);
        Keep("tasks-adventures");
        Assert.Equal(Model.getEventsToDo().Count, Rows<UIButtonName>(page.TaskWrapContent).Count);
        Tap(page.QuestShortItemAdvanture.QuestButton);
        Assert.False(IsUp(Tasks) || IsUp(Content));
        game.Await(PAGE_BATTLE_INFO);
    }

    [Fact]
    public void Empty_tabs_say_so_and_lead_to_where_more_can_be_had()
    {
        // With as many chapters finished as the table has rows, no goal is left to show.
        Skip(chapters: GoalChapterTable.Instance.NumRows);
        Arrange(static ruler =>
        {
            ruler.Get<Adventures>().All.Clear();
            foreach (var quest in ruler.Get<QuestLog>().Quests)
                quest.State = QuestState.NotAcceptQuest;
        });
        // Asks for the adventures again, so that the client's list follows the one that was just
        // emptied in the world.
        Game.Net.NetHelper.reqAdvInfo(1);
        Assert.False(Card.Node.Active);
        var (frame, page) = OpenTasks(TaskType.GoalTask);
        Keep("tasks-all-reached");
        Assert.Equal((Util._T("LOC_UI_FONT_SANS_TASK_GOAL_EMPTY"), false), (page.EmptyLabel.Text, page.GoalTaskButton.Node.Active));
        Tap(frame.TaskButtons[(int)TaskType.WorldTask]);
        Keep("tasks-empty");
        Assert.True(PlayedGame.Sees(Util._T("LOC_UI_FONT_SANS_TASK_EMPTY")));
        Back(Tasks);
        Assert.False(IsUp(Content));

        OpenTasks(TaskType.AdvancedTask);
        // Uses the page object from the first opening, so the test relies on the same object being
        // shown when the tasks are opened again.
        Tap(page.QuestShortItemAdvanture.QuestButton);
        game.Await(PAGE_CAMP);
        // The camp's button is disabled once the player stands in the camp. The tasks are opened
        // again only after that.
        game.Until(static () => PlayedGame.Find<Pages.Main.PlaceButtons>(PAGE_MAIN).NewCampBtn.Disabled);
        OpenTasks(TaskType.WorldTask);
        Tap(page.QuestShortItemQuest.QuestButton);
        game.Await(PAGE_CITY_CITY_HALL);
    }

    private static Game.State.AdvantureDataNew Model => Player.AdvDataNew;

    /// <summary>
    /// Starts from the main screen and returns both pages. It waits for the content page, so it
    /// doesn't suit a tab that closes this page, as the empty office tab does.
    /// </summary>
    private (TaskPanelUI Frame, WorldTaskPanelUI Content) OpenTasks(TaskType tab)
    {
        Tap(Line.TasksButton);
        var frame = game.Await<TaskPanelUI>(Tasks);
        Tap(frame.TaskButtons[(int)tab]);
        return (frame, game.Await<WorldTaskPanelUI>(Content));
    }
}
