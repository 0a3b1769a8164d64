using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Hufu.Engine;

/// <summary>One sound that is playing. The game controls it, and the mixer plays it.</summary>
public sealed class Voice
{
    private Node? node;
    private Vector3 place;
    private Fader fader;

    /// <summary>Number of times the sound was started at the same moment. The sound is still played only once, but a little louder.</summary>
    private int count = 1;

    internal Voice(Sound sound, SoundGroup? group, SoundBus? bus, Node? node, Vector3? place) => Renew(sound, group, bus, node, place);

    /// <summary>Creates an idle voice. <see cref="Renew"/> gives it a sound.</summary>
    internal Voice() => Sound = null!;

    /// <summary>Raised on the main thread, in the frame after the sound has ended or was stopped.</summary>
    public event Action? Finished;

    public Sound Sound { get; private set; }

    public bool IsPlaying => !IsOver && !IsStopping;

    public float Volume { get; set; } = 1;

    /// <summary>Factor for the playback speed: 2 is an octave higher and takes half the time.</summary>
    public float Pitch { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>Whether playback is paused at its current position.</summary>
    public bool IsPaused { get; set; }

    /// <summary>How far the sound can be heard. Ignored if the sound belongs to a <see cref="SoundGroup"/>, which has its own setting.</summary>
    public SoundReach Reach { get; set; } = new(50, 5000);

    internal SoundGroup? Group { get; private set; }

    internal SoundBus? Bus { get; private set; }

    internal bool IsInWorld { get; private set; }

    /// <summary>
    /// Whether no caller controls this voice any more. Such a voice can be reused for another sound as soon as its own sound has ended.
    /// </summary>
    internal bool IsForgotten { get; set; }

    /// <summary>Whether the sound started in this frame.</summary>
    internal bool IsNew { get; set; }

    internal bool IsMusic { get; init; }

    /// <summary>The playback state. The mixer changes it on its own thread.</summary>
    internal VoiceTrack Track { get; } = new();

    internal bool IsOver => Track.IsOver;

    internal bool IsStopping { get; private set; }

    /// <summary>Volume factor for several sounds that were merged into one: 1 for a single sound, 1.3 for two, and always below 1.6.</summary>
    private float Swell => 1.6f - 0.6f / count;

    /// <summary>Stops the sound, either at once or after fading out.</summary>
    public void Stop(float fadeSeconds = 0)
    {
        IsStopping = true;
        fader.Move(0, fadeSeconds);
        Steer(0);
    }

    /// <summary>Stops the sound and releases the voice. It will be reused for other sounds, so the caller must not keep it.</summary>
    public void StopAndForget(float fadeSeconds = 0)
    {
        IsForgotten = true;
        IsPaused = false;
        Finished = null;
        Stop(fadeSeconds);
    }

    /// <summary>Resets the voice to the start of a sound. The mixer must not be using it.</summary>
    [MemberNotNull(nameof(Sound))]
    internal void Renew(Sound sound, SoundGroup? group, SoundBus? bus, Node? carrier, Vector3? at)
    {
        Sound = sound;
        Group = group;
        Bus = bus;
        node = carrier;
        place = at ?? default;
        IsInWorld = carrier != null || at != null;
        fader = new Fader(1);
        IsStopping = false;
        count = 1;
        IsNew = true;
        Track.Position = 0;
        Track.Passes = 0;
        Track.IsOver = false;
        Track.Reader = sound.Packed == null ? null : new OpusReader(sound.Packed);
    }

    /// <summary>
    /// Makes this voice a little louder instead of playing the same sound a second time. Called when the sound is started again in the same frame.
    /// The parameters are the position and volume of the new start. If they make the sound louder for the listener, this voice uses them from now on.
    /// </summary>
    internal void Join(Node? carrier, Vector3? at, float volume)
    {
        count++;
        var other = at ?? default;
        var isLouderThere = volume * ReachedBy(other) > Volume * ReachedBy(place);
        if (isLouderThere)
        {
            node = carrier;
            place = other;
            Volume = volume;
        }

        Steer(0);
    }

    /// <summary>Clears references, so that an idle voice doesn't keep a scene in memory.</summary>
    internal void LetGo()
    {
        node = null;
        Group = null;
    }

    internal void FadeIn(float seconds)
    {
        fader.Set(0);
        fader.Move(1, seconds);
    }

    /// <summary>Advances the fade, and updates the track that the mixer plays for this voice.</summary>
    internal void Steer(float seconds)
    {
        fader.Step(seconds);
        Track.Step = IsPaused ? 0 : (double)Sound.Rate / Mixer.Rate * Pitch;
        Track.Loops = Loops;
        var volume = IsPaused ? 0 : Volume * Swell * fader.Value * Audio.VolumeOf(this);
        var side = 0f;
        if (IsInWorld)
            (volume, side) = Hear(volume);
        Track.TargetLeft = volume * Math.Min(1, 1 - side);
        Track.TargetRight = volume * Math.Min(1, 1 + side);
        Track.IsEnding = IsStopping && fader.IsDone;
    }

    internal void RaiseFinished() => Guard.Raise(Finished);

    /// <summary>
    /// Returns how loud the sound reaches the listener, and from which side: negative values mean left, positive values mean right.
    /// </summary>
    private (float Volume, float Side) Hear(float volume)
    {
        if (AudioListener.Current is not { } listener)
            return (0, 0);
        if (node is { IsDestroyed: false })
            place = node.Position;
        var way = place - listener.Node.Position;
        var distance = way.Length();
        var reach = Group?.Reach ?? Reach;
        var right = Vector3.Transform(Vector3.UnitX, listener.Node.Rotation);
        return (volume * reach.VolumeAt(distance), Vector3.Dot(way, right) / Math.Max(distance, Math.Max(reach.Near, 1)) * 0.8f);
    }

    /// <summary>
    /// Returns the volume at which the listener hears a sound from this position, from 0 to 1. Sounds without a position are heard at full volume.
    /// </summary>
    private float ReachedBy(Vector3 at)
    {
        if (!IsInWorld)
            return 1;
        return AudioListener.Current is { } listener ? (Group?.Reach ?? Reach).VolumeAt((at - listener.Node.Position).Length()) : 0;
    }
}
