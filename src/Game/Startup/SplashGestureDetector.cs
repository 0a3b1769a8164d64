using Hufu.Engine;

namespace Hufu.Game.Startup;

/// <summary>
/// Detects the secret gesture of the developers: they touch the screen with two fingers, then with three, then with one, and then with two again. A
/// mouse can't make this gesture, because several fingers must be on the screen at once.
/// </summary>
public sealed class SplashGestureDetector
{
    private const double LongestPause = 2;

    private static readonly int[] fingers = [2, 3, 1, 2];

    private int step;
    private double lastTime = double.NegativeInfinity;

    /// <summary>Call this once per frame. Returns true when the gesture is complete.</summary>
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
