/*
 * Checks how a label writes seconds as a clock, with days split off or with hours running on.
 */
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Tests.Ui;

/// <summary>Tests the clocks and countdowns on the screen.</summary>
public sealed class ClockTests
{
    /// <summary>
    /// 90061 seconds are 1 day, 1 hour, 1 minute and 1 second, or 25 hours. The part for days is
    /// left out below one day.
    /// </summary>
    [Theory]
    [InlineData(3725, "01:02:05", "01:02:05")]
    [InlineData(90061, "01:01:01:01", "25:01:01")]
    [InlineData(360000, "04:04:00:00", "100:00:00")]
    public void Long_times_are_told_in_days_or_in_hours(int seconds, string days, string hours)
    {
        var label = new Node("Clock").Add<Label>();
        label.SetClock(seconds);
        Assert.Equal(days, label.Text);
        label.SetHours(seconds);
        Assert.Equal(hours, label.Text);
        label.SetClock(seconds, "In {0}!");
        Assert.Equal($"In {days}!", label.Text);
        label.Node.DestroyNow();
    }
}
