namespace Hufu.ContentBuilder.Music;

/// <summary>Creates the sound of a note from the recordings of an instrument, and adds it to the sound of the other notes.</summary>
public static class Sampler
{
    /// <summary>Number of samples after which volume, pitch and filter of a note are updated.</summary>
    private const int Step = 64;

    private const float Silence = 0.0001f;

    /// <summary>After its fade time, a note has this share of its volume left. The SoundFont format prescribes the value.</summary>
    private const float FallToSilence = 1e-5f;

    private const float SoftIsDull = 1;
    private const float LateIsDull = 1.2f;
    private const float DullestRing = 2;
    private const float Swell = 0.35f;
    private const float VibratoPitch = 5.3f;
    private const float VibratoBegins = 0.25f;

    /// <summary>Adds the sound of a note to existing samples.</summary>
    /// <param name="to">The samples to which the note is added.</param>
    /// <param name="at">Time in seconds from the start of the samples.</param>
    /// <param name="pan">Position of the sound, from -1 (left) to 1 (right).</param>
    public static void Play(IReadOnlyList<Region> instrument, Stereo to, double at, Tone tone, float volume = 1, float pan = 0)
    {
        var key = (int)MathF.Round(tone.Key);
        var strength = Math.Clamp((int)(tone.Strength * 127), 1, 127);
        foreach (var region in instrument)
        {
            if (region.Plays(key, strength))
                Play(region, to, (int)(at * to.Rate), tone, volume * tone.Strength * tone.Strength, Math.Clamp(pan + region.Pan, -1, 1));
        }
    }

    private static void Play(Region region, Stereo to, int first, Tone tone, float volume, float pan)
    {
        var recording = region.Recording;
        var samples = recording.Samples;
        var speed = region.Speed(tone.Key) * MathF.Pow(2, tone.Shift / 12) / to.Rate;
        var left = volume * region.Volume * MathF.Cos((pan + 1) * MathF.PI / 4);
        var right = volume * region.Volume * MathF.Sin((pan + 1) * MathF.PI / 4);
        var position = 0.0;
        var loudness = LoudnessAt(region, tone, 0);
        var filter = new LowPass(region.FilterPeak);
        for (var frame = 0; first + frame < to.Frames; frame += Step)
        {
            var time = (float)frame / to.Rate;
            var next = LoudnessAt(region, tone, time + (float)Step / to.Rate);
            if (time > region.Attack && next < Silence)
                return;
            var step = speed * MathF.Pow(2, BendAt(tone, time) / 12);
            filter.Tune(FilterAt(region, tone, time) / to.Rate);
            var change = (next - loudness) / Step;
            for (var i = 0; i < Step && first + frame + i < to.Frames; i++)
            {
                if (region.Loops && position >= recording.LoopEnd)
                    position -= recording.LoopEnd - recording.LoopStart;
                if (position >= samples.Length - 1)
                    return;
                var sample = filter.Pass(Between(samples, position)) * loudness;
                position += step;
                loudness += change;
                if (first + frame + i < 0)
                    continue;
                to.Left[first + frame + i] += sample * left;
                to.Right[first + frame + i] += sample * right;
            }
        }
    }

    private static float LoudnessAt(Region region, Tone tone, float time)
    {
        var held = Math.Min(time, tone.Length);
        var loudness = Math.Min(1, held / region.Attack);
        var falls = held - region.Attack - region.Hold(tone.Key);
        if (falls > 0)
            loudness = Math.Max(region.Sustain, MathF.Pow(FallToSilence, falls / (region.Decay(tone.Key) * Math.Max(1, tone.Ringing))));
        if (tone.Vibrato > 0)
            loudness *= 1 - Swell + Swell * MathF.Sin(MathF.PI * Math.Clamp(held / tone.Length, 0.1f, 0.9f));
        return time > tone.Length ? loudness * MathF.Pow(FallToSilence, (time - tone.Length) / region.Release) : loudness;
    }

    private static float BendAt(Tone tone, float time)
    {
        var bend = 0f;
        if (time < tone.SlideTime)
        {
            var part = time / tone.SlideTime;
            bend = tone.SlideFrom * (1 - part * part * (3 - 2 * part));
        }

        var sways = Math.Clamp((time - VibratoBegins) * 2, 0, 1);
        return bend + tone.Vibrato * sways * MathF.Sin(MathF.Tau * VibratoPitch * time);
    }

    /// <summary>
    /// Returns the cutoff frequency of the low-pass filter in Hz. It is lower for soft notes, and falls while a string keeps ringing.
    /// </summary>
    private static float FilterAt(Region region, Tone tone, float time)
    {
        var open = time < region.FilterAttack
            ? time / region.FilterAttack
            : Math.Max(region.FilterSustain, 1 - (time - region.FilterAttack) / region.FilterDecay);
        var dull = (1 - tone.Strength) * SoftIsDull + (tone.Ringing > 0 ? Math.Min(time * LateIsDull, DullestRing) : 0);
        return region.FilterPitch * MathF.Pow(2, region.FilterSweep * open - dull);
    }

    /// <summary>Interpolates between two samples, on a curve that also uses the samples next to them.</summary>
    private static float Between(float[] samples, double position)
    {
        var at = (int)position;
        var part = (float)(position - at);
        var before = samples[Math.Max(0, at - 1)];
        var here = samples[at];
        var next = samples[at + 1];
        var after = samples[Math.Min(samples.Length - 1, at + 2)];
        var bend = before - 2.5f * here + 2 * next - 0.5f * after;
        var twist = 0.5f * (after - before) + 1.5f * (here - next);
        return here + part * (0.5f * (next - before) + part * (bend + part * twist));
    }
}
