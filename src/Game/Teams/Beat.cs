using Hufu.Engine;

namespace Hufu.Game.Teams;

/// <summary>Tells a widget when its next regular update is due, for example once a second. The first update is due immediately.</summary>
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
