using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>Counts down the remaining time in a label, which is on the same node or below it. Raises <see cref="Finished"/> at the end.</summary>
public sealed class CountdownLabel : Component
{
    private Label? label;
    private double end;
    private int shown = -1;

    /// <summary>
    /// Converts the remaining seconds to text. By default, the text contains days and hours, or is a clock like 01:02:03 on the last day.
    /// </summary>
    public Func<int, string> Write { get; set; } = static seconds => seconds >= TimeSpan.SecondsPerDay
        ? Util.ConvertTimeMinHour(seconds).TrimEnd()
        : Util.ConvertSecondToCdTime(seconds, showHour: true, showSecond: true);

    /// <summary>Raised when no time remains.</summary>
    public Signal Finished { get; } = new();

    public int SecondsLeft => Math.Max(0, (int)Math.Ceiling(end - Time.RealNow));

    public void Start(double seconds)
    {
        end = Time.RealNow + seconds;
        shown = -1;
        Enabled = true;
        Show();
    }

    /// <summary>Counts down until the given time, in seconds since 1970.</summary>
    public void StartUntil(long unixSeconds) => Start(Util.GetLeftTime(unixSeconds));

    public void Stop() => Enabled = false;

    protected override void OnUpdate()
    {
        if (end == 0 || (shown > 0 && SecondsLeft == shown))
            return;
        Show();
        if (shown > 0)
            return;
        Stop();
        Finished.Raise(Node);
    }

    private void Show()
    {
        shown = SecondsLeft;
        label ??= Node.GetInChildren<Label>(includeInactive: true);
        label?.Text = Write(shown);
    }
}
