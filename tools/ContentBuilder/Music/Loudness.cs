namespace Hufu.ContentBuilder.Music;

/// <summary>
/// Measures how loud people perceive a sound, in LUFS, the unit used in broadcasting. High tones count more than low ones, and pauses are ignored.
/// </summary>
public static class Loudness
{
    private const double Offset = -0.691;
    private const double Nothing = -70;
    private const double Pause = -10;

    /// <summary>Length of the sections for which the loudness is measured, in tenths of a second.</summary>
    private const int Moment = 4;

    public static double Of(Stereo sound)
    {
        var powers = Powers(sound);
        var heard = Average(powers, Nothing);
        return heard <= Nothing ? heard : Average(powers, heard + Pause);
    }

    /// <summary>Returns the loudness of the loudest section of 0.4 seconds.</summary>
    public static double OfLoudestMoment(Stereo sound) => Decibels(Powers(sound).Max());

    /// <summary>Returns the power of each section of 0.4 seconds. Sections overlap: a new one starts every tenth of a second.</summary>
    private static double[] Powers(Stereo sound)
    {
        var tenth = sound.Rate / 10;
        var tenths = new double[Math.Max(Moment, sound.Frames / tenth)];
        AddPower(sound.Left, sound.Rate, tenths);
        AddPower(sound.Right, sound.Rate, tenths);
        return [.. Enumerable.Range(0, tenths.Length - Moment + 1).Select(first => tenths.Skip(first).Take(Moment).Sum() / (Moment * tenth))];
    }

    private static double Average(double[] powers, double above) =>
        Decibels(powers.Where(power => Decibels(power) > above).DefaultIfEmpty(0).Average());

    private static double Decibels(double power) => Offset + 10 * Math.Log10(Math.Max(power, 1e-10));

    /// <summary>
    /// Calculates the power of one channel (left or right) for each tenth of a second, and adds it to <paramref name="tenths"/>. Before that, two
    /// filters adjust the samples to human hearing, as the LUFS standard requires.
    /// </summary>
    /// <param name="tenths">The total power of both channels, for each tenth of a second.</param>
    private static void AddPower(float[] samples, int rate, double[] tenths)
    {
        const double headGain = 1.58489;
        const double headBand = 1.25872;
        var high = Math.Tan(Math.PI * 1681.974 / rate);
        var highWidth = high / 0.7071752;
        var head = new Filter(1 + highWidth + high * high, 2 * (high * high - 1), 1 - highWidth + high * high,
            headGain + headBand * highWidth + high * high, 2 * (high * high - headGain), headGain - headBand * highWidth + high * high);
        var low = Math.Tan(Math.PI * 38.13547 / rate);
        var lowWidth = low / 0.5003270;
        var scale = 1 + lowWidth + low * low;
        var lows = new Filter(scale, 2 * (low * low - 1), 1 - lowWidth + low * low, scale, -2 * scale, scale);
        for (var i = 0; i < samples.Length && i / (rate / 10) < tenths.Length; i++)
        {
            var heard = lows.Pass(head.Pass(samples[i]));
            tenths[i / (rate / 10)] += heard * heard;
        }
    }

    private struct Filter(double a0, double a1, double a2, double b0, double b1, double b2)
    {
        private double last1;
        private double last2;

        public double Pass(double sample)
        {
            var passed = (b0 * sample + last1) / a0;
            last1 = b1 * sample - a1 * passed + last2;
            last2 = b2 * sample - a2 * passed;
            return passed;
        }
    }
}
