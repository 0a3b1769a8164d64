namespace Hufu.ContentBuilder.Sounds;

/// <summary>
/// Creates the voices of people and animals. They are calculated from the vocal folds, the breath and the resonances of the mouth. Each call creates
/// a slightly different voice.
/// </summary>
public sealed class Throat(int rate)
{
    /// <summary>The four resonance frequencies of a man's mouth in Hz, for each vowel.</summary>
    private static readonly float[] ah = [730, 1090, 2440, 3400], eh = [530, 1840, 2480, 3500], oh = [500, 840, 2410, 3300], oo = [320, 800, 2240, 3200];

    private static readonly float[] horse = [620, 1650, 2500, 3700], muzzle = [420, 1350, 2300, 3600];

    private static readonly float[] trunk = [700, 1450, 2250, 3300], beast = [260, 540, 1050, 2300];

    public void Ha(float[] to, float at, float pitch, float length, float volume) => Shout(to, at, pitch, length, volume, ah, ah);

    public void Hey(float[] to, float at, float pitch, float length, float volume) => Shout(to, at, pitch, length, volume, eh, eh);

    public void Ho(float[] to, float at, float pitch, float length, float volume) => Shout(to, at, pitch, length, volume, oh, oo);

    /// <summary>Adds the groan of a wounded person. The voice breaks, and its pitch falls.</summary>
    public void Groan(float[] to, float at, float pitch, float length, float volume) =>
        Cry(to, at, length, volume, new Manner(ah, oh, Breath: 0.5f, Rough: 0.3f, part => pitch * (1.15f - 0.45f * part)) { Size = MouthOf(pitch) });

    /// <summary>Adds the neigh of a horse: a rising call that breaks into short gasps and ends in a snort.</summary>
    public void Neigh(float[] to, float at, float pitch, float length, float volume)
    {
        const float Breaks = 0.58f, GaspsASecond = 8.5f;
        float Broken(float part) => Math.Clamp((part - Breaks) * 5, 0, 1);
        float Gasp(float part) => 0.5f + 0.5f * MathF.Cos(MathF.Tau * GaspsASecond * (part - Breaks) * length);
        Cry(to, at, length, volume, new Manner(horse, muzzle, Breath: 1.8f, Rough: 0.3f, part =>
        {
            var tremble = 1 + 0.035f * MathF.Sin(MathF.Tau * 7.5f * part * length);
            return pitch * tremble * Between(part, 0.72f, 0.98f, 1.06f, 1.04f, 0.9f, 0.66f, 0.5f) * (1 - 0.18f * Broken(part) * (1 - Gasp(part)));
        })
        {
            Air = part => 1 + 4 * Broken(part),
            Shares = [0.3f, 2, 2, 0.8f],
            Whistle = 2.87f,
            WhistleForce = static part => Between(part, 0.2f, 0.9f, 1, 0.9f, 0.25f, 0.05f, 0),
            Force = part => Between(part, 0.5f, 1, 1, 1, 0.75f, 0.5f, 0.2f) * (1 - 0.75f * Broken(part) * (1 - Gasp(part))),
        });
        Snort(to, at + length * 0.8f, length * 0.2f, volume * 0.07f);
    }

    /// <summary>Adds the trumpeting of an elephant. The louder it gets, the rougher it sounds.</summary>
    public void Trumpet(float[] to, float at, float pitch, float length, float volume) =>
        Cry(to, at, length, volume, new Manner(trunk, trunk, Breath: 0.9f, Rough: 0.25f, part => pitch * Between(part, 0.7f, 0.96f, 1.03f, 1.02f, 0.99f, 0.87f, 0.78f))
        {
            Shares = [0.9f, 1.3f, 1.4f, 1.2f],
            Force = static part => Between(part, 0.25f, 0.8f, 1, 1, 0.9f, 0.5f, 0.15f),
        });

    public void Growl(float[] to, float at, float pitch, float length, float volume) =>
        Cry(to, at, length, volume, new Manner(beast, beast, Breath: 1.2f, Rough: 0.8f, part => pitch * Between(part, 0.85f, 1.1f, 1.25f, 1.2f, 0.95f, 0.8f))
        {
            Shares = [0.4f, 1.3f, 1.3f, 0.9f],
            Force = part => Between(part, 0.3f, 0.9f, 1, 0.8f, 0.35f) * (0.75f + 0.25f * MathF.Sin(MathF.Tau * 27 * part * length)),
        });

    /// <summary>Adds the snort of a horse, whose lips flutter.</summary>
    private void Snort(float[] to, float at, float length, float volume)
    {
        var chance = new Hiss((int)(at * 977));
        var nose = new Resonator(rate);
        var (first, count) = Place(to, at, length);
        for (var i = 0; i < count; i++)
        {
            var part = i / (length * rate);
            var flutter = MathF.Max(0, MathF.Sin(MathF.Tau * 24 * i / rate));
            to[first + i] += nose.Pass(chance.Next(), 620, 500) * flutter * MathF.Sin(MathF.PI * part) * volume * 6;
        }
    }

    /// <summary>Interpolates between the given values, which are spread evenly over the duration of the sound.</summary>
    /// <param name="part">The moment in the sound, from 0 (start) to 1 (end).</param>
    private static float Between(float part, params ReadOnlySpan<float> values)
    {
        var place = Math.Clamp(part, 0, 1) * (values.Length - 1);
        var index = Math.Min((int)place, values.Length - 2);
        return values[index] + (values[index + 1] - values[index]) * (place - index);
    }

    private void Shout(float[] to, float at, float pitch, float length, float volume, float[] from, float[] until) =>
        Cry(to, at, length, volume, new Manner(from, until, Breath: 0.3f, Rough: 0.12f, part => pitch * (0.9f + 0.28f * MathF.Sin(MathF.PI * MathF.Pow(part, 0.6f)))) { Size = MouthOf(pitch) });

    /// <summary>
    /// Returns the factor for the resonance frequencies of a person's mouth: 1 for men, and more for women, who have smaller mouths. A high pitch
    /// means that the voice is a woman's.
    /// </summary>
    private static float MouthOf(float pitch) => pitch > 260 ? 1.15f : 1;

    private void Cry(float[] to, float at, float length, float volume, Manner manner)
    {
        var chance = new Hiss((int)(at * 1009) + (int)manner.Pitch(0.3f));
        var size = chance.Near(0.07f) * manner.Size;
        var mouth = manner.From.Select(_ => new Resonator(rate, isEven: true)).ToArray();
        var (first, count) = Place(to, at, length);
        var phase = 0f;
        var wander = 0f;
        var folds = 0f;
        var whistled = 0f;
        for (var i = 0; i < count; i++)
        {
            var part = i / (length * rate);
            wander += (chance.Next() - wander) * 0.004f;
            var pitch = manner.Pitch(part) * (1 + wander * (0.6f + 5 * manner.Rough));
            phase += pitch / rate;
            phase -= MathF.Floor(phase);
            var open = Open(phase);
            var pushed = (open - folds) * rate / 9000;
            folds = open;
            // There is more breath during the first 0.05 seconds, before the voice sets in.
            var air = chance.Next() * manner.Breath * manner.Air(part) * (0.15f + open * 0.5f + MathF.Max(0, 1 - part * length / 0.05f));
            var source = pushed * (1 + manner.Rough * 3 * wander) + air * 0.5f;
            var sum = 0f;
            for (var k = 0; k < mouth.Length; k++)
            {
                var resonance = (manner.From[k] + (manner.Until[k] - manner.From[k]) * part) * size;
                sum += mouth[k].Pass(source, resonance, 90 + resonance * 0.06f) * manner.Shares[k];
            }

            whistled += MathF.Tau * pitch * manner.Whistle / rate;
            sum += MathF.Sin(whistled) * manner.WhistleForce(part) * 0.2f;
            var swell = MathF.Min(1, part * length / 0.025f) * MathF.Min(1, (1 - part) * 3.2f) * manner.Force(part);
            to[first + i] += MathF.Tanh(sum * 5) * swell * volume * 0.5f;
        }
    }

    /// <summary>Returns how far the vocal folds are open, from 0 to 1.</summary>
    /// <param name="phase">Position in the cycle, from 0 to 1.</param>
    private static float Open(float phase) => phase switch
    {
        < 0.42f => 0.5f - 0.5f * MathF.Cos(MathF.PI * phase / 0.42f),
        < 0.5f => MathF.Cos(MathF.PI * (phase - 0.42f) / 0.16f),
        _ => 0,
    };

    private (int First, int Count) Place(float[] to, float at, float length)
    {
        var first = (int)(at * rate);
        return (first, Math.Min((int)(length * rate), to.Length - first));
    }

    /// <summary>Describes what a cry sounds like.</summary>
    /// <param name="From">Resonance frequencies of the mouth when the cry starts.</param>
    /// <param name="Until">Resonance frequencies of the mouth when the cry ends.</param>
    /// <param name="Pitch">Takes a moment of the cry, from 0 (start) to 1 (end), and returns the pitch in Hz.</param>
    private sealed record Manner(float[] From, float[] Until, float Breath, float Rough, Func<float, float> Pitch)
    {
        public Func<float, float> Force { get; init; } = static _ => 1;

        /// <summary>Factor for the resonance frequencies. A higher value sounds like a smaller mouth.</summary>
        public float Size { get; init; } = 1;

        /// <summary>
        /// Changes the loudness of the breathing noise during the cry. The function takes a moment of the cry, from 0 (start) to 1 (end), and returns
        /// a factor. 1 is the normal loudness.
        /// </summary>
        public Func<float, float> Air { get; init; } = static _ => 1;

        /// <summary>Volumes of the four resonances of the mouth. The lowest resonance comes first.</summary>
        public float[] Shares { get; init; } = [1, 2.4f, 2, 2.2f];

        /// <summary>Frequency of an additional whistle, relative to the frequency of the voice. 0 for no whistle.</summary>
        public float Whistle { get; init; }

        public Func<float, float> WhistleForce { get; init; } = static _ => 0;
    }
}
