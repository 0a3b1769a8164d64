using Hufu.ContentBuilder.Sheets;

namespace Hufu.ContentBuilder.Sounds;

/// <summary>Short sounds, written as notes of instruments: "pluck A5 0.02 0.6 + bell E6 0.1".</summary>
public static class Effects
{
    private const int Rate = 32000;

    /// <summary>How long a note lasts when nothing is said, and how it is played: start, pitch, length, volume.</summary>
    private static readonly Dictionary<string, (float Length, Action<Synth, float[], float, float, float, float> Play)>
        instruments = new()
    {
        ["pluck"] = (0.8f, (synth, to, at, pitch, length, volume) => synth.Pluck(to, at, pitch, length, volume, 0.7f)),
        ["bell"] = (0.9f, (synth, to, at, pitch, length, volume) => synth.Bell(to, at, pitch, length, volume)),
        ["gong"] = (2.4f, (synth, to, at, pitch, length, volume) => synth.Gong(to, at, pitch, length, volume)),
        ["drum"] = (0.4f, (synth, to, at, pitch, length, volume) => synth.Drum(to, at, pitch, length, volume)),
        ["wood"] = (0.08f, (synth, to, at, pitch, length, volume) => synth.Wood(to, at, pitch, length, volume)),
        ["horn"] = (1f, (synth, to, at, pitch, length, volume) => synth.Horn(to, at, pitch, length, volume)),
        ["flute"] = (0.5f, (synth, to, at, pitch, length, volume) => synth.Flute(to, at, pitch, length, volume)),
        ["rise"] = (0.3f, (synth, to, at, pitch, length, volume) => synth.Swish(to, at, pitch * 0.5f, pitch * 2, length, volume)),
        ["fall"] = (0.3f, (synth, to, at, pitch, length, volume) => synth.Swish(to, at, pitch * 2, pitch * 0.5f, length, volume)),
        ["cry"] = (0.5f, (synth, to, at, pitch, length, volume) => synth.Voice(to, at, pitch * 1.3f, pitch * 0.7f, length, volume)),
        ["roar"] = (1f, (synth, to, at, pitch, length, volume) => synth.Voice(to, at, pitch * 0.8f, pitch * 1.4f, length, volume)),
    };

    public static byte[] Make(Row row)
    {
        var notes = row.Value.Split(" + ").Select(text => Read(new Words(text, row.File, row.Line))).ToArray();
        var synth = new Synth(Rate);
        var samples = new float[(int)((notes.Max(note => note.End) + 0.05f) * Rate)];
        foreach (var note in notes)
            note.Play(synth, samples);
        return Wave.Write(samples, Rate, 0.16f);
    }

    /// <summary>INSTRUMENT NOTE [start] [volume] [length]; the note is a name or a number of waves a second.</summary>
    private static (float End, Action<Synth, float[]> Play) Read(Words words)
    {
        var name = words.Next();
        if (!instruments.TryGetValue(name, out var instrument))
            throw words.Fault($"there is no instrument '{name}'");
        var pitch = words.Pitch();
        var (at, volume, length) = (words.Number(0), words.Number(1), words.Number(instrument.Length));
        words.End();
        return (at + length * 1.1f, (synth, to) => instrument.Play(synth, to, at, pitch, length, volume));
    }
}
