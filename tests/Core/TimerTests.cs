/*
 * Drives the game's timers, server clock and countdowns with Frame.Step, so hours pass without
 * real waiting. Timer is shared by all tests here, so each test sets the server time it needs. The
 * last test also changes the time zone of the whole process and puts it back at its end.
 */
using System.Globalization;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.State;
using NetMsg;
using Shareproto;

namespace Hufu.Core.Tests;

public sealed class TimerTests
{
    [Fact]
    public void A_repeating_call_runs_once_after_a_stall_and_then_keeps_its_period()
    {
        var count = 0;
        var id = Timer.on(1, () => count++);
        // The stall covers three periods but brings one run. The next period counts from that late
        // run: 0.9 seconds later nothing happens, and at 1.1 seconds the second run comes. A
        // schedule fixed to whole seconds would already have run at 4.0.
        Frame.Step(3.5);
        Assert.Equal(1, count);
        Frame.Step(0.9);
        Assert.Equal(1, count);
        Frame.Step(0.2);
        Assert.Equal(2, count);
        Timer.remove(id);
        Frame.Step(5);
        Assert.Equal(2, count);
    }

    [Fact]
    public void A_call_asked_for_by_a_timer_waits_for_the_next_frame_and_a_stale_id_cancels_nobody()
    {
        var seen = new List<string>();
        var outer = Timer.once(0, () => Timer.once(0, () => seen.Add("inner")));
        Frame.Step(0.01);
        Assert.Empty(seen);
        // The outer timer has run, so its id is stale. If ids were used again, this call could
        // cancel the inner timer.
        Timer.remove(outer);
        Frame.Step(0.01);
        Assert.Equal(["inner"], seen);
    }

    [Theory]
    [InlineData(1_700_000_000)]
    [InlineData(3_000_000_000)]
    public void The_server_sets_the_clock_and_frames_move_it(long start)
    {
        // The second start value exceeds the largest int, 2,147,483,647, so the clock must keep
        // its seconds in a wider type.
        Timer.setServerTime(start);
        Frame.Step(90);
        var expected = DateTimeOffset.FromUnixTimeSeconds(start + 90);
        Assert.Equal(expected.LocalDateTime, Timer.Now, TimeSpan.FromMilliseconds(1));
        Assert.Equal(expected.ToLocalTime().DateTime, Timer.ZoneNow, TimeSpan.FromMilliseconds(1));
    }

    [Theory]
    [InlineData("2026-10-25T00:30Z", 18.5)]
    [InlineData("2026-03-29T00:30Z", 17.5)]
    [InlineData("2026-03-28T19:00Z", 23)]
    public void Countdowns_run_evenly_while_summer_time_ends_or_begins(string start, double hoursUntilEvening)
    {
        const int Wait = 10_000;
        var zone = Environment.GetEnvironmentVariable("TZ");
        Environment.SetEnvironmentVariable("TZ", "Europe/Berlin");
        // .NET caches the local zone, so a new TZ value has no effect until the cache is cleared,
        // here and in the cleanup.
        TimeZoneInfo.ClearCachedData();
        try
        {
            var now = (int)DateTimeOffset.Parse(start, CultureInfo.InvariantCulture).ToUnixTimeSeconds();
            Assert.SkipUnless(TimeZoneInfo.Local.SupportsDaylightSavingTime, "This machine has no time zones.");
            Timer.setServerTime(now);
            // The first start is 02:30 summer time in Berlin. The clocks go back at 01:00 UTC, so
            // 20:00 is 19:00 UTC, 18.5 hours away. The third start is exactly 20:00, so the next
            // one is tomorrow's, an hour early.
            Assert.Equal(hoursUntilEvening * 3600, Util.GetLeftTime(Util.NextStartOf(20)), 1.0);
            var camp = new LocalCampData();
            camp.Take(new CampState { Type = CampType.BarrackCamp, LeftTime = Wait });
            var slot = new BarrackSoldier { OutputTime = (uint)(now + Wait) };
            var buff = new TechUserBuff { Uptime = (uint)(now + Wait) };
            Assert.All(Left(), static left => Assert.InRange(left, Wait - 1, Wait + 1));
            Frame.Step(3600);
            Assert.All(Left(), static left => Assert.InRange(left, Wait - 3601, Wait - 3599));

            // Runs anew at each call and brings four countdowns to seconds. The camp is given a
            // remaining time, the slot and the buff an end time.
            int[] Left() => [camp.GetLeftTime(CampType.BarrackCamp), camp.GetLeftTimeInMi(CampType.BarrackCamp) / 1000, BarrackSlots.LeftTime(slot), TechBuffCopy.Of(buff).Uptime];
        }
        finally
        {
            Environment.SetEnvironmentVariable("TZ", zone);
            TimeZoneInfo.ClearCachedData();
        }
    }
}
