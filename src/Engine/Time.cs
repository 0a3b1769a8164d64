namespace Hufu.Engine;

/// <summary>
/// The clocks of the game, moved once a frame. The world runs on scaled time, the interface and all timers on real time,
/// which goes on while the world stands still.
/// </summary>
public static class Time
{
    /// <summary>A stall (a dragged window, a debugger) must not throw the world forward by more than this.</summary>
    private const double LongestStep = 0.333;

    /// <summary>A picture that stands for longer belongs to a machine that hangs.</summary>
    private const float LongestSight = 0.1f;

    /// <summary>Speed of the world: 1 is normal, 0 stands still.</summary>
    public static double Scale { get; set; } = 1;

    /// <summary>Scaled seconds between the last frame and this one.</summary>
    public static float Delta { get; private set; }

    /// <summary>Real seconds between the last frame and this one.</summary>
    public static float RealDelta { get; private set; }

    /// <summary>Those of them in which the player could see what is shown.</summary>
    public static float SeenDelta => Math.Min(RealDelta, LongestSight);

    /// <summary>Scaled seconds since the process started.</summary>
    public static double Now { get; private set; }

    /// <summary>Real seconds since the process started.</summary>
    public static double RealNow { get; private set; }

    public static long FrameCount { get; private set; }

    /// <summary>Frames a second that the program loop aims at.</summary>
    public static int TargetFrameRate { get; set; } = 30;

    internal static void Advance(double realSeconds)
    {
        var step = Math.Min(realSeconds, LongestStep);
        RealDelta = (float)step;
        Delta = (float)(step * Scale);
        RealNow += realSeconds;
        Now += step * Scale;
        FrameCount++;
    }
}
