using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Hufu.Engine;

/// <summary>One sound that is playing. The game steers it; the mixer moves it on.</summary>
public sealed class Voice
{
    private Node? node;
    private Vector3 place;
    private Fader fader;

    /// <summary>How many sounds it stands for.</summary>
    private int count = 1;

    internal Voice(Sound sound, SoundGroup? group, SoundBus? bus, Node? node, Vector3? place) => Renew(sound, group, bus, node, place);

    /// <summary>One that waits for its first sound.</summary>
    internal Voice() => Sound = null!;

    /// <summary>Raised on the main thread, in the frame after it has ended or was stopped.</summary>
    public event Action? Finished;

    public Sound Sound { get; private set; }

    public bool IsPlaying => !IsOver && !IsStopping;

    public float Volume { get; set; } = 1;

    /// <summary>2 sounds an octave higher and takes half the time.</summary>
    public float Pitch { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>It stands still, unheard, and goes on from there.</summary>
    public bool IsPaused { get; set; }

    /// <summary>How far a sound that belongs to no group carries.</summary>
    public SoundReach Reach { get; set; } = new(50, 5000);

    internal SoundGroup? Group { get; private set; }

    internal SoundBus? Bus { get; private set; }

    internal bool IsInWorld { get; private set; }

    /// <summary>Nobody holds it: when it has ended it may play another sound.</summary>
    internal bool IsForgotten { get; set; }

    /// <summary>It has begun in this frame.</summary>
    internal bool IsNew { get; set; }

    internal bool IsMusic { get; init; }

    /// <summary>What belongs to the mixer while it is playing.</summary>
    internal VoiceTrack Track { get; } = new();

    internal bool IsOver => Track.IsOver;

    internal bool IsStopping { get; private set; }

    /// <summary>Two are 1.3 times as loud as one, and however many there are, never 1.6 times.</summary>
    private float Swell => 1.6f - 0.6f / count;

    /// <summary>Ends it at once or after fading out.</summary>
    public void Stop(float fadeSeconds = 0)
    {
        IsStopping = true;
        fader.Move(0, fadeSeconds);
        Steer(0);
    }

    /// <summary>Ends it and gives it up: it will play other sounds, so the caller must not keep it.</summary>
    public void StopAndForget(float fadeSeconds = 0)
    {
        IsForgotten = true;
        IsPaused = false;
        Finished = null;
        Stop(fadeSeconds);
    }

    /// <summary>Sets it to the start of a sound. The mixer must not have it.</summary>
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

    /// <summary>The same sound begins once more: both are heard as one, a little louder, where it is loudest.</summary>
    internal void Join(Node? carrier, Vector3? at, float volume)
    {
        count++;
        var other = at ?? default;
        if (volume * ReachedBy(other) > Volume * ReachedBy(place))
        {
            node = carrier;
            place = other;
            Volume = volume;
        }

        Steer(0);
    }

    /// <summary>While it waits for another sound it keeps no scene alive.</summary>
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

    /// <summary>Brings the mixer up to date with where it is and how loud it should be.</summary>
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

    /// <summary>How loud it is at the listener's place, and from which side it comes: -1 left, 1 right.</summary>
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

    /// <summary>How much of a sound at a place comes to the listener; one that is nowhere is heard in full.</summary>
    private float ReachedBy(Vector3 at)
    {
        if (!IsInWorld)
            return 1;
        return AudioListener.Current is { } listener ? (Group?.Reach ?? Reach).VolumeAt((at - listener.Node.Position).Length()) : 0;
    }
}
