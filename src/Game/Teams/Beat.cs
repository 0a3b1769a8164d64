using Hufu.Engine;

namespace Hufu.Game.Teams;

/// <summary>Paces what a widget refreshes now and then. A new one is due at once.</summary>
public struct Beat
{
    private double next;

    /// <summary>True once in so many seconds, for one who asks in every frame.</summary>
    public bool IsDue(double seconds = 1)
    {
        if (Time.RealNow < next)
            return false;
        Restart(seconds);
        return true;
    }

    /// <summary>The widget is up to date: the next beat comes after so many seconds.</summary>
    public void Restart(double seconds = 1) => next = Time.RealNow + seconds;
}
