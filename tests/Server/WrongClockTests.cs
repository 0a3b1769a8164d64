using Hufu.LocalServer;
using Hufu.LocalServer.Ground;

namespace Hufu.Server.Tests;

/// <summary>Checks that the realm's time stays sound when the machine's clock was wrong for a while.</summary>
public sealed class WrongClockTests : FileTest
{
    private static readonly TimeSpan hour = TimeSpan.FromHours(1);

    [Theory]
    [InlineData(0.9)]
    [InlineData(8)]
    [InlineData(30 * 24)]
    [InlineData(27 * 365 * 24 + 13)]
    public void A_clock_that_is_behind_at_each_start_and_put_right_later_moves_the_realm_nowhere(double hoursBehind)
    {
        var latest = Play(static _ => { });
        for (var start = 0; start < 3; start++)
        {
            time.Pass(hour / 2);
            time.Mislead(TimeSpan.FromHours(-hoursBehind));
            latest = Play(test =>
            {
                var begun = Now(test);
                Assert.InRange(begun, latest - 60, latest + hour.TotalSeconds);
                time.Pass(hour);
                time.Mislead(TimeSpan.Zero);
                Assert.Equal(begun + hour.TotalSeconds, Now(test));
            });
        }

        time.Pass(hour);
        Play(test => Assert.Equal(time.Correct.ToUnixTimeSeconds(), Now(test)));
    }

    [Theory]
    [InlineData(8, 0, false)]
    [InlineData(8, 0, true)]
    [InlineData(30, 1, false)]
    [InlineData(400.3 * 24, 400, false)]
    [InlineData(400.3 * 24, 400, true)]
    public void A_clock_that_was_ahead_once_and_is_put_right_stops_nothing(double hoursAhead, int daysAheadThen, bool isPutRightInTheGame)
    {
        time.Mislead(TimeSpan.FromHours(hoursAhead));
        var latest = Play(test =>
        {
            Assert.Equal(time.GetUtcNow().ToUnixTimeSeconds(), Now(test));
            if (isPutRightInTheGame)
                time.Mislead(TimeSpan.Zero);
            time.Pass(hour);
        });
        time.Mislead(TimeSpan.Zero);
        latest = Play(test =>
        {
            Assert.InRange(Now(test), latest - 60, latest);
            time.Pass(hour);
        });

        // Once the program was closed for long enough, the realm is ahead by whole days only. So days begin at 05:00 again.
        for (var day = 0; day < 3; day++)
        {
            time.Pass(24 * hour);
            latest = Play(static _ => { });
        }
        Assert.Equal(time.Correct.AddDays(daysAheadThen).ToUnixTimeSeconds(), latest);
        Assert.Equal(hoursAhead > 24 ? [RealmTroubleKind.ClockWentBack] : [], troubles.Select(static trouble => trouble.Kind));
    }

    [Theory]
    [InlineData(1, 9, 0)]
    [InlineData(1.9, 5, 0)]
    [InlineData(3, 30, 0)]
    [InlineData(12, 23, -8)]
    [InlineData(12, 23, 13)]
    [InlineData(12, 31 * 24, 8)]
    [InlineData(400, 30 * 24, 0)]
    public void Each_absence_counts_in_a_realm_that_is_ahead(double daysAhead, int hoursAway, int hoursWrongAtEachStart)
    {
        time.Mislead(TimeSpan.FromDays(daysAhead));
        var latest = Play(PutClockRight);
        for (var absence = 0; absence < 6; absence++)
        {
            time.Pass(hoursAway * hour);
            time.Mislead(hoursWrongAtEachStart * hour);
            latest = Play(test =>
            {
                // The first start can't know yet that the clock is wrong. It also rounds the time by which the realm is ahead to whole days.
                var counted = hoursAway + (absence == 0 ? hoursWrongAtEachStart + (Math.Round(daysAhead) - daysAhead) * 24 : 0);
                Assert.InRange(Now(test) - latest, counted * 3600 - 60, counted * 3600 + 60);
                PutClockRight(test);
            });
        }

        void PutClockRight(TestWorld test)
        {
            time.Mislead(TimeSpan.Zero);
            time.Pass(hour);
        }
    }

    private static double Now(TestWorld test)
    {
        var now = 0u;
        test.World.Arrange(realm => now = realm.Now);
        return now;
    }

    /// <summary>Starts the servers, plays, and stops them again.</summary>
    /// <returns>The realm's time at the end.</returns>
    private double Play(Action<TestWorld> play)
    {
        using var test = Start();
        play(test);
        return Now(test);
    }
}
