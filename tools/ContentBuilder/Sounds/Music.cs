using Hufu.ContentBuilder.Paint;
using Hufu.ContentBuilder.Sheets;

namespace Hufu.ContentBuilder.Sounds;

/// <summary>
/// Loops for plucked strings. A melody walks over the five tones in phrases of two bars, the first of which comes back;
/// low strings mark the bars, and drums, horns or a flute join in when the mood asks for them.
/// </summary>
public static class Music
{
    private const int Rate = 22050;
    private const int Bars = 16;
    private const int Steps = 8;

    private enum Mood { Calm, Bright, March, Battle, Sad }

    /// <summary>Reads "MOOD ROOT BEATS-A-MINUTE NUMBER".</summary>
    public static byte[] Make(Row row)
    {
        var words = new Words(row.Value, row.File, row.Line);
        var (mood, root, beats, seed) = (words.One(Mood.Calm), words.Pitch(), words.Number(72), (int)words.Number(1));
        words.End();
        var step = 30 / beats;
        var synth = new Synth(Rate);
        var loop = (int)(Bars * Steps * step * Rate);
        var samples = new float[loop + Rate * 3];
        for (var bar = 0; bar < Bars; bar++)
        {
            var start = bar * Steps * step;
            Melody(synth, samples, mood, root, Phrase(bar, seed), start, step);
            Ground(synth, samples, mood, root, bar, seed, start, step);
            if (mood is Mood.March or Mood.Battle)
                Drums(synth, samples, mood, bar, start, step);
        }

        // What still sounds at the end goes on at the beginning, so that the loop has no seam.
        for (var i = loop; i < samples.Length; i++)
            samples[i - loop] += samples[i];
        return Wave.Write(samples[..loop], Rate, 0.1f);
    }

    /// <summary>The tones of a bar, eight steps each; -99 is a rest. Bars 0, 1 come back as 4, 5 and 12, 13.</summary>
    private static int[] Phrase(int bar, int seed)
    {
        var kind = bar is 4 or 5 or 12 or 13 ? bar % 4 : bar;
        var tones = new int[Steps];
        var tone = 5 + (int)(Noise.At(kind, 1, seed) * 4);
        for (var i = 0; i < Steps; i++)
        {
            var rests = i % 2 == 1 ? 0.62f : i % 4 == 2 ? 0.3f : 0.06f;
            if (Noise.At(kind * 16 + i, 2, seed) < rests)
            {
                tones[i] = -99;
                continue;
            }
            tone = Math.Clamp(tone + (int)MathF.Round((Noise.At(kind * 16 + i, 3, seed) - 0.5f) * 4.4f), 2, 12);
            tones[i] = tone;
        }
        if (bar % 4 == 3)
            (tones[4], tones[5], tones[6], tones[7]) = (5, -99, -99, -99);
        return tones;
    }

    private static void Melody(Synth synth, float[] to, Mood mood, float root, int[] tones, float start, float step)
    {
        for (var i = 0; i < Steps; i++)
        {
            if (tones[i] < -9)
                continue;
            var (at, pitch) = (start + i * step, Pitch.Tone(root, tones[i]));
            synth.Pluck(to, at, pitch, mood == Mood.Sad ? 2.6f : 1.7f, 0.5f, mood == Mood.Calm ? 0.4f : 0.75f);
            if (mood == Mood.Sad && i % 4 == 0)
                synth.Flute(to, at, pitch, step * 3.6f, 0.3f);
            if (mood == Mood.Bright && i % 4 == 0)
                synth.Bell(to, at, pitch * 2, 0.7f, 0.07f);
            if (mood == Mood.Battle && i == 0)
                synth.Horn(to, at, pitch / 2, step * 3.4f, 0.2f);
        }
    }

    private static void Ground(Synth synth, float[] to, Mood mood, float root, int bar, int seed, float start, float step)
    {
        int[] steps = [0, 3, 2, 0];
        var tone = steps[bar / 2 % 4] + (bar % 8 == 7 ? 1 : 0);
        synth.Pluck(to, start, Pitch.Tone(root / 2, tone), 2.4f, 0.55f, 0.3f);
        synth.Pluck(to, start + 4 * step, Pitch.Tone(root / 2, tone + 3), 2, 0.36f, 0.3f);
        if (mood is Mood.Calm or Mood.Sad && bar % 2 == 0)
            return;
        for (var i = 2; i < Steps; i += 2)
            synth.Pluck(to, start + i * step, Pitch.Tone(root, tone + (i / 2 + seed) % 3), 0.9f, 0.2f, 0.5f);
    }

    private static void Drums(Synth synth, float[] to, Mood mood, int bar, float start, float step)
    {
        for (var i = 0; i < Steps; i++)
        {
            var volume = i switch { 0 => 0.7f, 4 => 0.5f, 6 => 0.34f, 3 when mood == Mood.Battle => 0.4f, _ => 0 };
            if (volume > 0)
                synth.Drum(to, start + i * step, i == 0 ? 62 : 84, 0.5f, volume);
            if (mood == Mood.Battle && i % 2 == 1)
                synth.Wood(to, start + i * step, 820, 0.06f, 0.12f);
        }
        if (bar % 8 == 0)
            synth.Gong(to, start, 98, 3, 0.22f);
    }
}
