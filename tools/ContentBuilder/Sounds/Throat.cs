namespace Hufu.ContentBuilder.Sounds;

/// <summary>
/// Voices of people and beasts: folds that open and close, breath between them, and a mouth whose resonances go from one vowel to the
/// next. No two cries are alike.
/// </summary>
public sealed class Throat(int rate)
{
    private static readonly float[] loudness = [1, 0.75f, 0.45f, 0.25f];

    /// <summary>The resonances of a man's mouth.</summary>
    private static readonly float[] ah = [730, 1090, 2440, 3400], eh = [530, 1840, 2480, 3500], oh = [500, 840, 2410, 3300], oo = [320, 800, 2240, 3200];

    private static readonly float[] horse = [760, 1750, 3100, 4300], elephant = [480, 1150, 2300, 3600], beast = [300, 700, 1500, 2600];

    public void Ha(float[] to, float at, float pitch, float length, float volume) => Shout(to, at, pitch, length, volume, ah, ah);

    public void Hey(float[] to, float at, float pitch, float length, float volume) => Shout(to, at, pitch, length, volume, eh, eh);

    public void Ho(float[] to, float at, float pitch, float length, float volume) => Shout(to, at, pitch, length, volume, oh, oo);

    /// <summary>Somebody is hurt: the voice breaks and falls.</summary>
    public void Groan(float[] to, float at, float pitch, float length, float volume) =>
        Cry(to, at, length, volume, ah, oh, breath: 0.5f, rough: 0.3f, part => pitch * (1.15f - 0.45f * part));

    /// <summary>High up at once, then down in shakes, and a snort at the end.</summary>
    public void Neigh(float[] to, float at, float pitch, float length, float volume)
    {
        Cry(to, at, length, volume, horse, horse, breath: 0.35f, rough: 0.15f, part =>
        {
            var rise = MathF.Min(1, part * 9);
            var shake = 1 + 0.13f * MathF.Sin(MathF.Tau * 12.5f * part * length) * MathF.Min(1, part * 4);
            return pitch * (0.55f + 0.6f * rise) * (1 - 0.5f * part) * shake;
        });
        Snort(to, at + length * 0.92f, 0.3f, volume * 0.35f);
    }

    public void Trumpet(float[] to, float at, float pitch, float length, float volume) =>
        Cry(to, at, length, volume, elephant, ah, breath: 0.45f, rough: 0.45f, part => pitch * (0.75f + 0.4f * MathF.Sin(MathF.PI * MathF.Min(1, part * 1.3f))));

    public void Growl(float[] to, float at, float pitch, float length, float volume) =>
        Cry(to, at, length, volume, beast, oh, breath: 0.6f, rough: 0.7f, part => pitch * (0.9f + 0.3f * MathF.Sin(MathF.PI * part)));

    /// <summary>Lips that flutter in the breath.</summary>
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

    private void Shout(float[] to, float at, float pitch, float length, float volume, float[] from, float[] until) =>
        Cry(to, at, length, volume, from, until, breath: 0.3f, rough: 0.12f, part => pitch * (0.9f + 0.28f * MathF.Sin(MathF.PI * MathF.Pow(part, 0.6f))));

    private void Cry(float[] to, float at, float length, float volume, float[] from, float[] until, float breath, float rough, Func<float, float> pitchAt)
    {
        var chance = new Hiss((int)(at * 1009) + (int)pitchAt(0.3f));
        var size = chance.Near(0.07f) * (pitchAt(0.3f) is > 260 and < 420 ? 1.15f : 1);
        var mouth = from.Select(_ => new Resonator(rate)).ToArray();
        var (first, count) = Place(to, at, length);
        var (phase, wander, folds) = (0f, 0f, 0f);
        for (var i = 0; i < count; i++)
        {
            var part = i / (length * rate);
            wander += (chance.Next() - wander) * 0.004f;
            phase += pitchAt(part) * (1 + wander * (0.6f + 5 * rough)) / rate;
            phase -= MathF.Floor(phase);
            var open = Open(phase);
            var pushed = (open - folds) * rate / 9000;
            folds = open;
            // A voice begins with breath alone.
            var air = chance.Next() * breath * (0.15f + open * 0.5f + MathF.Max(0, 1 - part * length / 0.05f));
            var source = pushed * (1 + rough * 3 * wander) + air * 0.5f;
            var sum = 0f;
            for (var k = 0; k < mouth.Length; k++)
            {
                var resonance = (from[k] + (until[k] - from[k]) * part) * size;
                sum += mouth[k].Pass(source, resonance, 90 + resonance * 0.06f) * loudness[k];
            }

            var swell = MathF.Min(1, part * length / 0.025f) * MathF.Min(1, (1 - part) * 3.2f);
            to[first + i] += MathF.Tanh(sum * 5) * swell * volume * 0.5f;
        }
    }

    /// <summary>How far the folds are open at a point of their round: slowly open, quickly shut.</summary>
    private static float Open(float phase) => phase switch
    {
        < 0.42f => 0.5f - 0.5f * MathF.Cos(MathF.PI * phase / 0.42f),
        < 0.58f => MathF.Cos(MathF.PI * (phase - 0.42f) / 0.32f),
        _ => 0,
    };

    private (int First, int Count) Place(float[] to, float at, float length)
    {
        var first = (int)(at * rate);
        return (first, Math.Min((int)(length * rate), to.Length - first));
    }
}
