namespace Hufu.ContentBuilder.Sounds;

/// <summary>Lets through what lies around a pitch, as a mouth, a plate of steel or a hollow does. The pitch may move.</summary>
/// <param name="isEven">Every pitch leaves it as loud as it came. Otherwise a lower one is louder, as what is heavy sounds.</param>
public sealed class Resonator(int rate, bool isEven = false)
{
    private float last;
    private float before;

    /// <param name="width">How many waves a second the band is wide.</param>
    public float Pass(float sample, float pitch, float width)
    {
        var keep = MathF.Exp(-MathF.PI * width / rate);
        var turn = MathF.Cos(MathF.Tau * MathF.Min(pitch, rate * 0.45f) / rate);
        var force = 1 - keep;
        if (isEven)
            force *= MathF.Sqrt(force * force + 4 * keep * (1 - turn * turn));
        var passed = force * sample + 2 * keep * turn * last - keep * keep * before;
        before = last;
        last = passed;
        return passed;
    }
}
