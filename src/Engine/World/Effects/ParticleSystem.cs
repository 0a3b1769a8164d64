using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Draws many small sprites that appear, move, change and disappear, such as sparks, smoke or leaves. Can be used in the world and in the interface.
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

    /// <summary>Raised with the position at which a particle has hit the land, if <see cref="MeetsLand"/> is set.</summary>
    public event Action<Vector3>? Landed;

    /// <summary>Name of the sprite in the shared atlas.</summary>
    public string Sprite { get; set; } = "Glow";

    /// <summary>Number of seconds at the start of each cycle during which new particles appear.</summary>
    public float Duration { get; set; } = 1;

    public bool Loops { get; set; } = true;

    /// <summary>
    /// Seconds from the start of one cycle to the start of the next. If this is less than <see cref="Duration"/>, a cycle takes as long as <see
    /// cref="Duration"/>.
    /// </summary>
    public float Period { get; set; }

    /// <summary>Seconds before the first cycle.</summary>
    public float Delay { get; set; }

    /// <summary>Playback speed: 2 plays the system twice as fast.</summary>
    public float Pace { get; set; } = 1;

    /// <summary>
    /// Whether particles stay visible until the system stops, for example for a steady glow. Until the system stops, particles don't get older than
    /// the fraction <see cref="Hold"/> of their lifetime. <see cref="Hold"/> must be at least as high as <see cref="FadeIn"/>. Otherwise, the
    /// particles stop aging before they are fully visible.
    /// </summary>
    public bool Lasts { get; set; }

    public bool PlaysAtOnce { get; set; } = true;

    /// <summary>Whether the system uses world time and pauses with the world.</summary>
    public bool IsScaled { get; set; } = true;

    /// <summary>Number of particles created per second.</summary>
    public float Rate { get; set; } = 10;

    /// <summary>Number of particles created at the start of each cycle.</summary>
    public int Burst { get; set; }

    public int MaxCount { get; set; } = 500;

    /// <summary>Lifetime of a particle in seconds.</summary>
    public float Life { get; set; } = 1;

    /// <summary>Random variation of lifetimes, speeds and sizes: with 0 all are the same, with 1 they range from zero to the full value.</summary>
    public float Variety { get; set; } = 0.3f;

    /// <summary>Initial speed in units per second. The direction is the system's y axis, changed at random by <see cref="Spread"/>.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Maximum angle in degrees between a particle's direction and the y axis. At 180 degrees, particles move in all directions.</summary>
    public float Spread { get; set; } = 20;

    /// <summary>Whether particles only move in the plane of the screen.</summary>
    public bool IsFlat { get; set; }

    /// <summary>Size of the box in which particles are created.</summary>
    public Vector3 Area { get; set; }

    /// <summary>Distance from the center at which particles are created. With a negative speed they move towards the center.</summary>
    public float Radius { get; set; }

    /// <summary>
    /// Whether particles move away from the y axis to all sides, like dust that spreads over the ground. Otherwise they move along the axis.
    /// </summary>
    public bool IsSideways { get; set; }

    /// <summary>Rotation of the particles around the center, in degrees per second.</summary>
    public float Swirl { get; set; }

    public Vector3 Gravity { get; set; }

    /// <summary>Fraction of the speed that particles lose per second.</summary>
    public float Drag { get; set; }

    public float Size { get; set; } = 1;

    /// <summary>Width of a particle divided by its height.</summary>
    public float Aspect { get; set; } = 1;

    /// <summary>Whether particles in the world lie flat instead of facing the camera.</summary>
    public bool IsLevel { get; set; }

    /// <summary>Rotation of all particles in degrees.</summary>
    public float Angle { get; set; }

    /// <summary>Size at the end of the lifetime relative to the initial size. Most of the change happens at the start.</summary>
    public float Growth { get; set; } = 1;

    /// <summary>Maximum random rotation when a particle is created, in degrees.</summary>
    public float Turn { get; set; }

    /// <summary>Rotation speed in degrees per second.</summary>
    public float Spin { get; set; }

    /// <summary>How much particles are stretched in the direction of their movement, per unit of speed. 0 keeps them square.</summary>
    public float Stretch { get; set; }

    public Color Color { get; set; } = Color.White;

    public Color EndColor { get; set; } = Color.Clear;

    /// <summary>Fraction of the lifetime during which a particle fades in.</summary>
    public float FadeIn { get; set; } = 0.1f;

    /// <summary>Fraction of the lifetime after which the color starts to change to <see cref="EndColor"/>.</summary>
    public float Hold { get; set; }

    /// <summary>Duration of one pulse of the particles' opacity, in seconds. If 0, they don't pulse.</summary>
    public float Breath { get; set; }

    /// <summary>Color by which the colors of all particles are multiplied. With it, the same effect can be shown in several colors.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Whether particles stay at their position in the world when the system moves.</summary>
    public bool LeavesBehind { get; set; }

    /// <summary>Whether particles disappear when they hit the land.</summary>
    public bool MeetsLand { get; set; }

    /// <summary>
    /// True from the start of the system until its last cycle ends or <see cref="Stop"/> is called. Also true while the system is paused.
    /// </summary>
    public bool IsPlaying { get; private set; }

    public bool IsPaused { get; private set; }

    /// <summary>True while any particles exist or the system can still create new ones.</summary>
    public bool IsAlive => count > 0 || IsPlaying;

    /// <summary>The existing particles. The caller may change them.</summary>
    public Span<Particle> Particles => particles.AsSpan(0, count);

    /// <summary>Total duration in seconds, from the start until the last particle has disappeared. Infinite if the system loops.</summary>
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

    /// <summary>The effect that contains this system as a layer, or null.</summary>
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

        // Allocate space for the maximum number of particles now, so that no memory is allocated during the effect.
        if (Math.Min(MaxCount, (int)MathF.Ceiling(Rate * Life) + Burst + 1) is var most && most > particles.Length)
            Array.Resize(ref particles, most);
    }

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    /// <summary>Stops creating particles. Existing ones continue until the end of their lifetime.</summary>
    public void Stop() => IsPlaying = false;

    public void Clear() => count = 0;

    /// <summary>Resets the system and pauses it at its first frame.</summary>
    public void Rewind()
    {
        Clear();
        Stop();
        Play();
        Advance(0);
        Pause();
    }

    public void Advance(float seconds)
    {
        seconds *= Pace;
        clock += seconds;
        Host?.Changed();
        for (var i = count - 1; i >= 0; i--)
        {
            // Move raises Landed when a particle reaches the ground. A handler of Landed may remove all particles, including those that this loop
            // hasn't moved yet. So check before and after Move whether the particle still exists.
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

    /// <summary>
    /// Adds the particles to the triangles of a widget. <paramref name="toWidget"/> transforms world coordinates to those of the widget.
    /// </summary>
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

    /// <summary>Values that are the same for all particles when they are drawn.</summary>
    /// <param name="Place">Converts the positions of the particles to the coordinates in which they are drawn.</param>
    /// <param name="Right">Direction from the center of a particle to its right edge, if the particle isn't rotated.</param>
    /// <param name="Up">Direction from the center of a particle to its upper edge, if the particle isn't rotated.</param>
    /// <param name="Uv">The area of the texture that contains the picture of a particle.</param>
    private readonly record struct View(Matrix4x4 Place, Vector3 Right, Vector3 Up, Rect Uv);
}
