namespace Hufu.ContentBuilder.Music;

/// <summary>
/// A recording of an instrument, with its settings. An instrument can have different recordings for low and high notes, and for soft and loud notes.
/// The settings say for which notes this recording is used.
/// </summary>
public sealed class Region(Recording recording, Settings settings)
{
    private const int WhileHeld = 3;

    /// <summary>
    /// The share of the setting <see cref="Setting.Attenuation"/> that is applied. The setting makes an instrument quieter. Most instruments are made
    /// for synthesizers that apply only this share. If the whole setting were applied, these instruments would be too quiet.
    /// </summary>
    private const float AttenuationInUse = 0.4f;

    public Recording Recording => recording;

    public bool Loops => settings[Setting.Loops] is 1 or WhileHeld && recording.LoopEnd > recording.LoopStart + 1;

    public float Volume => MathF.Pow(10, -settings[Setting.Attenuation] * AttenuationInUse / 200);

    /// <summary>Position of the sound, from -1 (left) to 1 (right).</summary>
    public float Pan => Math.Clamp(settings[Setting.Pan] / 500f, -1, 1);

    public float Attack => Seconds(Setting.Attack);

    public float Release => Seconds(Setting.Release);

    /// <summary>Volume that a held note falls to, relative to its start.</summary>
    public float Sustain => MathF.Pow(10, -settings[Setting.Sustain] / 200f);

    public float FilterAttack => Seconds(Setting.FilterAttack);

    public float FilterDecay => Seconds(Setting.FilterDecay);

    public float FilterSustain => Math.Clamp(1 - settings[Setting.FilterSustain] / 1000f, 0, 1);

    public float FilterPeak => MathF.Pow(10, settings[Setting.FilterPeak] / 200f);

    /// <summary>Number of octaves by which the filter's cutoff frequency rises at the start of a note.</summary>
    public float FilterSweep => settings[Setting.EnvelopeToFilter] / 1200f;

    public float FilterPitch => 8.176f * MathF.Pow(2, settings[Setting.FilterPitch] / 1200f);

    public bool Plays(int key, int strength) => IsIn(Setting.Keys, key) && IsIn(Setting.Strengths, strength);

    public float Hold(float key) => Seconds(Setting.Hold, (60 - key) * settings[Setting.KeyToHold]);

    /// <summary>
    /// Returns the time in seconds that a held note needs to fade from full volume to silence. In fact, the note stops fading earlier, at the volume
    /// <see cref="Sustain"/>.
    /// </summary>
    public float Decay(float key) => Seconds(Setting.Decay, (60 - key) * settings[Setting.KeyToDecay]);

    /// <summary>Returns how many samples of the recording must be played per second to get the pitch of a key.</summary>
    /// <param name="key">Number of the key. A number like 60.5 means the pitch halfway between two keys.</param>
    public float Speed(float key)
    {
        var root = settings[Setting.RootKey] is >= 0 and var other ? other : recording.Key;
        var cents = (key - root) * settings[Setting.CentsPerKey] + settings[Setting.HalfTones] * 100 + settings[Setting.Cents] + recording.Cents;
        return recording.Rate * MathF.Pow(2, cents / 1200);
    }

    private bool IsIn(Setting range, int value) => value >= (settings[range] & 255) && value <= settings[range] >> 8;

    private float Seconds(Setting time, float more = 0) => MathF.Pow(2, (settings[time] + more) / 1200);
}
