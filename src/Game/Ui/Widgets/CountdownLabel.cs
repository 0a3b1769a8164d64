using Hufu.Engine;
using Hufu.Game.Core;

namespace Hufu.Game.Ui;

/// <summary>Writes the time that is left into the label beside it, once a second, and says when it has run out.</summary>
public sealed class CountdownLabel : Component
{
    private Label? label;
    private double end;
    private int shown = -1;

    /// <summary>Turns seconds into text; days and hours, or a clock like 01:02:03, until it is set.</summary>
    public Func<int, string> Write { get; set; } = static seconds => seconds >= TimeSpan.SecondsPerDay
        ? Util.ConvertTimeMinHour(seconds).TrimEnd()
        : Util.ConvertSecondToCdTime(seconds, showHour: true, showSecond: true);

    /// <summary>The time is over.</summary>
    public Signal Finished { get; } = new();

    public int SecondsLeft => Math.Max(0, (int)Math.Ceiling(end - Time.RealNow));

    public void Start(double seconds)
    {
        end = Time.RealNow + seconds;
        shown = -1;
        Enabled = true;
        Show();
    }

    /// <summary>Runs until a time of the game's clock.</summary>
    public void StartUntil(int unixSeconds) => Start(Util.GetLeftTime(unixSeconds));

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
