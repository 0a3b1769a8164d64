using Hufu.ContentBuilder.Sheets;

namespace Hufu.ContentBuilder.Music;

/// <summary>A musician with an instrument and a position between left and right. All musicians are listed in content/sounds/band.tsv.</summary>
public sealed class Player
{
    public required IReadOnlyList<Region> Instrument { get; init; }

    /// <summary>MIDI number of the key that plays this drum in the SoundFont. Null if the instrument isn't a drum.</summary>
    public float? Key { get; private init; }

    /// <summary>
    /// Whether the instrument is a drum. A drum has only one recorded sound. The score says how many half-tones higher or lower this sound is played.
    /// </summary>
    public bool IsDrum => Key != null;

    /// <summary>Number of half-tones by which the instrument sounds higher than written.</summary>
    public float Tune { get; private init; }

    /// <summary>
    /// Key number of the lowest note that the instrument can play. If a note of the score would sound lower than that, the note is played an octave
    /// higher.
    /// </summary>
    public float Lowest { get; private init; }

    public float Volume { get; private init; }

    /// <summary>Position of the sound, from -1 (left) to 1 (right).</summary>
    public float Pan { get; private init; }

    /// <summary>Number of seconds for which a note keeps sounding after its end. High for strings, low for wind instruments.</summary>
    public float Ring { get; private init; }

    /// <summary>
    /// Factor for the time that a note takes to fade. With 2, for example, a note takes twice as long. Notes also get duller while they sound. The
    /// value 0 turns off both effects. Used for some instruments with plucked or struck strings.
    /// </summary>
    public float Ringing { get; private init; }

    /// <summary>Strength of the vibrato on long notes, in half-tones.</summary>
    public float Vibrato { get; private init; }

    /// <summary>
    /// Creates a musician from a row of band.tsv. The row's value starts with two numbers that select the instrument in the SoundFont: bank and
    /// program. Settings such as "volume=0.8" can follow, in the order in which they are read here.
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

    /// <summary>Adds a note to the samples.</summary>
    /// <param name="at">Time in seconds from the start of the samples.</param>
    public void Play(Stereo to, double at, Tone tone) => Sampler.Play(Instrument, to, at, tone with
    {
        Key = Key ?? Sounding(tone.Key),
        Shift = IsDrum ? tone.Key + Tune : 0,
        Length = tone.Length + Ring,
        Ringing = Ringing,
        Vibrato = Vibrato,
    }, Volume, Pan);

    /// <summary>
    /// Returns the pitch at which the instrument plays a note of the score. Includes the instrument's tuning. Notes that are too low for the
    /// instrument are played an octave higher.
    /// </summary>
    public float Sounding(float written)
    {
        var key = written + Tune;
        return key < Lowest ? key + 12 : key;
    }
}
