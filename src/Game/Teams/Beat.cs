using Hufu.Engine;

namespace Hufu.Game.Teams;

/// <summary>
/// Tells a widget when to update itself. The first update is due immediately. The next ones follow at a regular interval, for example every second.
/// </summary>
public struct Beat
{
    private double next;

    /// <summary>Returns true once per interval. Call this in every frame.</summary>
    public bool IsDue(double seconds = 1)
    {
        if (Time.RealNow < next)
            return false;
        Restart(seconds);
        return true;
    }

    /// <summary>Starts a new interval. Call this if the widget was updated before the current interval ended.</summary>
    public void Restart(double seconds = 1) => next = Time.RealNow + seconds;
}
