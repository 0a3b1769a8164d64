using System.Numerics;

namespace Hufu.Engine;

/// <summary>A visual effect, such as smoke or sparks.</summary>
public sealed class Effect : Widget
{
    private readonly List<ParticleSystem> layers = [];
    private readonly List<Trail> trails = [];
    private Flight flight;
    private bool isPaused;
    private bool isStopped;

    /// <summary>Raised once when the effect has ended.</summary>
    public event Action<Effect>? Ended;

    /// <summary>Name of the effect. Its layers are created when the component wakes.</summary>
    public string Plays { get; set; } = "";

    /// <summary>
    /// Whether the layers have been created. A clone of the effect copies this value together with the layers, so it doesn't create them again.
    /// </summary>
    public bool IsBuilt { get; set; }

    public bool PlaysAtOnce { get; set; } = true;

    /// <summary>Duration in seconds, or negative if the effect continues until it is stopped.</summary>
    public float Length { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds since the effect started.</summary>
    public float Age { get; private set; }

    public IReadOnlyList<ParticleSystem> Layers => layers;

    /// <summary>Whether the effect ends when its page is hidden, so that it doesn't continue when the page is shown again.</summary>
    internal bool IsPassing { get; set; }

    /// <summary>Resets the effect and pauses it at its first frame.</summary>
    public void Rewind()
    {
        Age = 0;
        IsPlaying = true;
        isPaused = true;
        isStopped = false;
        flight = default;
        foreach (var layer in layers)
            layer.Rewind();
        foreach (var trail in trails)
            trail.Restart();
    }

    /// <summary>Starts or continues the effect at its current position.</summary>
    public void Play()
    {
        isPaused = false;
        foreach (var layer in layers)
            layer.Resume();
    }

    public void Restart()
    {
        Rewind();
        Play();
    }

    /// <summary>Stops creating particles. The effect ends when the existing ones have faded.</summary>
    public void Stop()
    {
        foreach (var layer in layers)
            layer.Stop();
        flight = default;
        isStopped = true;
    }

    /// <summary>Moves the effect to a position in the world along an arc and stops it there. It points in the direction of its movement.</summary>
    /// <param name="bow">Height of the arc.</param>
    public void FlyTo(Vector3 target, float seconds, float bow = 0) => flight = new Flight(Node.Position, target, Age, seconds, bow);

    /// <summary>Pauses the effect at a certain time, to take a picture of it.</summary>
    public void ShowAt(float seconds)
    {
        const float step = 1 / 60f;
        Rewind();
        for (; Age < seconds; Age += step)
        {
            foreach (var layer in layers)
                layer.Advance(step);
        }
    }

    /// <summary>Creates the layers now, so that an effect that is still inactive can later start without delay.</summary>
    public void Prepare()
    {
        if (!IsBuilt)
            Effects.Build(this);
        layers.Clear();
        trails.Clear();
        Node.CollectInChildren(layers, includeInactive: true);
        Node.CollectInChildren(trails, includeInactive: true);
        foreach (var layer in layers)
            layer.Host = this;
    }

    protected internal override void OnWake() => Prepare();

    protected internal override void OnEnable()
    {
        base.OnEnable();
        Rewind();
        if (PlaysAtOnce)
            Play();
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        if (IsPassing && IsPlaying && Node.Active)
            End();
    }

    protected internal override void OnUpdate()
    {
        if (!IsPlaying || isPaused)
            return;

        // Effects on pages play at normal speed even while the game is paused or in slow motion.
        Age += Panel == null ? Time.Delta : Time.RealDelta;
        if (flight.Seconds > 0)
            Fly();
        var isDue = isStopped || (Length >= 0 && Age >= Length && flight.Seconds <= 0);
        if (isDue && !layers.Exists(static layer => layer.Particles.Length > 0))
            End();
    }

    protected override void Build(Shape shape, float alpha)
    {
        if (!Matrix4x4.Invert(Node.World, out var toWidget))
            return;
        foreach (var layer in layers)
            layer.Draw(shape, toWidget, Color.WithAlpha(alpha));
        if (Size == Vector2.Zero)
            return;

        // The widget's width and height are scale factors. For example, a width of 2 makes the effect twice as wide.
        foreach (ref var corner in shape.Corners)
            corner = corner with { Position = corner.Position * new Vector3(Size, 1) };
    }

    private void End()
    {
        IsPlaying = false;
        Ended?.Invoke(this);
    }

    private void Fly()
    {
        var share = MathF.Min(1, (Age - flight.Start) / flight.Seconds);
        var next = Vector3.Lerp(flight.From, flight.To, share) + Vector3.UnitY * (4 * flight.Bow * share * (1 - share));
        var way = next - Node.Position;
        if (Panel == null && way != Vector3.Zero)
            Node.Rotation = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), -MathF.Atan2(way.Y, float.Hypot(way.X, way.Z)), 0);
        Node.Position = next;
        if (share >= 1)
            Stop();
    }

    private readonly record struct Flight(Vector3 From, Vector3 To, float Start, float Seconds, float Bow);
}
