namespace Hufu.ContentBuilder.Sounds;

/// <summary>Lets through what lies around a pitch, as a mouth, a plate of steel or a hollow does. The pitch may move.</summary>
public sealed class Resonator(int rate)
{
    private float last;
    private float before;

    /// <param name="width">How many waves a second the band is wide.</param>
    public float Pass(float sample, float pitch, float width)
    {
        var keep = MathF.Exp(-MathF.PI * width / rate);
        var turn = 2 * keep * MathF.Cos(MathF.Tau * MathF.Min(pitch, rate * 0.45f) / rate);
        var passed = (1 - keep) * sample + turn * last - keep * keep * before;
        before = last;
        last = passed;
        return passed;
    }
}
