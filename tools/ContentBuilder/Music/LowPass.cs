namespace Hufu.ContentBuilder.Music;

/// <summary>A low-pass filter: it removes the frequencies above a cutoff frequency.</summary>
public struct LowPass(float peak)
{
    private const float Highest = 0.45f;

    private float a1, a2, b0, b1;
    private float last1, last2;
    private bool isOpen;

    /// <summary>Sets the cutoff frequency.</summary>
    /// <param name="pitch">The highest frequency that passes, as a share of the sample rate.</param>
    public void Tune(float pitch)
    {
        isOpen = pitch >= Highest;
        if (isOpen)
            return;
        var (sin, cos) = MathF.SinCos(MathF.Tau * pitch);
        var width = sin / (2 * MathF.Max(0.5f, peak * 0.7071f));
        var scale = 1 / (1 + width);
        b1 = (1 - cos) * scale;
        b0 = b1 / 2;
        a1 = -2 * cos * scale;
        a2 = (1 - width) * scale;
    }

    public float Pass(float sample)
    {
        if (isOpen)
            return sample;
        var passed = b0 * sample + last1;
        last1 = b1 * sample - a1 * passed + last2;
        last2 = b0 * sample - a2 * passed;
        return passed;
    }
}
