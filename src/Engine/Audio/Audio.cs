using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Plays sounds by name, in the world or in the interface. Also manages the sound buses, which are groups of sounds whose volume is changed together.
/// For music, use <see cref="MusicPlayer"/>. Without a sound device, sounds are silent but last as long as usual.
/// </summary>
public static class Audio
{
    /// <summary>Sample rate of the output in Hz.</summary>
    public const int Rate = Mixer.Rate;

    internal const int MostVoices = 64;

    private const int MostKinds = 6;

    private static readonly Mixer mixer = new();
    private static readonly Dictionary<string, SoundGroup> groups = [];
    private static readonly Dictionary<string, SoundBus> buses = [];
    private static readonly List<Voice> voices = new(MostVoices);
    private static readonly Stack<Voice> spare = new(Enumerable.Range(0, MostVoices).Select(static _ => new Voice()));
    private static readonly float[] unheard = new float[Mixer.Rate / 10 * 2];
    private static AudioDevice? device;

    /// <summary>Volume of all sounds that belong to a group. Doesn't affect music.</summary>
    public static float Volume { get; set; } = 1;

    /// <summary>Mutes all sounds except music.</summary>
    public static bool IsMuted { get; set; }

    /// <summary>
    /// Whether the game prepares more sound in advance than usual. Turn this on while a scene is loading, so that the sound doesn't break off. Turn
    /// it off afterwards, because it delays new sounds, for example those of buttons.
    /// </summary>
    public static bool IsFarAhead { get; set; }

    /// <summary>Receives the mixed sound if no device is open, as interleaved stereo samples at <see cref="Rate"/>.</summary>
    public static Action<ReadOnlySpan<float>>? Recorder { get; set; }

    /// <summary>Opens this machine's sound device, if it has one.</summary>
    public static void Open() => device ??= AudioDevice.Open(mixer);

    public static void Close()
    {
        device?.Close();
        device = null;
    }

    /// <summary>Registers a sound group under a name and replaces an earlier one with the same name.</summary>
    public static void Add(string name, SoundGroup group)
    {
        groups[name] = group;
        group.Prepare();
    }

    public static void Remove(string name) => groups.Remove(name);

    /// <summary>
    /// Returns whether a clip is a variant of another clip. For example, "Hit~2" is a variant of "Hit". When "Hit" is played, the game picks "Hit" or
    /// one of its variants at random.
    /// </summary>
    public static bool IsOtherKind(string clip) => clip.Contains('~');

    /// <summary>Starts to load a sound that will be needed soon.</summary>
    public static void Prepare(string name) => Find(name);

    public static bool Has(string name) => groups.ContainsKey(name);

    public static SoundBus AddBus(string name) => buses[name] = new SoundBus(name);

    public static SoundBus? FindBus(string name) => buses.GetValueOrDefault(name);

    /// <summary>Plays a sound that has no position in the world. Returns null if there is no sound with this name.</summary>
    public static Voice? Play(string name, float volume = 1, float pitch = 1, float delay = 0) =>
        Start(name, null, null, volume, pitch, delay);

    /// <summary>Plays a sound at a position in the world.</summary>
    public static Voice? PlayAt(string name, Vector3 place, float volume = 1, float pitch = 1, float delay = 0) =>
        Start(name, null, place, volume, pitch, delay);

    /// <summary>Plays a sound that follows a node. If the node is destroyed, the sound stays at its last position.</summary>
    public static Voice? PlayOn(string name, Node node, float volume = 1, float pitch = 1, float delay = 0) =>
        Start(name, node, node.Position, volume, pitch, delay);

    /// <summary>
    /// Plays a sound that the caller doesn't need to control. Use this for sounds that occur in large numbers, because it allocates no memory. If the
    /// same sound is started several times in one frame, it is played only once.
    /// </summary>
    public static void PlayAndForget(string name, Node? node = null, Vector3? place = null, float volume = 1) =>
        Start(name, node, node?.Position ?? place, volume, pitch: 1, delay: 0, isForgotten: true);

    /// <summary>Plays a clip without applying <see cref="Volume"/>. This way, a spoken line stays loud while other sounds are turned down.</summary>
    public static Voice Play(Sound sound, float volume = 1, Node? node = null)
    {
        var voice = new Voice(sound, null, null, node, null) { Volume = volume };
        Begin(voice, 0);
        return voice;
    }

    /// <summary>Stops all sounds with this name.</summary>
    public static void Stop(string name, float fadeSeconds = 0)
    {
        var group = groups.GetValueOrDefault(name);
        foreach (var voice in voices)
        {
            if (group != null && voice.Group == group)
                voice.Stop(fadeSeconds);
        }
    }

    /// <summary>
    /// Returns a sound clip and its variants. The variants of "Hit" are named "Hit~2", "Hit~3" and so on. Returns nothing if the clip doesn't exist.
    /// </summary>
    internal static IEnumerable<Loading<Sound>> KindsOf(string clip)
    {
        for (var kind = 1; kind <= MostKinds && IContent.Current.FindSound(kind == 1 ? clip : $"{clip}~{kind}") is { } sound; kind++)
            yield return sound;
    }

    internal static void Begin(Voice voice, float delay)
    {
        voice.Track.Delay = (long)(delay * Mixer.Rate);
        voice.Steer(0);
        voices.Add(voice);
        mixer.Add(voice);
    }

    internal static float VolumeOf(Voice voice)
    {
        if (IsMuted && !voice.IsMusic)
            return 0;
        return voice.Group == null ? 1 : Volume * voice.Group.Volume * (voice.Bus?.Volume ?? 1);
    }

    /// <summary>
    /// Updates the volume of all sounds and music, and removes sounds that have ended. Called once per frame, after everything in the scene has
    /// moved.
    /// </summary>
    internal static void Update()
    {
        var seconds = Time.RealDelta;
        foreach (var bus in buses.Values)
            bus.Step(seconds);
        MusicPlayer.UpdateAll(seconds);
        for (var i = 0; i < voices.Count; i++)
        {
            voices[i].IsNew = false;
            voices[i].Steer(seconds);
        }

        if (device == null)
            PassUnheard((int)(seconds * Rate));
        for (var i = 0; i < voices.Count; i++)
        {
            if (!voices[i].IsOver)
                continue;
            var over = voices[i];
            voices.RemoveAt(i--);
            over.RaiseFinished();
            if (!over.IsForgotten)
                continue;
            mixer.Remove(over);
            over.LetGo();
            spare.Push(over);
        }
    }

    /// <summary>
    /// Fills the buffer with the next part of the mixed sound, as interleaved stereo samples. Tests use this to check the sound without a device.
    /// </summary>
    public static void Mix(Span<float> target) => mixer.Mix(target);

    private static void PassUnheard(int frames)
    {
        while (Recorder is { } recorder && frames > 0)
        {
            var part = unheard.AsSpan(0, Math.Min(frames * 2, unheard.Length));
            mixer.Mix(part);
            recorder(part);
            frames -= part.Length / 2;
        }

        mixer.Skip(frames);
    }

    private static Voice? Start(string name, Node? node, Vector3? place, float volume, float pitch, float delay, bool isForgotten = false)
    {
        if (Find(name) is not { } group)
            return null;
        if (isForgotten && FindStartedInThisFrame(group) is { } twin)
        {
            twin.Join(node, place, volume);
            return twin;
        }

        if (group.Choose() is not { } sound || !MakeRoom(group))
            return null;
        var voice = spare.TryPop(out var idle) ? idle : new Voice();
        voice.Renew(sound, group, FindBus(group.Bus), node, place);
        voice.Volume = volume;
        voice.Loops = group.Loops;
        voice.IsForgotten = isForgotten;
        voice.Pitch = pitch * group.Pitch * (1 + (Chance.Any.NextSingle() * 2 - 1) * group.PitchSpread);
        Begin(voice, delay);
        return voice;
    }

    /// <summary>
    /// Returns the sound group with this name. If there is only a clip with this name, creates a group with default settings for the clip.
    /// </summary>
    private static SoundGroup? Find(string name)
    {
        if (groups.TryGetValue(name, out var known))
            return known;
        if (KindsOf(name).ToArray() is not { Length: > 0 } kinds)
            return null;
        var group = SoundGroup.Of(kinds);
        Add(name, group);
        return group;
    }

    private static Voice? FindStartedInThisFrame(SoundGroup group)
    {
        for (var i = voices.Count - 1; i >= 0 && voices[i].IsNew; i--)
        {
            if (voices[i].Group == group && voices[i].IsForgotten && voices[i].IsPlaying)
                return voices[i];
        }

        return null;
    }

    /// <summary>
    /// Stops the oldest sound of the group if the group has reached its limit. Returns false if no sound can start now, because the limit for all
    /// groups together has been reached.
    /// </summary>
    private static bool MakeRoom(SoundGroup group)
    {
        var count = 0;
        var oldest = (Voice?)null;
        foreach (var voice in voices)
        {
            if (voice.Group != group || !voice.IsPlaying)
                continue;
            oldest ??= voice;
            count++;
        }

        if (count >= group.Limit)
            oldest?.Stop();
        return voices.Count < MostVoices;
    }
}
