/*
 * Tests the list of activities with stages: which tabs it offers on a given day, when their red
 * dots are lit, and what their buttons do. A taken award is a set bit in an attribute of the
 * ruler, so tests call TakeAll to silence awards that are ready from the start, and then clear
 * single bits to make chosen stages available. Panel finds the tabs, and First reads the top row
 * of the board that is shown. Deeds and time are changed on the server's side, often while the
 * list is open.
 */
using Hufu.Game.Core;
using Hufu.Game.RedPoints;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer.World;
using Hufu.Pages.Activities;
using Hufu.Pages.Common;
using Hufu.Pages.Main;
using Hufu.Protocol;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Activities;

/// <summary>Tests the list of activities: players reach stages and take their awards, and the offered activities change from day to day.</summary>
public sealed class StageTests : ActivityJourney
{
    /// <summary>
    /// Reads the red dot of the events button on the main screen, which sums up the activities
    /// behind it.
    /// </summary>
    private static bool HasPoint => Menu[TopButton.BUTTON_ACTIVITY].Tip.Active;

    /// <summary>
    /// Belongs to the activity chosen at the moment. The row on top can change after each award, so
    /// it is looked up again on each access.
    /// </summary>
    private static StageRow First => Row<StageRow>(Panel.Board.StageWrapContent, 0);

    [Fact]
    public void Red_points_lead_to_the_awards_and_go_out_with_the_last()
    {
        TakeAll();
        // Clears bits 0 and 1 and leaves the others set, so just the first two stages can be
        // taken.
        Arrange(static ruler => ruler.SetAttribute(USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_BASE_LEVEL, ~0b11u));
        Assert.True(HasPoint);
        Keep("events-main");
        // The list opens at the activity that has an award waiting.
        Assert.Equal(ActivityId.ActivityCampBaseId, OpenEvents().Board.Activity);
        Keep("events-list");
        MenuHelper.ShowHintPage(HintType.HINT_RESOURCE, Util._T("LOC_ACTIVITY_NOTHING"));
        var hints = game.Await<HintUI>(PAGE_HINT);
        // Just one hint may be visible, and it must be in the title bar's place while the list is
        // open.
        Assert.Equal(hints.InTitleBar.Position, Assert.Single(hints.Hints, static hint => hint.Node.Active).Node.Position);

        var gold = Gold;
        Collect(First.TakeButton);
        // The second stage is still waiting, so the dot must stay after the first award.
        Assert.True(Panel.ButtonOf(ActivityId.ActivityCampBaseId)!.Tip.Active);
        Collect(First.TakeButton);
        Assert.Equal(gold + PrizeOf(ActivityId.ActivityCampBaseId, 0) + PrizeOf(ActivityId.ActivityCampBaseId, 1), Gold);
        // With nothing left to take, a finished stage comes to the top and shows that it is taken.
        Assert.Equal((false, true), (Panel.ButtonOf(ActivityId.ActivityCampBaseId)!.Tip.Active, First.Taken.Active));

        Tap(Panel.ButtonOf(ActivityId.ActivityBarrackId)!);
        Keep("events-training");
        Tap(First.GoButton);
        game.Await(PAGE_CAMP);
        Assert.False(Tips.GetActivityTipsState(ActivityTip.CampBase) || MenuManager.Instance.isPageShowed(PAGE_ACTIVITY));
    }

    [Fact]
    public void For_two_weeks_activities_begin_renew_and_end_before_the_players_eyes()
    {
        TakeAll();
        OpenEvents();
        // The order matters: the expected values below and the indexes 3 and 4 refer to these
        // places.
        int[] changing =
        [
            ActivityId.ActivityBarrackId, ActivityId.ResourceScore, ActivityId.BorderScore, ActivityId.ActivitySiegeKill, ActivityId.Spending,
            ActivityId.WeaponScore, ActivityId.WarScore,
        ];
        // Days count from 0 on the first day of a week, and the sample game begins on day 2. For
        // example, day 9 is early (9 % 7 = 2) and in the second week (9 / 7 = 1), while days 14
        // and 15 bring back the activities of the first week.
        for (var day = 2; day < 16; day++)
        {
            var isEarly = day % 7 < 4;
            var isSecondWeek = day / 7 == 1;
            Assert.Equal(
                [isEarly, isEarly, !isEarly, !isSecondWeek, isSecondWeek, isSecondWeek, !isSecondWeek],
                changing.Select(static id => Panel.ButtonOf(id) != null));

            // Progress in the first three activities starts at 0 every day. So there is no award to collect yet, and their buttons have no red dot.
            Assert.DoesNotContain(changing.Take(3), static id => Panel.ButtonOf(id)?.Tip.Active == true);
            // These activities last a week and keep their progress overnight, so yesterday's award
            // still waits. The dot is dark on day 2, before any deed, and on days 7 and 14, when a
            // new week starts from 0.
            Assert.Equal(day % 7 != 0 && day != 2, Panel.ButtonOf(changing[isSecondWeek ? 4 : 3])!.Tip.Active);

            // Enough of each deed to earn an award in whichever activities are running today.
            Arrange(static ruler =>
            {
                ruler.Did(GoalType.CAMP_SOLDIERS, 600);
                ruler.Did(GoalType.GATHER_WOOD_NUM, 5000);
                ruler.Did(GoalType.BORDER_ATTACK_SOLDIERS, 1000);
                ruler.Did(GoalType.SHOP_GOLD_COST, 100);
                ruler.Did(GoalType.EQUIP_FORGE, 5);
                ruler.Did(GoalType.WORLD_WAR_EXPLOIT, 20);
            });
            // OfType leaves out the activities without a tab today, for which ButtonOf returns
            // null.
            Assert.All(changing.Select(Panel.ButtonOf).OfType<ActivityButton>(), static tab => Assert.True(tab.Tip.Active, tab.Name.Text));

            // Takes turns so that all three daily activities are collected: the barrack on day 2,
            // resources on day 3, the border from day 4 to 6.
            var collected = isEarly ? ActivityId.ResourceScore : ActivityId.BorderScore;
            if (isEarly && day % 2 == 0)
                collected = ActivityId.ActivityBarrackId;
            var tab = Panel.ButtonOf(collected)!;
            Tap(tab);
            Collect(First.TakeButton);
            Assert.False(tab.Tip.Active, $"{tab.Name.Text} on day {day}");
            PassDay();
        }
    }

    [Theory]
    [InlineData(ActivityId.WarScore, PAGE_WORLD_WAR_LIST)]
    [InlineData(ActivityId.BorderScore, PAGE_CITY_OPERATION)]
    public void Scores_of_war_are_earned_where_their_button_leads(int activity, string page)
    {
        // Two days later it is day 4, on which the border score has begun and the war score of the
        // first week still runs.
        Pass(TimeSpan.FromDays(2));
        Tap(OpenEvents().ButtonOf(activity)!);
        Keep($"events-score-{activity}");
        Tap(First.GoButton);
        game.Await(page);
        Assert.False(IsUp(PAGE_ACTIVITY));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_claim_that_is_cut_off_brings_its_award_once(bool reachesServer)
    {
        TakeAll();
        // Leaves only stage 0 to be taken, so a second payment would show in the gold.
        Arrange(static ruler => ruler.SetAttribute(USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_BASE_LEVEL, ~1u));
        OpenEvents();
        var gold = Gold;
        Cut(First.TakeButton, MessageId.CSGetActivityAwardReq, reachesServer, isKilled: false);
        OpenEvents();
        Tap(Panel.ButtonOf(ActivityId.ActivityCampBaseId)!);
        // If the request reached the server, the award is already booked and the dot is out.
        // Otherwise it still waits and can be collected normally.
        Assert.Equal(!reachesServer, Panel.ButtonOf(ActivityId.ActivityCampBaseId)!.Tip.Active);
        if (!reachesServer)
            Collect(First.TakeButton);
        Assert.Equal((gold + PrizeOf(ActivityId.ActivityCampBaseId, 0), true), (Gold, First.Taken.Active));
    }

    [Fact]
    public void Invaders_light_the_button_and_the_list_leads_to_them()
    {
        // With the other awards out of the way, a red dot can only come from the invaders.
        TakeAll();
        Assert.False(HasPoint);
        // Waits exactly as long as the server's plan says until the next invasion.
        Pass(TimeSpan.FromSeconds(Look(static ruler => ruler.Realm.Left(ruler.Realm.Get<Invasion>().Plan!.Refresh))));
        Assert.True(HasPoint);
        var camera = WorldCameraController.Instance!.Node;
        var before = camera.Position;
        OpenEvents();
        Keep("events-invaders");
        Tap(Panel.InvadersButton);
        game.AwaitGone(PAGE_WORLD_UI_ACTIVITY);
        // The button must move the camera over the map, not just close the list.
        game.Until(() => camera.Position != before);

        // Lets at most 24 hours pass, in 48 steps of half an hour, and stops as soon as the last
        // camp is gone.
        for (var step = 0; step < 48 && Look(static ruler => ruler.Realm.Get<Invasion>().Camps.Count) > 0; step++)
            Pass(TimeSpan.FromMinutes(30));
        Assert.False(HasPoint);
    }

    [Fact]
    public void The_awards_of_rank_have_a_window_of_their_own()
    {
        // Opens the window directly. It shows the same kind of board as the list, but without
        // tabs. TakeAll isn't called here, because the first award of rank must still be
        // available.
        MenuManager.Instance.showPage(PAGE_ACTIVITYCHUJIANG);
        var board = game.Await<StageBoard>(PAGE_ACTIVITYCHUJIANG);
        Keep("events-rank");
        var gold = Gold;
        Collect(Row<StageRow>(board.StageWrapContent, 0).TakeButton);
        Assert.Equal(gold + PrizeOf(ActivityId.ActivityChuJiangId, 0), Gold);
    }

    /// <summary>Marks the awards for the player's rank and camp as already taken.</summary>
    private void TakeAll() => Arrange(static ruler =>
    {
        // One bit stands for one stage, so a value with all bits set leaves nothing to take.
        foreach (var id in new[] { ActivityId.ActivityChuJiangId, ActivityId.ActivityCampBaseId })
            ruler.SetAttribute(ActivityHelper.GetTakenKey(id), uint.MaxValue);
    });
}
