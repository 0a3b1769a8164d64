namespace Hufu.ContentBuilder.Music;

/// <summary>How loud people find a sound, in LUFS as broadcasters measure it: what is shrill counts more, and pauses don't count.</summary>
public static class Loudness
{
    private const double Offset = -0.691;
    private const double Nothing = -70;
    private const double Pause = -10;

    public static double Of(Stereo sound)
    {
        var powers = Powers(sound);
        var heard = Average(powers, Nothing);
        return heard <= Nothing ? heard : Average(powers, heard + Pause);
    }

    /// <summary>Of the loudest moment, which lasts 0.4 seconds: what is shorter seems softer.</summary>
    public static double OfLoudestMoment(Stereo sound) => Decibels(Powers(sound).Max());

    /// <summary>The power of each moment, a new one beginning every tenth of a second.</summary>
    private static List<double> Powers(Stereo sound)
    {
        var (left, right) = (Weigh(sound.Left, sound.Rate), Weigh(sound.Right, sound.Rate));
        var (block, step) = (sound.Rate * 2 / 5, sound.Rate / 10);
        var powers = new List<double>();
        for (var at = 0; at == 0 || at + block <= sound.Frames; at += step)
        {
            var sum = 0d;
            for (var i = at; i < Math.Min(sound.Frames, at + block); i++)
                sum += left[i] * left[i] + right[i] * right[i];
            powers.Add(sum / block);
        }

        return powers;
    }

    private static double Average(List<double> powers, double above) =>
        Decibels(powers.Where(power => Decibels(power) > above).DefaultIfEmpty(0).Average());

    private static double Decibels(double power) => Offset + 10 * Math.Log10(Math.Max(power, 1e-10));

    /// <summary>The two filters of the standard: the head makes high tones louder, and the lowest are hardly heard.</summary>
    private static double[] Weigh(float[] samples, int rate)
    {
        const double headGain = 1.58489;
        const double headBand = 1.25872;
        var head = Math.Tan(Math.PI * 1681.974 / rate);
        var (headWidth, headSquare) = (head / 0.7071752, head * head);
        var lows = Math.Tan(Math.PI * 38.13547 / rate);
        var (lowsWidth, lowsSquare) = (lows / 0.5003270, lows * lows);
        var weighed = new double[samples.Length];
        for (var i = 0; i < samples.Length; i++)
            weighed[i] = samples[i];
        Filter(weighed, 1 + headWidth + headSquare, 2 * (headSquare - 1), 1 - headWidth + headSquare,
            headGain + headBand * headWidth + headSquare, 2 * (headSquare - headGain), headGain - headBand * headWidth + headSquare);
        var scale = 1 + lowsWidth + lowsSquare;
        Filter(weighed, scale, 2 * (lowsSquare - 1), 1 - lowsWidth + lowsSquare, scale, -2 * scale, scale);
        return weighed;
    }

    private static void Filter(double[] samples, double a0, double a1, double a2, double b0, double b1, double b2)
    {
        var (last1, last2) = (0d, 0d);
        for (var i = 0; i < samples.Length; i++)
        {
            var sample = samples[i];
            var passed = (b0 * sample + last1) / a0;
            last1 = b1 * sample - a1 * passed + last2;
            last2 = b2 * sample - a2 * passed;
            samples[i] = passed;
        }
    }
}
