/*
 * Plays the offers of a day and of a week as a player meets them, and compares what the pages show
 * with the gold that arrives. Arrange reports deeds or sets attributes on the server's side,
 * PassDay and PassWeek move the calendar on, and the tests then read the pages again, often while
 * these are still open. Expected gold is worked out from the award tables or noted before an award
 * is taken, and compared afterwards. Within a test, the steps build on each other, so their order
 * counts.
 */
using System.Numerics;
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Pages.Activities;
using Hufu.Pages.Camp;
using Hufu.Pages.Main;
using Hufu.Protocol;
using Hufu.Tables;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Activities;

/// <summary>
/// Tests daily and weekly offers: points for tasks, awards for time online, and the talent search (an event in which players can earn a new hero
/// every week).
/// </summary>
public sealed class DailyTests : ActivityJourney
{
    /// <summary>
    /// Looks the page up on each access, so a test can go on using it after the page was closed and
    /// opened again.
    /// </summary>
    private static HuoYueDailyUI Daily => PlayedGame.Find<HuoYueDailyUI>(PAGE_HUO_YUE_DAILY);

    [Fact]
    public void A_task_is_done_where_its_button_leads_and_its_points_open_a_box()
    {
        // Five quests are more than the first task asks for, and its count stops at 3/3. Two of
        // the three coin collections leave the second task open, so its button can lead to the
        // camp.
        Arrange(static ruler =>
        {
            ruler.Did(GoalType.QUEST, 5);
            ruler.Did(GoalType.CAMP_COIN_TIMES, 2);
        });
        Open<HuoYueDailyUI>(Menu[TopButton.BUTTON_HUOYUE], PAGE_HUO_YUE_DAILY);
        Assert.Equal(("15", "3/3", "2/3"), (Daily.CurrentHuoYue.Text, Task(0).Times.Text, Task(1).Times.Text));
        // With 15 points the box can't be opened yet, so a tap only shows what it may contain. The
        // same box is collected below, at 25 points.
        Tap(Daily.Awards[0]);
        Dismiss(PAGE_RANDOM_AWARD_UI);
        Tap(Task(1).HelpButton);
        AssertSees("LOC_DAILY_TITLE_1");
        Dismiss(PAGE_HELPPOPUPS);
        Pass(TimeSpan.FromHours(2));

        Tap(Task(1).GotoButton);
        var camp = game.Await<CampUI>(PAGE_CAMP);
        Assert.False(MenuManager.Instance.isPageShowed(PAGE_HUO_YUE_DAILY));
        PlayedGame.Step(90);
        // Harvesting the market is the deed that the second task still lacks: its button led here
        // at 2/3.
        Tap(camp.Harvest.HintOf(CampType.MarketCamp).HintNode);
        Tap(PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewWorldBtn);
        game.UntilMainScreen();
        game.Until(static () => Calls(Menu[TopButton.BUTTON_HUOYUE]));

        Open<HuoYueDailyUI>(Menu[TopButton.BUTTON_HUOYUE], PAGE_HUO_YUE_DAILY);
        // Must be worked out before the tap on the button. A taken task moves down to place 11,
        // and Task(0) then means another task.
        var gold = Gold + Promised.Gold(Task(0).Data.AwardID) + Promised.Gold(HuoYueDailyAwardTable.Instance.row(0).AwardId);
        Collect(Task(0).TakeButton);
        // Points come with the award and not with the deed: the first task was at 3/3 with 15
        // points, and only taking its award makes them 25.
        Assert.Equal(("25", true, 1), (Daily.CurrentHuoYue.Text, Task(11).FinishUI.Active, Task(11).Data.ID));
        Keep("events-daily");
        Collect(Daily.Awards[0]);
        var frame = PlayedGame.Find<HuoYueUI>(PAGE_HUO_YUE);
        Assert.Equal((gold, false, false), (Gold, frame.Tips.Active, frame.Tabs.Active));

        // The page stays open over midnight. The day's points, tasks and boxes start again, while
        // the total keeps its 25.
        PassDay();
        Assert.Equal(("0", "25", "0/3", false), (Daily.CurrentHuoYue.Text, Daily.TotalHuoYue.Text, Task(0).Times.Text, Daily.Awards[0].Taken.Active));
        Dismiss(PAGE_HUO_YUE);
        Assert.False(Menu[TopButton.BUTTON_HUOYUE].Tip.Active);

        // Finds a row by its present place in the list, not by its task, so the result changes
        // when the list is sorted again.
        static HuoYueDailyHuoYue Task(int place) => Row<HuoYueDailyHuoYue>(Daily.HuoYueWrapContent, place);
    }

    [Fact]
    public void The_hourglass_counts_down_pays_goes_and_is_back_in_the_morning()
    {
        var entry = Menu.OnlineAward;
        var gold = Gold;
        var page = Open<OnlineAwardUI>(entry.OnLineAwardButton, PAGE_ONLINE_AWARD_UI);
        // The page and the button on the main screen must show the same time left.
        Assert.Equal((false, entry.OnLineAwardTime.Text), (page.TakeButton.Node.Active, page.WaitTime.Text));
        Keep("events-online-waiting");
        game.Until(() => page.TakeButton.Node.Active);
        Assert.True(entry.OnLineAwardButton.Tip.Active && entry.OnLineAwardButton.Shine!.Active);
        // The icon turns only at moments, so the test waits for a frame in which it is tilted.
        game.Until(() => entry.OnLineAwardButton.Icon.Node.LocalRotation != Quaternion.Identity);

        // After two hours, the awards of all stages are ready. The page must stay open until the player has taken the last one.
        game.World.Pass(TimeSpan.FromHours(2));
        for (var stage = 0; stage < 5; stage++)
        {
            Assert.True(page.IsShowed);
            if (stage == 2)
                Keep("events-online-ready");
            Collect(page.TakeButton);
        }

        Assert.False(page.IsShowed);
        // Adds up the prizes of stages 0 to 4. With the last one taken, the button leaves the main
        // screen until the next day.
        Assert.Equal((gold + Enumerable.Range(0, 5).Sum(static stage => PrizeOf(UITipOnLineAward.ACTIVITY_ID, stage)), false), (Gold, entry.OnLineAwardButton.Node.Active));
        PassDay();
        Assert.Equal((true, false), (entry.OnLineAwardButton.Node.Active, entry.OnLineAwardButton.Tip.Active));
        Assert.Equal((Quaternion.Identity, false), (entry.OnLineAwardButton.Icon.Node.LocalRotation, entry.OnLineAwardButton.Shine!.Active));
        // Leaves out the last digit, because some seconds may have gone by: 00:04:50 to 00:04:59
        // all pass.
        Assert.StartsWith("00:04:5", entry.OnLineAwardTime.Text);

        // A page left open overnight must close by itself.
        Open<OnlineAwardUI>(entry.OnLineAwardButton, PAGE_ONLINE_AWARD_UI);
        PassDay();
        Assert.False(MenuManager.Instance.isPageShowed(PAGE_ONLINE_AWARD_UI));
    }

    [Fact]
    public void The_weeks_targets_bring_its_hero_and_a_missed_one_can_be_bought()
    {
        var page = Open<FuLiQiuXianUI>(Menu[TopButton.BUTTON_FULI], PAGE_FU_LI_QIU_XIAN);
        // No week has ended yet, so there are no past heroes to look at and the button is hidden.
        Assert.False(page.QiuXianButton.Node.Active);
        Arrange(static ruler =>
        {
            ruler.Did(GoalType.QUEST, 20);
            ruler.Did(GoalType.FEAST, 5);
            ruler.Did(GoalType.PVP_TIMES, 4);
        });
        // Two of six targets are met, which makes 33%. The third stands at 4/10 and adds nothing
        // to the percentage.
        Assert.Equal(("2026-12-21 – 2026-12-27", "33%", "4/10"), (page.TimeLabel.Text, page.CurrentWeekPercentage.Text, page.Items[2].ProgressLabel.Text));
        Collect(page.Items[0].AwardButton);
        Keep("events-talent");
        Assert.True(page.Items[1].Tips.Active);
        Collect(page.Items[1].AwardButton);
        Assert.False(page.Items[1].Tips.Active);

        PassWeek();
        Assert.Equal(("2026-12-28 – 2027-01-03", "0%", "0/20"), (page.TimeLabel.Text, page.CurrentWeekPercentage.Text, page.Items[0].ProgressLabel.Text));
        // 3000 of each deed is enough for all six targets, so each item can be collected.
        Arrange(static ruler =>
        {
            foreach (var deed in new[] { GoalType.QUEST, GoalType.FEAST, GoalType.PVP_TIMES, GoalType.ADVANTURE, GoalType.RESOURCE_ANY, GoalType.CAMP_SOLDIERS })
                ruler.Did(deed, 3000);
        });
        foreach (var item in page.Items[..^1])
            Collect(item.AwardButton);
        // The last item brings the hero, whose page comes before the award page. Therefore it is
        // tapped here and not collected like the others.
        Tap(page.Items[^1].AwardButton);
        Dismiss(PAGE_GET_HERO);
        Dismiss(AwardPage);

        PassWeek();
        // Sets the points to 3 below the 400 that the missed hero needs, so that the player must
        // pay for the difference.
        Arrange(static ruler => ruler.SetAttribute(USER_ATTR.SVR_FOREVER_HUO_YUE_CURRENT, 397));
        Tap(page.QiuXianButton);
        var list = page.HeroList;
        var gold = Gold;
        // Row 0 is the first week's hero, missed at 33%, and row 1 the second week's, who has been
        // won and can't be taken again.
        var missed = Row<FuLiQiuXianHeroListHero>(list.HeroWrapContent, 0);
        var won = Row<FuLiQiuXianHeroListHero>(list.HeroWrapContent, 1);
        Assert.Equal(("33%", "400", "100%", false), (missed.Percentage.Text, missed.NeedHuoYue.Text, won.Percentage.Text, won.TakeButton.Node.Active));
        Keep("events-past-heroes");
        Tap(list.AddHuoYueButton);
        Dismiss(PAGE_GET_WAY_MESSAGEBOX_UI);
        Tap(missed.TakeButton);
        // The 3 missing points cost 30 gold, 10 for each. Confirming uses up the 397 points as
        // well, so 0 are left.
        Assert.Equal(Util.Fill("LOC_TALENT_SEEK_CONFIRM_2", 30, 3), list.Confirm2Label.Text);
        Tap(list.ConfirmButton);
        Dismiss(PAGE_GET_HERO);
        Assert.Equal((gold - 30, "0", true), (Gold, list.CurrentHuoYue.Text, missed.TakenObject.Active));
    }
}
