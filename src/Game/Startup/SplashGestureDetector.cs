using Hufu.Engine;

namespace Hufu.Game.Startup;

/// <summary>Knows the developers' sign: certain numbers of fingers on the screen, one after the other. A mouse can't make it.</summary>
public sealed class SplashGestureDetector
{
    private const double LongestPause = 2;

    private static readonly int[] fingers = [2, 3, 1, 2];

    private int step;
    private double lastTime = double.NegativeInfinity;

    /// <summary>Looks at the screen once a frame; true when the sign is complete.</summary>
    public bool Detect()
    {
        if (Time.RealNow - lastTime >= LongestPause)
        {
            step = 0;
            lastTime = Time.RealNow;
            return false;
        }

        if (Gestures.TouchCount != fingers[step])
            return false;
        lastTime = Time.RealNow;
        return ++step == fingers.Length;
    }
}
