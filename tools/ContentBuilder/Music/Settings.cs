namespace Hufu.ContentBuilder.Music;

/// <summary>
/// Settings of the recordings in a SoundFont, which is a file with the sounds of instruments. Each value is the setting's number in the file format.
/// All other settings in the file are ignored.
/// </summary>
public enum Setting
{
    FilterPitch = 8,
    FilterPeak = 9,
    EnvelopeToFilter = 11,
    Pan = 17,
    FilterAttack = 26,
    FilterHold = 27,
    FilterDecay = 28,
    FilterSustain = 29,
    Attack = 34,
    Hold = 35,
    Decay = 36,
    Sustain = 37,
    Release = 38,
    KeyToHold = 39,
    KeyToDecay = 40,
    Instrument = 41,
    Keys = 43,
    Strengths = 44,
    Attenuation = 48,
    HalfTones = 51,
    Cents = 52,
    Recording = 53,
    Loops = 54,
    CentsPerKey = 56,
    RootKey = 58,
}

/// <summary>The values of all settings for one <see cref="Region"/>, which is a recording that an instrument uses for some of its keys.</summary>
public sealed class Settings
{
    private const int Count = 61;
    private const short AtOnce = -12000;
    private const short WholeRange = 127 << 8;

    private static readonly Setting[] times =
    [
        Setting.FilterAttack, Setting.FilterHold, Setting.FilterDecay, Setting.Attack, Setting.Hold, Setting.Decay, Setting.Release,
    ];

    private readonly short[] values = new short[Count];
    private readonly bool[] known = new bool[Count];

    private Settings()
    {
    }

    /// <summary>Default settings of a preset (a group of instruments). They don't change the sound of the instruments.</summary>
    public static Settings Nothing => new() { values = { [(int)Setting.Keys] = WholeRange, [(int)Setting.Strengths] = WholeRange } };

    /// <summary>Initial settings of an instrument, as defined by the SoundFont format.</summary>
    public static Settings Usual
    {
        get
        {
            var usual = Nothing;
            usual.values[(int)Setting.FilterPitch] = 13500;
            usual.values[(int)Setting.CentsPerKey] = 100;
            usual.values[(int)Setting.RootKey] = -1;
            foreach (var time in times)
                usual.values[(int)time] = AtOnce;
            return usual;
        }
    }

    public short this[Setting setting] => values[(int)setting];

    public bool Has(Setting setting) => known[(int)setting];

    public void Set(Setting setting, short value)
    {
        if ((int)setting >= Count)
            return;
        values[(int)setting] = value;
        known[(int)setting] = true;
    }

    public Settings Copy()
    {
        var copy = new Settings();
        values.CopyTo(copy.values, 0);
        known.CopyTo(copy.known, 0);
        return copy;
    }

    /// <summary>
    /// Returns this instrument's settings combined with the settings of its preset (a group of instruments). Most values are added up. For the ranges
    /// <see cref="Setting.Keys"/> and <see cref="Setting.Strengths"/>, the result is the part that both ranges have in common.
    /// </summary>
    public Settings Under(Settings preset)
    {
        var sum = Copy();
        for (var i = 0; i < Count; i++)
        {
            if ((Setting)i is Setting.Keys or Setting.Strengths)
                sum.values[i] = Narrow(values[i], preset.values[i]);
            else if (preset.known[i] && (Setting)i != Setting.Instrument)
                sum.values[i] += preset.values[i];
        }

        return sum;
    }

    /// <summary>
    /// Returns the overlap of two ranges. Each range is stored in one number: the low byte is the minimum, the high byte is the maximum.
    /// </summary>
    private static short Narrow(short one, short other) =>
        (short)(Math.Max(one & 255, other & 255) | Math.Min(one >> 8, other >> 8) << 8);
}
