using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// A named effect of the content, made of layers below its node. In a panel it is a widget that draws the particles itself, on
/// real time and scaled by its size when it has one; anywhere else they are drawn in the world. It starts anew whenever it is shown.
/// </summary>
public sealed class Effect : Widget
{
    private readonly List<ParticleSystem> layers = [];
    private readonly List<Trail> trails = [];
    private Flight flight;
    private bool isPaused;
    private bool isStopped;

    /// <summary>Raised once when all of it has passed.</summary>
    public event Action<Effect>? Ended;

    /// <summary>Name of the effect; its layers are made when it wakes.</summary>
    public string Plays { get; set; } = "";

    /// <summary>Its layers exist, so a copy of it makes none.</summary>
    public bool IsBuilt { get; set; }

    public bool PlaysAtOnce { get; set; } = true;

    /// <summary>Seconds from its start to its end; negative when it goes on until it is stopped.</summary>
    public float Length { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds that it has played.</summary>
    public float Age { get; private set; }

    public IReadOnlyList<ParticleSystem> Layers => layers;

    /// <summary>Being hidden with its page ends it, so that it does not play again when the page comes back.</summary>
    internal bool IsPassing { get; set; }

    /// <summary>Begins anew and stands still at its first frame.</summary>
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

    /// <summary>Goes on from where it stands.</summary>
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

    /// <summary>Nothing new appears; what is there fades, and then it has ended.</summary>
    public void Stop()
    {
        foreach (var layer in layers)
            layer.Stop();
        flight = default;
        isStopped = true;
    }

    /// <summary>Carries it to a place of the world in a bow of that height, nose first, and stops it there.</summary>
    public void FlyTo(Vector3 target, float seconds, float bow = 0) => flight = new Flight(Node.Position, target, Age, seconds, bow);

    /// <summary>Stands still at a moment, for pictures.</summary>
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

    /// <summary>Makes the layers now, for an effect that is kept asleep.</summary>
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
