namespace Hufu.ContentBuilder.Sounds;

/// <summary>Instruments made of sums and noise. Every note is added to the samples it is given, from its start on.</summary>
public sealed class Synth(int rate)
{
    private const float Tau = MathF.Tau;

    public int Rate => rate;

    /// <summary>
    /// A plucked string: a burst of noise that runs round in a loop as long as one wave and gets duller. A wave is seldom
    /// a whole number of samples; an all-pass filter makes up for the rest, else high notes are out of tune.
    /// </summary>
    public void Pluck(float[] to, float at, float pitch, float length, float volume, float bright = 0.5f)
    {
        const float filterDelay = 0.5f;
        var wave = rate / pitch - filterDelay;
        var loop = new float[Math.Max(2, (int)(wave - 0.1f))];
        var rest = wave - loop.Length;
        var pass = (1 - rest) / (1 + rest);
        var last = 0f;
        for (var i = 0; i < loop.Length; i++)
        {
            last += (Random(i, (int)pitch) - last) * (0.35f + bright * 0.6f);
            loop[i] = last;
        }

        var (place, before, passedIn, passedOut) = (0, 0f, 0f, 0f);
        var keep = MathF.Pow(0.001f, 1 / (pitch * length));
        Each(to, at, length * 1.1f, (_, t) =>
        {
            var value = loop[place];
            var duller = (value + before) * 0.5f * keep;
            before = value;
            passedOut = pass * (duller - passedOut) + passedIn;
            passedIn = duller;
            loop[place] = passedOut;
            place = (place + 1) % loop.Length;
            return value * volume * MathF.Min(1, (length * 1.1f - t) * 20) * 1.4f;
        });
    }

    /// <summary>Metal that rings: partials that stand apart like those of a bell, the high ones dying first.</summary>
    public void Bell(float[] to, float at, float pitch, float length, float volume)
    {
        ReadOnlySpan<float> ratios = [1, 2.0f, 2.76f, 4.1f, 5.4f];
        for (var k = 0; k < ratios.Length; k++)
        {
            var (wave, fade, part) = (pitch * ratios[k], length / (1 + k * 0.8f), volume * 0.42f / (1 + k));
            Each(to, at, length, (_, t) => MathF.Sin(Tau * wave * t) * MathF.Exp(-5 * t / fade) * part);
        }
    }

    /// <summary>A large gong that swells a moment after the blow.</summary>
    public void Gong(float[] to, float at, float pitch, float length, float volume)
    {
        ReadOnlySpan<float> ratios = [1, 1.48f, 2.02f, 2.61f, 3.4f, 4.3f, 5.9f];
        for (var k = 0; k < ratios.Length; k++)
        {
            var (wave, swell, part) = (pitch * ratios[k], 0.02f + k * 0.05f, volume * 0.3f / (1 + k * 0.4f));
            Each(to, at, length, (_, t) => MathF.Sin(Tau * wave * t + 0.4f * MathF.Sin(t * 7)) * (1 - MathF.Exp(-t / swell))
                * MathF.Exp(-4.5f * t / length * (1 + k * 0.25f)) * part);
        }
    }

    /// <summary>A skin drum: its pitch falls right after the blow.</summary>
    public void Drum(float[] to, float at, float pitch, float length, float volume)
    {
        var phase = 0f;
        Each(to, at, length, (i, t) =>
        {
            phase += Tau * pitch * (1 + 1.6f * MathF.Exp(-t * 42)) / rate;
            var skin = MathF.Sin(phase) * MathF.Exp(-6 * t / length);
            return (skin + Random(i, 3) * 0.5f * MathF.Exp(-t * 90)) * volume;
        });
    }

    /// <summary>A block of wood, a hoof, a knock.</summary>
    public void Wood(float[] to, float at, float pitch, float length, float volume) =>
        Each(to, at, length, (i, t) =>
            (MathF.Sin(Tau * pitch * t) + 0.5f * MathF.Sin(Tau * pitch * 2.57f * t) + Random(i, 5) * 0.3f)
            * MathF.Exp(-9 * t / length) * volume * 0.7f);

    /// <summary>A war horn: many overtones that open slowly, with a slight beat.</summary>
    public void Horn(float[] to, float at, float pitch, float length, float volume) =>
        Each(to, at, length, (_, t) =>
        {
            var (open, sum) = (MathF.Min(1, t * 6), 0f);
            for (var k = 1; k <= 9; k++)
                sum += MathF.Sin(Tau * pitch * k * t + 0.02f * k * MathF.Sin(Tau * 5 * t)) / k * MathF.Pow(open, k * 0.4f);
            return sum * open * MathF.Min(1, (length - t) * 7) * volume * 0.4f;
        });

    /// <summary>A bamboo flute with breath in it.</summary>
    public void Flute(float[] to, float at, float pitch, float length, float volume)
    {
        var breath = 0f;
        Each(to, at, length, (i, t) =>
        {
            breath += (Random(i, 7) - breath) * 0.2f;
            var wave = Tau * pitch * t + 0.05f * MathF.Sin(Tau * 5.4f * t) * MathF.Min(1, t * 3) * 6;
            var tone = MathF.Sin(wave) + 0.28f * MathF.Sin(wave * 2) + 0.1f * MathF.Sin(wave * 3);
            return (tone + breath * 0.5f) * MathF.Min(1, t * 16) * MathF.Min(1, (length - t) * 9) * volume * 0.42f;
        });
    }

    /// <summary>Air that is cut: noise whose colour goes from one pitch to another.</summary>
    public void Swish(float[] to, float at, float from, float until, float length, float volume)
    {
        var (low, band) = (0f, 0f);
        Each(to, at, length, (i, t) =>
        {
            var tuned = 2 * MathF.Sin(MathF.PI * MathF.Min(0.24f, (from + (until - from) * t / length) / rate));
            low += tuned * band;
            var high = Random(i, 11) - low - 0.5f * band;
            band += tuned * high;
            var swell = MathF.Sin(MathF.PI * t / length);
            return band * swell * swell * volume * 0.9f;
        });
    }

    /// <summary>A beast's or a man's voice: a rough tone that slides.</summary>
    public void Voice(float[] to, float at, float from, float until, float length, float volume)
    {
        var phase = 0f;
        var mouth = 0f;
        Each(to, at, length, (i, t) =>
        {
            var part = t / length;
            phase += (from + (until - from) * part) * (1 + 0.06f * MathF.Sin(Tau * 23 * t)) / rate;
            var rough = (phase - MathF.Floor(phase)) * 2 - 1 + Random(i, 13) * 0.35f;
            mouth += (rough - mouth) * (0.12f + 0.2f * MathF.Sin(MathF.PI * part));
            return mouth * MathF.Sqrt(MathF.Max(0, MathF.Sin(MathF.PI * part))) * volume;
        });
    }

    private void Each(float[] to, float at, float length, Func<int, float, float> sample)
    {
        var first = (int)(at * rate);
        var count = Math.Min((int)(length * rate), to.Length - first);
        for (var i = 0; i < count; i++)
            to[first + i] += sample(i, i / (float)rate);
    }

    /// <summary>Noise from -1 to 1, the same in every run.</summary>
    private static float Random(int i, int seed) => Paint.Noise.At(i, seed, 1234) * 2 - 1;
}
