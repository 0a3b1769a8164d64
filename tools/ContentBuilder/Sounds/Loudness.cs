namespace Hufu.ContentBuilder.Sounds;

/// <summary>
/// How loud samples are to people, in LUFS: highs count more than lows, and what is shorter than a moment seems softer than it is. 0 is
/// a full tone, music stands at about -17, and 10 less is half as loud.
/// </summary>
public static class Loudness
{
    private const double MomentSeconds = 0.4;
    private const int StepsAMoment = 4;
    private const double Silence = -70;

    /// <summary>Moments so much softer than the rest are pauses, which nobody counts.</summary>
    private const double PauseBelow = 10;

    /// <summary>Of its loudest moment, however short it is.</summary>
    public static double OfLoudestMoment(ReadOnlySpan<float> samples, int channels, int rate) => Level(Moments(samples, channels, rate).Max());

    /// <summary>Of a whole piece or recording.</summary>
    public static double Of(ReadOnlySpan<float> samples, int channels, int rate)
    {
        var heard = Moments(samples, channels, rate).Where(static power => Level(power) > Silence).ToArray();
        if (heard.Length == 0)
            return Silence;
        var pause = Level(heard.Average()) - PauseBelow;
        return Level(heard.Where(power => Level(power) > pause).Average());
    }

    private static double Level(double power) => power > 0 ? 10 * Math.Log10(power) - 0.691 : double.NegativeInfinity;

    /// <summary>The power that both ears hear together in each moment, four times a moment.</summary>
    private static List<double> Moments(ReadOnlySpan<float> samples, int channels, int rate)
    {
        var step = (int)(MomentSeconds / StepsAMoment * rate);
        var ears = Enumerable.Range(0, channels).Select(_ => new Ear(rate)).ToArray();
        var steps = new List<double>();
        var sum = 0.0;
        var frames = samples.Length / channels;
        for (var frame = 0; frame < frames; frame++)
        {
            for (var channel = 0; channel < channels; channel++)
            {
                var heard = ears[channel].Hear(samples[frame * channels + channel]);
                sum += heard * heard;
            }

            if ((frame + 1) % step != 0 && frame + 1 < frames)
                continue;
            // One channel is played to both ears.
            steps.Add(sum / step * (2 / channels));
            sum = 0;
        }

        var moments = new List<double>();
        for (var last = 0; last < steps.Count; last++)
        {
            var first = Math.Max(0, last + 1 - StepsAMoment);
            moments.Add(steps[first..(last + 1)].Sum() / StepsAMoment);
        }

        return moments;
    }

    /// <summary>The two filters by which broadcasters weigh a channel: a head lifts the highs, and deep tones hardly count.</summary>
    private sealed class Ear(int rate)
    {
        private readonly Filter head = Filter.Head(rate);
        private readonly Filter depth = Filter.Depth(rate);

        public double Hear(double sample) => depth.Pass(head.Pass(sample));
    }

    private sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        private double in1;
        private double in2;
        private double out1;
        private double out2;

        public static Filter Head(int rate)
        {
            const double Gain = 1.584864701130855;
            const double Shoulder = 1.258720930232562;
            const double Width = 0.7071752369554196;
            var at = Math.Tan(Math.PI * 1681.974450955533 / rate);
            var whole = 1 + at / Width + at * at;
            return new Filter(
                (Gain + Shoulder * at / Width + at * at) / whole,
                2 * (at * at - Gain) / whole,
                (Gain - Shoulder * at / Width + at * at) / whole,
                2 * (at * at - 1) / whole,
                (1 - at / Width + at * at) / whole);
        }

        public static Filter Depth(int rate)
        {
            const double Width = 0.5003270373238773;
            var at = Math.Tan(Math.PI * 38.13547087602444 / rate);
            var whole = 1 + at / Width + at * at;
            return new Filter(1, -2, 1, 2 * (at * at - 1) / whole, (1 - at / Width + at * at) / whole);
        }

        public double Pass(double sample)
        {
            var passed = b0 * sample + b1 * in1 + b2 * in2 - a1 * out1 - a2 * out2;
            in2 = in1;
            in1 = sample;
            out2 = out1;
            out1 = passed;
            return passed;
        }
    }
}
