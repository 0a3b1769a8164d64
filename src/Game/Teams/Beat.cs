using Hufu.Engine;

namespace Hufu.Game.Teams;

/// <summary>Determines when a widget must be updated again, at regular intervals. The first update is due immediately.</summary>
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
