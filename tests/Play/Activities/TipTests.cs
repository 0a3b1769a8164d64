/*
 * Tests the conditions behind the red dots without going through the pages of the activities.
 * IsLit sets one attribute on the server, runs a check, lets the answers arrive and reads the
 * resulting state from Tips. Other tests change the calendar, the remote configuration or the date
 * and look at which dots, tabs or reminders remain. Attributes keep their values within a test, so
 * later steps can depend on earlier ones.
 */
using System.Text.Json.Nodes;
using Hufu.Game.RedPoints;
using Hufu.LocalServer;
using Hufu.Protocol;
using Hufu.Tables;

namespace Hufu.Play.Tests.Activities;

/// <summary>Tests the checks that decide whether an activity shows a red dot. The tests call these checks directly.</summary>
public sealed class TipTests : ActivityJourney
{
    [Fact]
    public void The_red_point_of_an_activity_is_lit_only_while_an_award_waits()
    {
        // The check of the wheel needs this row. Its first award is due at 5, which is why 4 stays
        // dark and 5 lights the dot in the last case.
        ActivityActivityTable.Instance.add(new ActivityActivityData { ID = ActivityId.Wheel, Award = "5;751|10;752" });
        (int Tip, Action Check, uint Key, uint Dark, uint Lit)[] cases =
        [
            (ActivityTip.FirstRecharge, Tips.GetIsGetFirstAward, USER_ATTR.SVR_FOREVER_RECHARGE_TOTAL, 5, 6),
            (ActivityTip.Rebate, Tips.GetRebateAward, USER_ATTR.SVR_FOREVER_RECHARGE_TOTAL, 5999, 30000),
            (ActivityTip.Rebate, Tips.GetRebateAward, USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_RECHARGE_1_IN_4, 0x108, 0x88),
            (ActivityTip.DailyRecharge, Tips.GetDailyRechargeAward, USER_ATTR.SVR_DAY_MAX_SIGNLE_RECHARGE_RECORD, 5, 6),
            (ActivityTip.Draws, Tips.GetDrawCardGiveAward, USER_ATTR.SVR_DAY_RAFFLE_HERO_TIMES, 0, 3),
            (ActivityTip.Draws, Tips.GetDrawCardGiveAward, USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_RAFFLE_HERO, 0b11, 0b101),
            (ActivityTip.WarScore, Tips.GetWorldWarAward, USER_ATTR.SVR_DAY_DAILY_SCORE_WORLD_WAR, 99, 100),
            (ActivityTip.Wheel1, Tips.GetRouletteTips21, USER_ATTR.STR_FOREVER_ACTIVITY_TURN_1_NUM, 4, 5),
        ];
        // The order of the cases matters, because values stay set. The second case of Rebate needs
        // the total of 30000 from the case before it, and the second case of Draws needs the 3
        // draws. There, 0b11 marks the first two awards as taken, while 0b101 leaves the second
        // one open. The tip is part of both tuples so that a failure names its case.
        foreach (var (tip, check, key, dark, lit) in cases)
            Assert.Equal((tip, false, true), (tip, IsLit(tip, check, key, dark), IsLit(tip, check, key, lit)));

        // The player has paid for the fund and could claim an award. But there must be no red dot, because the fund's activity isn't running.
        Assert.False(IsLit(ActivityTip.Fund, Tips.GetJiJinAward, USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_FIGHT_FUND, 0));
    }

    [Fact]
    public void Gift_bags_have_a_red_point_until_they_are_read_and_two_attributes_can_be_awaited_at_once()
    {
        const int NewPlayer = 27, Experience = 28;
        Tips.OnGetActivityGiftTipsNewPlayer(NewPlayer, GiftBagType.NEW_PLAYER);
        Tips.OnGetActivityGiftTipsEXP();
        Tips.GetSprintDrawTips();
        var waited = new List<uint>();
        // Both requests are made before any answer can arrive. Neither may replace the other's
        // callback, so two keys must be collected.
        foreach (var key in new[] { USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_PUZZLE, USER_ATTR.CLI_FOREVER_ACTIVITY_KEY_SUPER_WEAPON })
            UITipsActive.GetAttr(key, () => waited.Add(key));
        game.Settle();
        Assert.Equal(2, waited.Count);
        Assert.Equal([true, false, true], new[] { NewPlayer, Experience, ActivityTip.SpringDraw }.Select(Tips.GetActivityTipsState));

        // Once the bag is read, running the same check again must not light its dot.
        Tips.SetActivityGiftRead(NewPlayer);
        Tips.OnGetActivityGiftTipsNewPlayer(NewPlayer, GiftBagType.NEW_PLAYER);
        game.Settle();
        Assert.False(Tips.GetActivityTipsState(NewPlayer));
    }

    [Fact]
    public void If_the_server_sends_no_calendar_the_page_says_that_no_activity_runs()
    {
        // Must be set before the window opens, so that the request for the calendar is refused.
        game.World.Interference.Refuse(MessageId.CSActivityRemainTimeArr, ErrorCode.ActivityNotExist);
        OpenEvents();
        AssertSees("LOC_ACTIVITY_NOTHING");
        Assert.False(Tips.GetActivityTipsState(ActivityTip.CampBase));
    }

    [Fact]
    public void The_remote_configuration_switches_activities_off()
    {
        // The configuration is changed first and the game then started again, so that it begins
        // with these values.
        game.World.Interference.Configuration["EnableActivity"] = false;
        game.World.Interference.Configuration["DisableActivities"] = new JsonArray(ActivityId.ActivityChuJiangId);
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        Assert.Equal([false, true], new[] { ActivityTip.Rank, ActivityTip.CampBase }.Select(Tips.GetActivityTipsState));
        int[] activities = [ActivityId.ActivityChuJiangId, ActivityId.TotalRecharge, ActivityId.ActivityCampBaseId, ActivityId.GiftCode];
        OpenEvents();
        // The two switches differ. The list of ids removes the awards of rank, and turning off
        // EnableActivity also removes the total recharge, while the camp's stages and the gift
        // codes stay.
        Assert.Equal([false, false, true, true], activities.Select(static id => Panel.ButtonOf(id) != null));
    }

    [Fact]
    public void The_reminder_comes_once_a_day_also_on_the_first_of_a_month()
    {
        Pass(TimeSpan.FromDays(8));
        // The first call returns true and thereby uses up the day's reminder, so the second
        // returns false. The tuple is evaluated from left to right, which the test relies on.
        Assert.Equal((31, true, false), (Timer.Now.Day, UITipsActive.GetActiveMiniTips(), UITipsActive.GetActiveMiniTips()));
        Pass(TimeSpan.FromDays(1));
        // The day of the month falls from 31 to 1 here. A check that waits for a larger day number
        // would miss this reminder.
        Assert.True(UITipsActive.GetActiveMiniTips());
    }

    /// <summary>
    /// Settling is needed between the check and the result, because the state may depend on answers
    /// from the server. The attribute isn't reset afterwards.
    /// </summary>
    private bool IsLit(int tip, Action check, uint key, uint value)
    {
        Arrange(ruler => ruler.SetAttribute(key, value));
        check();
        game.Settle();
        return Tips.GetActivityTipsState(tip);
    }
}
