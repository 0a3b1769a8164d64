using Hufu.ContentBuilder.Sheets;

namespace Hufu.ContentBuilder.Music;

/// <summary>One musician of the band: his recorded instrument and his place in the hall. content/sounds/band.tsv lists them.</summary>
public sealed class Player
{
    public required IReadOnlyList<Region> Instrument { get; init; }

    /// <summary>The key that a drum's recording lies on; null for whoever plays melodies.</summary>
    public float? Key { get; private init; }

    /// <summary>A drum knows no key of a piece: what is written only makes it higher or lower than itself.</summary>
    public bool IsDrum => Key != null;

    /// <summary>How many half-tones it sounds above what is written.</summary>
    public float Tune { get; private init; }

    /// <summary>What is written below this key sounds an octave higher.</summary>
    public float Lowest { get; private init; }

    public float Volume { get; private init; }

    /// <summary>-1 left, 1 right.</summary>
    public float Pan { get; private init; }

    /// <summary>Seconds in which a note sounds on when the next one has begun: strings ring, a breath ends.</summary>
    public float Ring { get; private init; }

    /// <summary>How many times as long as its recordings say a string rings before it is silent; recordings are often short.</summary>
    public float Ringing { get; private init; }

    /// <summary>How far long notes sway, in half-tones.</summary>
    public float Vibrato { get; private init; }

    /// <summary>Reads "BANK PROGRAM key=.. tune=.. lowest=.. volume=.. pan=.. ring=.. ringing=.. vibrato=..", the numbers being those of the SoundFont.</summary>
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

    /// <summary>Plays a note.</summary>
    /// <param name="at">Seconds from the start of the samples.</param>
    public void Play(Stereo to, double at, Tone tone) => Sampler.Play(Instrument, to, at, tone with
    {
        Key = Key ?? Sounding(tone.Key),
        Shift = IsDrum ? tone.Key + Tune : 0,
        Length = tone.Length + Ring,
        Ringing = Ringing,
        Vibrato = Vibrato,
    }, Volume, Pan);

    /// <summary>The key that sounds when one is written.</summary>
    public float Sounding(float written)
    {
        var key = written + Tune;
        return key < Lowest ? key + 12 : key;
    }
}
