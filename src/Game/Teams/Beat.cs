using Hufu.Engine;

namespace Hufu.Game.Teams;

/// <summary>Times the regular updates of a widget. A new instance is due at once.</summary>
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

    /// <summary>Starts a new interval after the widget was updated for another reason.</summary>
    public void Restart(double seconds = 1) => next = Time.RealNow + seconds;
}
