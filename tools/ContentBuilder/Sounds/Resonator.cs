namespace Hufu.ContentBuilder.Sounds;

/// <summary>
/// A band-pass filter: it keeps only frequencies around a pitch, like a mouth, a steel plate or a hollow body. The pitch can change at any time.
/// </summary>
/// <param name="isEven">Whether the result is equally loud at every pitch. Otherwise lower pitches are louder, as with heavy objects.</param>
public sealed class Resonator(int rate, bool isEven = false)
{
    private float last;
    private float before;

    /// <param name="width">The width of the band in Hz.</param>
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
