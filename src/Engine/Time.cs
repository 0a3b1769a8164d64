namespace Hufu.Engine;

/// <summary>
/// The game's clocks, advanced once per frame. The world uses scaled time. The interface uses real time, which continues while the world is paused.
/// </summary>
public static class Time
{
    /// <summary>Longest step of a single frame in seconds. After a stall (a dragged window, a debugger) the world must not jump ahead.</summary>
    private const double LongestStep = 0.333;

    /// <summary>Upper limit of <see cref="SeenDelta"/> in seconds.</summary>
    private const float LongestSight = 0.1f;

    /// <summary>Speed of the world: 1 is normal, 0 is paused.</summary>
    public static double Scale { get; set; } = 1;

    /// <summary>Scaled seconds between the last frame and this one.</summary>
    public static float Delta { get; private set; }

    /// <summary>Real seconds between the last frame and this one, but at most 0.333.</summary>
    public static float RealDelta { get; private set; }

    /// <summary>Like <see cref="RealDelta"/>, but limited to 0.1 seconds, so that animations don't skip ahead after a stall.</summary>
    public static float SeenDelta => Math.Min(RealDelta, LongestSight);

    /// <summary>Scaled seconds since the process started.</summary>
    public static double Now { get; private set; }

    /// <summary>Real seconds since the process started.</summary>
    public static double RealNow { get; private set; }

    /// <summary>
    /// Real seconds in which the program was running. Unlike <see cref="RealNow"/>, this hardly advances while the machine sleeps, because a frame
    /// counts as <see cref="RealDelta"/>.
    /// </summary>
    public static double AwakeNow { get; private set; }

    public static long FrameCount { get; private set; }

    /// <summary>The frame rate that the main loop aims for, in frames per second.</summary>
    public static int TargetFrameRate { get; set; } = 30;

    internal static void Advance(double realSeconds)
    {
        var step = Math.Min(realSeconds, LongestStep);
        RealDelta = (float)step;
        Delta = (float)(step * Scale);
        RealNow += realSeconds;
        AwakeNow += step;
        Now += step * Scale;
        FrameCount++;
    }
}
