namespace Hufu.ContentBuilder.Sounds;

/// <summary>
/// A band-pass filter: it only keeps frequencies near a pitch. It imitates objects that resonate, such as a mouth or a steel plate. The pitch can
/// change while the sound is playing.
/// </summary>
/// <param name="isEven">Whether the result has the same volume at every pitch. Otherwise it is louder at low pitches.</param>
public sealed class Resonator(int rate, bool isEven = false)
{
    private float last;
    private float before;

    /// <summary>Filters the next sample of a sound and returns the result.</summary>
    /// <param name="pitch">Frequency in Hz that the filter keeps best.</param>
    /// <param name="width">Width in Hz of the range of frequencies that the filter keeps.</param>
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
