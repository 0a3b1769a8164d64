using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Sparks, smoke, leaves, rays: small pictures that are born, fly, change and vanish. It draws in the world as well as
/// between the panels of the interface, wherever its material's queue puts it.
/// </summary>
public sealed class ParticleSystem() : Renderer(Material.Glow)
{
    private static readonly int[] quad = [0, 2, 1, 0, 3, 2];
    private static readonly Rect wholePicture = new(0, 0, 1, 1);
    private static int seed;

    private readonly Random random = new(seed++);
    private Particle[] particles = new Particle[16];
    private int count;
    private float time;
    private float unborn;
    private float clock;
    private float wait;

    /// <summary>Raised with the place where a particle met the land; see <see cref="MeetsLand"/>.</summary>
    public event Action<Vector3>? Landed;

    /// <summary>Name of its picture in the shared atlas.</summary>
    public string Sprite { get; set; } = "Glow";

    /// <summary>Seconds in which particles are born.</summary>
    public float Duration { get; set; } = 1;

    public bool Loops { get; set; } = true;

    /// <summary>Seconds from one round to the next, when that is longer than <see cref="Duration"/>.</summary>
    public float Period { get; set; }

    /// <summary>Seconds before the first round.</summary>
    public float Delay { get; set; }

    /// <summary>Speed of its time: 2 plays it in half the seconds.</summary>
    public float Pace { get; set; } = 1;

    /// <summary>The particles of one burst stay as long as it plays, at the <see cref="Hold"/> of their lives: glows, rays.</summary>
    public bool Lasts { get; set; }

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

    /// <summary>They are born so far out on their ways; with a negative speed they gather in the middle.</summary>
    public float Radius { get; set; }

    /// <summary>They leave sideways, all around the y axis, as dust along the ground.</summary>
    public bool IsSideways { get; set; }

    /// <summary>Degrees a second by which they circle the middle.</summary>
    public float Swirl { get; set; }

    public Vector3 Gravity { get; set; }

    /// <summary>Share of the speed that is lost each second.</summary>
    public float Drag { get; set; }

    public float Size { get; set; } = 1;

    /// <summary>Width by height.</summary>
    public float Aspect { get; set; } = 1;

    /// <summary>In the world they lie flat instead of facing the camera.</summary>
    public bool IsLevel { get; set; }

    /// <summary>Degrees by which all of them are turned.</summary>
    public float Angle { get; set; }

    /// <summary>Growth over the life, fast at first: 1 stays as it is.</summary>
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

    /// <summary>Share of the life before it begins to take the end color.</summary>
    public float Hold { get; set; }

    /// <summary>Seconds in which its light sinks and rises once; 0 for a steady one.</summary>
    public float Breath { get; set; }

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

    /// <summary>Seconds from its start until the last particle is gone; endless when it loops.</summary>
    public float Length
    {
        get
        {
            if (Loops)
                return float.PositiveInfinity;
            var births = Rate > 0 || Lasts ? Duration : 0;
            var life = Lasts ? Life * (1 - Hold) : Life;
            return (Delay + births + life) / Pace;
        }
    }

    /// <summary>The effect that it is a layer of.</summary>
    internal Effect? Host { get; set; }

    private bool IsOnWidget => Host is { Panel: not null };

    public void Play()
    {
        if (!IsPlaying)
        {
            time = 0;
            unborn = Burst;
            wait = Delay;
            clock = 0;
        }

        IsPlaying = true;
        IsPaused = false;
        // Room for as many as can live at a time, so that a fire doesn't take memory while it burns.
        if (Math.Min(MaxCount, (int)MathF.Ceiling(Rate * Life) + Burst + 1) is var most && most > particles.Length)
            Array.Resize(ref particles, most);
    }

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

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
        seconds *= Pace;
        clock += seconds;
        Host?.Changed();
        for (var i = count - 1; i >= 0; i--)
        {
            // Whoever hears of a landing may clear the others.
            if (i < count && !Move(ref particles[i], seconds) && i < count)
                particles[i] = particles[--count];
        }

        wait -= seconds;
        if (!IsPlaying || wait > 0)
            return;
        if (time < Duration)
            unborn += Rate * seconds;
        time += seconds;
        while (unborn >= 1)
        {
            unborn--;
            if (count < MaxCount)
                Bear();
        }

        if (time < MathF.Max(Duration, Period))
            return;
        time = 0;
        if (!Loops)
            IsPlaying = false;
        else if (!Lasts)
            unborn += Burst;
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
            Advance(IsScaled && !IsOnWidget ? Time.Delta : Time.RealDelta);
    }

    protected internal override void Draw(Camera camera)
    {
        if (count == 0 || IsOnWidget)
            return;
        var picture = Atlas.Shared.Find(Sprite);
        var look = new DrawItem
        {
            Material = Material,
            Texture = picture?.Texture,
            Queue = Material.Queue,
            Rank = camera.RankOf(Node.Position, Material.Queue),
            Alpha = 1,
            Transform = Matrix4x4.Identity,
        };
        var (right, up) = IsLevel ? (Vector3.UnitX, Vector3.UnitZ) : (camera.Right, camera.Up);
        var view = new View(LeavesBehind ? Matrix4x4.Identity : Node.World, right, up, picture?.Uv ?? wholePicture);
        Span<UiVertex> corners = stackalloc UiVertex[4];
        camera.List.Begin(look);
        foreach (ref readonly var particle in Particles)
        {
            Corners(particle, view, Host?.Color ?? Color.White, corners);
            camera.Include(new Sphere((corners[0].Position + corners[2].Position) / 2, Vector3.Distance(corners[0].Position, corners[2].Position)));
            camera.List.Append(corners, quad);
        }
    }

    /// <summary>Adds the particles to the triangles of a widget; the matrix leads from the world into its space.</summary>
    internal void Draw(Shape shape, in Matrix4x4 toWidget, Color tint)
    {
        if (count == 0)
            return;
        var picture = Atlas.Shared.Find(Sprite);
        var view = new View(LeavesBehind ? toWidget : Node.World * toWidget, Vector3.UnitX, Vector3.UnitY, picture?.Uv ?? wholePicture);
        Span<UiVertex> corners = stackalloc UiVertex[4];
        shape.Use(Material, picture?.Texture);
        foreach (ref readonly var particle in Particles)
        {
            Corners(particle, view, tint, corners);
            var last = 0;
            foreach (var corner in corners)
                last = shape.Corner(corner.Position with { Z = 0 }, corner.Uv, corner.Color);
            shape.Triangle(last - 3, last - 1, last - 2);
            shape.Triangle(last - 3, last, last - 1);
        }
    }

    private void Corners(in Particle particle, in View view, Color tint, Span<UiVertex> corners)
    {
        var center = Vector3.Transform(particle.Position, view.Place);
        var share = particle.Age / particle.Life;
        var half = particle.Size * ScaleOf(view.Place) * float.Lerp(1, Growth, 1 - (1 - share) * (1 - share) * (1 - share)) / 2;
        var (sin, cos) = MathF.SinCos(particle.Angle);
        var (x, y) = ((view.Right * cos + view.Up * sin) * half, (view.Up * cos - view.Right * sin) * half);
        if (Stretch > 0)
            (x, y) = Along(particle, view, half);
        x *= Aspect;
        var shade = ColorAt(particle, share) * Tint * tint;
        var light = Breath > 0 ? 0.75f + 0.25f * MathF.Cos(clock / Breath * MathF.Tau) : 1;
        var color = shade.WithAlpha(shade.A * light).Packed;
        var uv = view.Uv;
        corners[0] = new UiVertex(center + x - y, new Vector2(uv.Right, uv.Y), color);
        corners[1] = new UiVertex(center + x + y, new Vector2(uv.Right, uv.Top), color);
        corners[2] = new UiVertex(center - x + y, new Vector2(uv.X, uv.Top), color);
        corners[3] = new UiVertex(center - x - y, new Vector2(uv.X, uv.Y), color);
    }

    private (Vector3 X, Vector3 Y) Along(in Particle particle, in View view, float half)
    {
        var velocity = Vector3.TransformNormal(particle.Velocity, view.Place);
        var side = Vector3.Cross(velocity, Vector3.Cross(view.Right, view.Up));
        if (side.LengthSquared() < 1e-9f)
            return (Vector3.Zero, Vector3.Zero);
        var speed = particle.Velocity.Length() / (LeavesBehind ? ScaleOf(Node.World) : 1);
        return (Vector3.Normalize(side) * half, Vector3.Normalize(velocity) * half * (1 + speed * Stretch));
    }

    private static float ScaleOf(in Matrix4x4 place) => new Vector3(place.M11, place.M12, place.M13).Length();

    private Color ColorAt(in Particle particle, float share)
    {
        var color = Color.Lerp(particle.Color, particle.Color * EndColor, share <= Hold ? 0 : (share - Hold) / (1 - Hold));
        return FadeIn > 0 && share < FadeIn ? color.WithAlpha(color.A * share / FadeIn) : color;
    }

    private bool Move(ref Particle particle, float seconds)
    {
        particle.Age += seconds;
        if (Lasts && IsPlaying)
            particle.Age = MathF.Min(particle.Age, particle.Life * Hold);
        if (particle.Age >= particle.Life)
            return false;
        particle.Velocity += Gravity * (LeavesBehind ? seconds * ScaleOf(Node.World) : seconds);
        particle.Velocity *= MathF.Max(0, 1 - Drag * seconds);
        particle.Position += particle.Velocity * seconds;
        particle.Angle += particle.Spin * seconds;
        if (Swirl != 0)
        {
            var turn = Quaternion.CreateFromAxisAngle(IsFlat || IsOnWidget ? Vector3.UnitZ : Vector3.UnitY, float.DegreesToRadians(Swirl * seconds));
            particle.Position = Vector3.Transform(particle.Position, turn);
            particle.Velocity = Vector3.Transform(particle.Velocity, turn);
        }

        if (!MeetsLand || IsOnWidget)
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
        var way = Way();
        particle = new Particle
        {
            Position = new Vector3(Side() * Area.X, Side() * Area.Y, Side() * Area.Z) / 2 + way * Radius,
            Velocity = way * Vary(Speed),
            Life = MathF.Max(0.01f, Vary(Life)),
            Size = Vary(Size),
            Angle = (Angle + Side() * Turn) * (MathF.PI / 180),
            Spin = Spin * (MathF.PI / 180) * (Turn > 0 && random.Next(2) == 0 ? -1 : 1),
            Color = Color,
        };
        if (!LeavesBehind)
            return;
        particle.Size *= ScaleOf(Node.World);
        particle.Position = Node.ToWorld(particle.Position);
        particle.Velocity = Vector3.TransformNormal(particle.Velocity, Node.World);
    }

    private Vector3 Way()
    {
        var lean = Side() * Spread * (MathF.PI / 180);
        if (IsSideways)
            lean += MathF.CopySign(MathF.PI / 2, Side());
        var around = IsFlat || IsOnWidget ? 0 : random.NextSingle() * MathF.PI;
        return new Vector3(MathF.Sin(lean) * MathF.Cos(around), MathF.Cos(lean), MathF.Sin(lean) * MathF.Sin(around));
    }

    private float Vary(float value) => value * (1 - Variety * random.NextSingle());

    private float Side() => random.NextSingle() * 2 - 1;

    /// <summary>How particles are seen: the way out of their space, the sides of their pictures, and the place in the texture.</summary>
    private readonly record struct View(Matrix4x4 Place, Vector3 Right, Vector3 Up, Rect Uv);
}
