using Hufu.ContentBuilder.Sheets;

namespace Hufu.ContentBuilder.Music;

/// <summary>A musician of the band, with a recorded instrument and a place in the hall. content/sounds/band.tsv lists all of them.</summary>
public sealed class Player
{
    public required IReadOnlyList<Region> Instrument { get; init; }

    /// <summary>The key of a drum's recording. Null for instruments that play melodies.</summary>
    public float? Key { get; private init; }

    /// <summary>
    /// Whether the instrument is a drum. Drums ignore the key of a piece: written pitches only raise or lower the drum's own sound.
    /// </summary>
    public bool IsDrum => Key != null;

    /// <summary>Half-tones by which the instrument sounds higher than written.</summary>
    public float Tune { get; private init; }

    /// <summary>Notes below this key are played an octave higher.</summary>
    public float Lowest { get; private init; }

    public float Volume { get; private init; }

    /// <summary>From -1 (left) to 1 (right).</summary>
    public float Pan { get; private init; }

    /// <summary>Seconds for which a note continues after the next one has started. Strings ring on, wind instruments don't.</summary>
    public float Ring { get; private init; }

    /// <summary>Factor by which strings ring longer than in their recordings, which are often short.</summary>
    public float Ringing { get; private init; }

    /// <summary>Strength of the vibrato on long notes, in half-tones.</summary>
    public float Vibrato { get; private init; }

    /// <summary>
    /// Parses "BANK PROGRAM key=.. tune=.. lowest=.. volume=.. pan=.. ring=.. ringing=.. vibrato=..". Bank and program are the numbers in the
    /// SoundFont.
    /// </summary>
    public static Player Read(Row row, SoundFont font)
    {
        var words = new Words(row.Value, row.File, row.Line);
        var bank = (int)words.Number(0);
        var program = (int)words.Number(0);
        var key = words.Number("key", -1);
        var player = new Player
        {
            Instrument = font.Find(bank, program) ?? throw words.Fault($"there is no instrument {bank} {program}"),
            Key = key < 0 ? null : key,
            Tune = words.Number("tune", 0),
            Lowest = words.Number("lowest", 0),
            Volume = words.Number("volume", 1),
            Pan = words.Number("pan", 0),
            Ring = words.Number("ring", 0.05f),
            Ringing = words.Number("ringing", 0),
            Vibrato = words.Number("vibrato", 0),
        };
        words.End();
        return player;
    }

    /// <param name="at">Seconds from the start of the samples.</param>
    public void Play(Stereo to, double at, Tone tone) => Sampler.Play(Instrument, to, at, tone with
    {
        Key = Key ?? Sounding(tone.Key),
        Shift = IsDrum ? tone.Key + Tune : 0,
        Length = tone.Length + Ring,
        Ringing = Ringing,
        Vibrato = Vibrato,
    }, Volume, Pan);

    /// <summary>Returns the key that is played for a written one.</summary>
    public float Sounding(float written)
    {
        var key = written + Tune;
        return key < Lowest ? key + 12 : key;
    }
}
