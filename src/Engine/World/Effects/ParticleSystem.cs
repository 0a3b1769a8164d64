using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Sparks, smoke, leaves, rays: small pictures that are born, fly, change and vanish. It draws in the world as well as
/// between the panels of the interface, wherever its material's queue puts it.
/// </summary>
public sealed class ParticleSystem() : Renderer(Material.Glow)
{
    private static readonly int[] quad = [0, 2, 1, 0, 3, 2];
    private static int seed;

    private readonly Random random = new(seed++);
    private Particle[] particles = new Particle[16];
    private int count;
    private float time;
    private float unborn;

    /// <summary>Raised with the place where a particle met the land; see <see cref="MeetsLand"/>.</summary>
    public event Action<Vector3>? Landed;

    /// <summary>Name of its picture in the shared atlas.</summary>
    public string Sprite { get; set; } = "Glow";

    /// <summary>Seconds in which particles are born.</summary>
    public float Duration { get; set; } = 1;

    public bool Loops { get; set; } = true;

    public bool PlaysAtOnce { get; set; } = true;

    /// <summary>Runs on the world's time and stands still with it.</summary>
    public bool IsScaled { get; set; } = true;

    /// <summary>Births a second.</summary>
    public float Rate { get; set; } = 10;

    /// <summary>Births at the start of each round.</summary>
    public int Burst { get; set; }

    public int MaxCount { get; set; } = 500;

    /// <summary>Seconds of a particle's life.</summary>
    public float Life { get; set; } = 1;

    /// <summary>How much lives, speeds and sizes differ: 0 all alike, 1 from nothing to the full value.</summary>
    public float Variety { get; set; } = 0.3f;

    /// <summary>Units a second along the system's y axis, within <see cref="Spread"/>.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Degrees by which ways differ from the y axis; 180 is every direction.</summary>
    public float Spread { get; set; } = 20;

    /// <summary>Keeps all ways in the plane of the screen.</summary>
    public bool IsFlat { get; set; }

    /// <summary>Size of the box in which particles are born.</summary>
    public Vector3 Area { get; set; }

    public Vector3 Gravity { get; set; }

    /// <summary>Share of the speed that is lost each second.</summary>
    public float Drag { get; set; }

    public float Size { get; set; } = 1;

    /// <summary>Growth over the life: 1 stays as it is.</summary>
    public float Growth { get; set; } = 1;

    /// <summary>Greatest turn at birth, in degrees.</summary>
    public float Turn { get; set; }

    /// <summary>Degrees a second.</summary>
    public float Spin { get; set; }

    /// <summary>Length along its way, as a multiple of its size for each unit of speed; 0 keeps it square.</summary>
    public float Stretch { get; set; }

    public Color Color { get; set; } = Color.White;

    public Color EndColor { get; set; } = Color.Clear;

    /// <summary>Share of the life in which it appears.</summary>
    public float FadeIn { get; set; } = 0.1f;

    /// <summary>Colors all of it, for effects that are shared.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Particles stay where they are when the system moves on.</summary>
    public bool LeavesBehind { get; set; }

    /// <summary>Particles end where they meet the land.</summary>
    public bool MeetsLand { get; set; }

    /// <summary>New ones are born while it plays; pausing stops all motion.</summary>
    public bool IsPlaying { get; private set; }

    public bool IsPaused { get; private set; }

    /// <summary>Something is still to be seen or to come.</summary>
    public bool IsAlive => count > 0 || IsPlaying;

    /// <summary>The live ones; code may change them.</summary>
    public Span<Particle> Particles => particles.AsSpan(0, count);

    public void Play()
    {
        if (!IsPlaying)
            (time, unborn) = (0, Burst);
        (IsPlaying, IsPaused) = (true, false);
    }

    public void Pause() => IsPaused = true;

    /// <summary>No new ones; those that live go on to their end.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Takes away all particles.</summary>
    public void Clear() => count = 0;

    /// <summary>Begins anew and stands still at its first frame.</summary>
    public void Rewind()
    {
        Clear();
        Stop();
        Play();
        Advance(0);
        Pause();
    }

    /// <summary>Moves it on by some seconds.</summary>
    public void Advance(float seconds)
    {
        for (var i = count - 1; i >= 0; i--)
        {
            // Whoever hears of a landing may clear the others.
            if (i < count && !Move(ref particles[i], seconds) && i < count)
                particles[i] = particles[--count];
        }

        if (!IsPlaying)
            return;
        time += seconds;
        unborn += Rate * seconds;
        while (unborn >= 1)
        {
            unborn--;
            if (count < MaxCount)
                Bear();
        }

        if (time < Duration)
            return;
        time = 0;
        if (Loops)
            unborn += Burst;
        else
            IsPlaying = false;
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        if (PlaysAtOnce)
            Play();
    }

    protected internal override void OnUpdate()
    {
        if (!IsPaused && IsAlive)
            Advance(IsScaled ? Time.Delta : Time.RealDelta);
    }

    protected internal override void Draw(Camera camera)
    {
        if (count == 0)
            return;
        var picture = Atlas.Shared.Find(Sprite);
        var place = LeavesBehind ? Matrix4x4.Identity : Node.World;
        var look = new DrawItem
        {
            Material = Material,
            Texture = picture?.Texture,
            Queue = Material.Queue,
            Rank = camera.RankOf(Node.Position, Material.Queue),
            Alpha = 1,
            Transform = Matrix4x4.Identity,
        };
        var scale = new Vector3(place.M11, place.M12, place.M13).Length();
        var uv = picture?.Uv ?? new Rect(0, 0, 1, 1);
        Span<UiVertex> corners = stackalloc UiVertex[4];
        var (right, up) = (camera.Right, camera.Up);
        camera.List.Begin(look);
        for (var i = 0; i < count; i++)
        {
            ref readonly var particle = ref particles[i];
            var center = Vector3.Transform(particle.Position, place);
            camera.Include(new Sphere(center, particle.Size * scale));
            var share = particle.Age / particle.Life;
            var half = particle.Size * scale * float.Lerp(1, Growth, share) / 2;
            var (sin, cos) = MathF.SinCos(particle.Angle);
            var (x, y) = ((right * cos + up * sin) * half, (up * cos - right * sin) * half);
            if (Stretch > 0)
                (x, y) = Along(Vector3.TransformNormal(particle.Velocity, place), camera.Forward, half);
            var color = (ColorAt(particle, share) * Tint).Packed;
            corners[0] = new UiVertex(center + x - y, new Vector2(uv.Right, uv.Y), color);
            corners[1] = new UiVertex(center + x + y, new Vector2(uv.Right, uv.Top), color);
            corners[2] = new UiVertex(center - x + y, new Vector2(uv.X, uv.Top), color);
            corners[3] = new UiVertex(center - x - y, new Vector2(uv.X, uv.Y), color);
            camera.List.Append(corners, quad);
        }
    }

    private (Vector3 X, Vector3 Y) Along(Vector3 velocity, Vector3 sight, float half)
    {
        var speed = velocity.Length();
        if (speed < 0.0001f)
            return (Vector3.Zero, Vector3.Zero);
        var way = velocity / speed;
        var side = Vector3.Cross(way, sight);
        return (side.LengthSquared() < 1e-6f ? Vector3.Zero : Vector3.Normalize(side) * half, way * half * (1 + speed * Stretch));
    }

    private Color ColorAt(in Particle particle, float share)
    {
        var color = Color.Lerp(particle.Color, particle.Color * EndColor, share);
        return FadeIn > 0 && share < FadeIn ? color.WithAlpha(color.A * share / FadeIn) : color;
    }

    private bool Move(ref Particle particle, float seconds)
    {
        particle.Age += seconds;
        if (particle.Age >= particle.Life)
            return false;
        particle.Velocity += Gravity * seconds;
        particle.Velocity *= MathF.Max(0, 1 - Drag * seconds);
        particle.Position += particle.Velocity * seconds;
        particle.Angle += particle.Spin * seconds;
        if (!MeetsLand)
            return true;
        var point = LeavesBehind ? particle.Position : Node.ToWorld(particle.Position);
        var ground = HeightField.Current.HeightAt(point.X, point.Z);
        if (point.Y > ground)
            return true;
        Landed?.Invoke(point with { Y = ground });
        return false;
    }

    private void Bear()
    {
        if (count == particles.Length)
            Array.Resize(ref particles, count * 2);
        ref var particle = ref particles[count++];
        particle = new Particle
        {
            Position = new Vector3(Side() * Area.X, Side() * Area.Y, Side() * Area.Z) / 2,
            Velocity = Way() * Vary(Speed),
            Life = MathF.Max(0.01f, Vary(Life)),
            Size = Vary(Size),
            Angle = Side() * Turn * (MathF.PI / 180),
            Spin = Spin * (MathF.PI / 180) * (Turn > 0 && random.Next(2) == 0 ? -1 : 1),
            Color = Color,
        };
        if (!LeavesBehind)
            return;
        particle.Position = Node.ToWorld(particle.Position);
        particle.Velocity = Vector3.TransformNormal(particle.Velocity, Node.World);
    }

    private Vector3 Way()
    {
        var lean = Side() * Spread * (MathF.PI / 180);
        var around = IsFlat ? 0 : random.NextSingle() * MathF.PI;
        return new Vector3(MathF.Sin(lean) * MathF.Cos(around), MathF.Cos(lean), MathF.Sin(lean) * MathF.Sin(around));
    }

    private float Vary(float value) => value * (1 - Variety * random.NextSingle());

    private float Side() => random.NextSingle() * 2 - 1;
}
