namespace Hufu.ContentBuilder.Sounds;

/// <summary>Creates noises of nature and battle, such as steps, blades, fire and water. Each call creates a slightly different noise.</summary>
public sealed class Matter(int rate)
{
    private const float Tau = MathF.Tau;

    /// <summary>Frequencies at which a struck blade vibrates, relative to the lowest one.</summary>
    private static readonly float[] blade = [1, 1.43f, 2.11f, 2.83f, 3.57f, 4.6f];

    /// <summary>Adds the sound of a horse's hoof on the ground: a dull thud, then scattering grit.</summary>
    public void Hoof(float[] to, float at, float pitch, float length, float volume)
    {
        var chance = Chance(at, pitch);
        var body = pitch * chance.Near(0.12f);
        var force = volume * chance.Near(0.2f);
        var turn = 0f;
        var shoe = new Resonator(rate);
        var grit = new Resonator(rate);
        Each(to, at, length, t =>
        {
            turn += Tau * body * (1 + 0.8f * MathF.Exp(-t * 60)) / rate;
            var noise = chance.Next();
            return force * (MathF.Sin(turn) * MathF.Exp(-t * 38)
                + 2.2f * shoe.Pass(noise, body * 8, 500) * MathF.Exp(-t * 110)
                + 0.7f * grit.Pass(noise, 2600, 1800) * MathF.Exp(-t * 30) * MathF.Min(1, t * 90));
        });
    }

    /// <summary>Adds the sound of a footstep. It is softer than the step of a horse.</summary>
    public void Step(float[] to, float at, float pitch, float length, float volume)
    {
        var chance = Chance(at, pitch);
        var force = volume * chance.Near(0.25f);
        var sole = new Resonator(rate);
        var dust = new Resonator(rate);
        Each(to, at, length, t =>
        {
            var noise = chance.Next();
            var rolls = MathF.Sin(MathF.PI * MathF.Min(1, t / length));
            return force * rolls * (5 * sole.Pass(noise, pitch, 130) + 1.2f * dust.Pass(noise, 1500, 1400)) * MathF.Exp(-t * 16);
        });
    }

    /// <summary>Adds the sound of two blades that hit each other.</summary>
    public void Edge(float[] to, float at, float pitch, float length, float volume)
    {
        var chance = Chance(at, pitch);
        foreach (var tone in blade)
        {
            var wave = pitch * tone * chance.Near(0.05f);
            var part = volume * 0.3f * MathF.Abs(chance.Near(0.6f)) / tone;
            var fade = length / MathF.Sqrt(tone);
            if (wave < rate * 0.45f)
                Each(to, at, length, t => MathF.Sin(Tau * wave * t) * MathF.Exp(-6 * t / fade) * part);
        }

        var edge = new Resonator(rate);
        Each(to, at, 0.05f, t => edge.Pass(chance.Next(), 4200, 2600) * MathF.Exp(-t * 120) * volume * 2.4f);
    }

    /// <summary>Adds the sound of an arrow that flies past, or of a blade that hits nothing.</summary>
    public void Air(float[] to, float at, float pitch, float length, float volume)
    {
        var chance = Chance(at, pitch);
        var near = new Resonator(rate);
        var wide = new Resonator(rate);
        Each(to, at, length, t =>
        {
            var part = t / length;
            var noise = chance.Next();
            var passes = MathF.Pow(MathF.Sin(MathF.PI * MathF.Pow(part, 0.7f)), 2);
            return passes * volume * (near.Pass(noise, pitch * (1.25f - 0.5f * part), pitch * 0.25f) + 0.3f * wide.Pass(noise, pitch * 0.5f, pitch)) * 5;
        });
    }

    /// <summary>Adds steady noise, such as rain or leaves in the wind. The noise can be repeated without an audible seam.</summary>
    public void Rush(float[] to, float at, float pitch, float length, float volume)
    {
        const float EdgeSeconds = 0.5f;
        var chance = Chance(at, pitch);
        var first = new Resonator(rate);
        var second = new Resonator(rate);
        var drift = 0f;
        Each(to, at, length, t =>
        {
            drift += (chance.Next() - drift) * 0.0004f;
            var edge = MathF.Min(1, MathF.Min(t, length - t) / EdgeSeconds);
            var band = second.Pass(first.Pass(chance.Next(), pitch * (1 + drift * 6), pitch), pitch, pitch * 1.5f);
            return band * MathF.Sin(edge * MathF.PI / 2) * (1 + drift * 10) * volume * 4;
        });
    }

    /// <summary>Adds the sound of a drop that falls into water. Its pitch rises.</summary>
    public void Drop(float[] to, float at, float pitch, float length, float volume)
    {
        var chance = Chance(at, pitch);
        var wave = pitch * chance.Near(0.3f);
        var force = volume * MathF.Abs(chance.Near(0.7f));
        var turn = 0f;
        Each(to, at, length, t =>
        {
            turn += Tau * wave * (1 + 0.5f * t / length) / rate;
            return MathF.Sin(turn) * MathF.Min(1, t * 600) * MathF.Exp(-5 * t / length) * force;
        });
    }

    /// <summary>Adds the sound of a fire: a low roar with crackling wood.</summary>
    public void Fire(float[] to, float at, float pitch, float length, float volume)
    {
        var chance = Chance(at, pitch);
        var flames = new Resonator(rate);
        var wood = new Resonator(rate);
        var burst = 0f;
        var gust = 0f;
        Each(to, at, length, t =>
        {
            var noise = chance.Next();
            gust += (chance.Next() - gust) * 0.0015f;
            burst = chance.Next() > 0.9993f ? 1 : burst * 0.992f;
            var swell = MathF.Min(1, t * 8) * MathF.Min(1, (length - t) * 2.5f / length);
            return swell * volume * (7 * flames.Pass(noise, pitch, pitch * 1.2f) * (1 + gust * 12) + 1.4f * wood.Pass(noise * burst, 2100, 1500));
        });
    }

    /// <summary>Adds thunder or an earthquake: a loud crack, then a fading rumble.</summary>
    public void Thunder(float[] to, float at, float pitch, float length, float volume)
    {
        var chance = Chance(at, pitch);
        var sky = new Resonator(rate);
        var hills = new Resonator(rate);
        var roll = 0f;
        Each(to, at, length, t =>
        {
            var noise = chance.Next();
            roll += (MathF.Abs(chance.Next()) - roll) * 0.0006f;
            var crack = sky.Pass(noise, 1300, 1800) * MathF.Exp(-t * 14) * 1.5f;
            var rumble = hills.Pass(noise, pitch, pitch * 0.9f) * (0.4f + MathF.Abs(roll - 0.5f) * 18) * MathF.Exp(-3.4f * t / length) * 9;
            return (crack + rumble * MathF.Min(1, t * 30)) * MathF.Min(1, (length - t) * 4) * volume;
        });
    }

    /// <summary>Adds the short whistle of a bird. Its pitch falls and rises again.</summary>
    public void Chirp(float[] to, float at, float pitch, float length, float volume)
    {
        var chance = Chance(at, pitch);
        var wave = pitch * chance.Near(0.06f);
        var bend = 0.12f * chance.Near(0.8f);
        var turn = 0f;
        Each(to, at, length, t =>
        {
            var part = t / length;
            turn += Tau * wave * (1 - bend * MathF.Sin(MathF.PI * part)) / rate;
            return MathF.Sin(turn) * MathF.Sin(MathF.PI * part) * volume;
        });
    }

    private static Hiss Chance(float at, float pitch) => new((int)(at * 8191) + (int)(pitch * 3));

    private void Each(float[] to, float at, float length, Func<float, float> sample)
    {
        var first = (int)(at * rate);
        var count = Math.Min((int)(length * rate), to.Length - first);
        for (var i = 0; i < count; i++)
            to[first + i] += sample(i / (float)rate);
    }
}
