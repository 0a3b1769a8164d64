namespace Hufu.Engine;

public static class EasingExtensions
{
    private const float Overshoot = 1.70158f;

    /// <summary>Returns the progress of the motion at a fraction of its time. Both normally range from 0 to 1.</summary>
    public static float At(this Easing easing, float t) => easing switch
    {
        Easing.In => 1 - MathF.Cos(t * MathF.PI / 2),
        Easing.Out => MathF.Sin(t * MathF.PI / 2),
        Easing.InOut => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Easing.BounceIn => 1 - Bounce(1 - t),
        Easing.BounceOut => Bounce(t),
        Easing.InQuad => t * t,
        Easing.OutQuad => 1 - (1 - t) * (1 - t),
        Easing.InOutQuad => Both(t, static x => x * x),
        Easing.InCubic => t * t * t,
        Easing.OutCubic => 1 - MathF.Pow(1 - t, 3),
        Easing.InOutCubic => Both(t, static x => x * x * x),
        Easing.OutQuart => 1 - MathF.Pow(1 - t, 4),
        Easing.InExpo => Expo(t),
        Easing.OutExpo => 1 - Expo(1 - t),
        Easing.InOutExpo => Both(t, Expo),
        Easing.InBack => Back(t, Overshoot),
        Easing.OutBack => 1 - Back(1 - t, Overshoot),
        Easing.InOutBack => Both(t, static x => Back(x, Overshoot * 1.525f)),
        _ => t,
    };

    /// <summary>
    /// Returns the progress of a motion whose second half mirrors the first. For example, a motion that starts slowly also ends slowly.
    /// </summary>
    /// <param name="curve">The curve of the first half.</param>
    private static float Both(float t, Func<float, float> curve) => t < 0.5f ? curve(t * 2) / 2 : 1 - curve(2 - t * 2) / 2;

    private static float Expo(float t) => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));

    private static float Back(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    private static float Bounce(float t)
    {
        const float Steepness = 7.5625f;
        const float Part = 1 / 2.75f;
        return t switch
        {
            < Part => Steepness * t * t,
            < 2 * Part => Steepness * (t -= 1.5f * Part) * t + 0.75f,
            < 2.5f * Part => Steepness * (t -= 2.25f * Part) * t + 0.9375f,
            _ => Steepness * (t -= 2.625f * Part) * t + 0.984375f,
        };
    }
}
