using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Draws all objects on its layers. The camera looks along its node's z axis, with x to the right and y up. Cameras without a target draw into the
/// window, sorted by <see cref="Order"/>.
/// </summary>
public sealed class Camera : Component
{
    private const int FirstClearQueue = 2500;

    /// <summary>
    /// Objects that look very small are drawn with simplified shapes. This is the case if the picture shows more than this many world units from its
    /// bottom to its top, measured at the object's distance from the camera.
    /// </summary>
    private const float ManyUnits = 600;

    private static readonly List<Camera> running = [];

    private float nearest;

    /// <summary>
    /// Raised for each camera before it draws. Handlers can add items to the camera's <see cref="List"/>. The camera then draws these items too.
    /// </summary>
    public static event Action<Camera>? Collecting;

    /// <summary>The camera that draws the interface, after all others. Its coordinates are interface units.</summary>
    public static Camera Interface { get; } = MakeInterface();

    /// <summary>The camera that is marked as the main one, or null if it is disabled.</summary>
    public static Camera? Main => running.Find(static camera => camera.IsMain);

    public bool IsMain { get; set; }

    /// <summary>Position in the drawing order. Cameras with lower numbers draw first.</summary>
    public int Order
    {
        get;
        set
        {
            field = value;
            if (running.Remove(this))
                Queue();
        }
    }

    /// <summary>Bit mask of the layers that are drawn.</summary>
    public int Layers { get; set; } = Engine.Layers.All & ~Engine.Layers.Mask(Engine.Layers.Interface);

    /// <summary>Vertical field of view in degrees.</summary>
    public float FieldOfView { get; set; } = 60;

    /// <summary>If this is above 0, the camera has no perspective, and the picture is this many units high.</summary>
    public float FlatHeight { get; set; }

    public float Near { get; set; } = 0.3f;

    public float Far { get; set; } = 1000;

    /// <summary>Color that fills the background before drawing, or null to keep what is already there.</summary>
    public Color? Background { get; set; }

    /// <summary>
    /// The part of the picture that the camera fills, as fractions of the picture's width and height. The origin is the lower left corner.
    /// </summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    public RenderTarget? Target { get; set; }

    /// <summary>The items to draw in this frame.</summary>
    public DrawList List { get; } = new();

    /// <summary>
    /// The static objects to draw in this frame, such as the land and the buildings. They have their own list, so that the picture of them can be
    /// reused while the camera doesn't move.
    /// </summary>
    internal DrawList Still { get; } = new();

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Node.Rotation);

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Node.Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Node.Rotation);

    /// <summary>Transforms world coordinates to clip coordinates: x, y and depth each range from -1 to 1.</summary>
    public Matrix4x4 ViewProjection => View * ProjectionFrom(Near);

    public static IReadOnlyList<Camera> Running => running;

    /// <summary>The volume that the camera sees in this frame.</summary>
    internal Frustum Frustum { get; private set; }

    internal Matrix4x4 View
    {
        get
        {
            var turned = Matrix4x4.CreateFromQuaternion(Node.Rotation);
            turned.Translation = Node.Position;
            Matrix4x4.Invert(turned, out var view);
            return view;
        }
    }

    private float Aspect
    {
        get
        {
            var (width, height) = Target == null ? (Screen.Width, Screen.Height) : (Target.Width, Target.Height);
            return width * Viewport.Width / (height * Viewport.Height);
        }
    }

    /// <summary>
    /// The projection for drawing the frame. The near plane is moved as far away as the nearest object allows. Otherwise the depth buffer would be
    /// too coarse for distant objects.
    /// </summary>
    internal Matrix4x4 Projection
    {
        get
        {
            var start = MathF.Pow(2, MathF.Floor(MathF.Log2(MathF.Max(nearest, 0.001f))) - 1);
            return ProjectionFrom(FlatHeight > 0 ? Near : Math.Clamp(start, Near, MathF.Max(Near, Far / 2)));
        }
    }

    /// <summary>Draws once into the target, even if the camera is disabled. Does nothing without a graphics device.</summary>
    public void Render() => GraphicsDevice.Current?.Draw(this);

    public bool Sees(int layer) => (Layers & 1 << layer) != 0;

    /// <summary>
    /// Converts a point in the world to its position in the camera's picture, from 0 to 1, measured from the lower left corner. Z is the distance
    /// along the view direction, negative behind the camera.
    /// </summary>
    public Vector3 ToViewport(Vector3 point)
    {
        var seen = Vector4.Transform(point, ViewProjection);
        var distance = Vector3.Dot(point - Node.Position, Forward);
        var shrink = MathF.Max(1e-6f, MathF.Abs(seen.W));
        return new Vector3(seen.X / shrink / 2 + 0.5f, seen.Y / shrink / 2 + 0.5f, distance);
    }

    /// <summary>
    /// Converts a point in the world to its position on the screen in interface units. Z is the distance, negative behind the camera.
    /// </summary>
    public Vector3 ToInterface(Vector3 point)
    {
        var at = ToViewport(point);
        return new Vector3(
            (Viewport.X + at.X * Viewport.Width - 0.5f) * Screen.Width,
            (Viewport.Y + at.Y * Viewport.Height - 0.5f) * Screen.Height,
            at.Z);
    }

    /// <summary>Returns the ray into the world at a position in interface units.</summary>
    public Ray RayAt(Vector2 point)
    {
        var x = ((point.X / Screen.Width + 0.5f - Viewport.X) / Viewport.Width - 0.5f) * 2;
        var y = ((point.Y / Screen.Height + 0.5f - Viewport.Y) / Viewport.Height - 0.5f) * 2;
        var projection = ProjectionFrom(Near);
        var aside = new Vector3(x / projection.M11, y / projection.M22, 0);
        var rotation = Node.Rotation;
        return FlatHeight > 0
            ? new Ray(Node.Position + Vector3.Transform(aside with { Z = Near }, rotation), Forward)
            : new Ray(Node.Position, Vector3.Transform(Vector3.Normalize(aside with { Z = 1 }), rotation));
    }

    /// <summary>
    /// Follows a line of sight from the camera through a corner of the picture. Returns the first and the last point whose height is between
    /// <paramref name="low"/> and <paramref name="high"/>.
    /// </summary>
    /// <param name="corner">The corner of the picture. Each coordinate is -1 or 1.</param>
    /// <param name="distance">Maximum length of the line of sight.</param>
    internal (Vector3 From, Vector3 To) ReachAt(Vector2 corner, float low, float high, float distance)
    {
        Matrix4x4.Invert(ViewProjection, out var back);
        var from = Unproject(corner, -1, back);
        var to = Unproject(corner, 1, back);
        var way = to - from;
        var length = way.Length();
        var (start, end) = (0f, MathF.Min(1, distance / length));
        if (MathF.Abs(way.Y) > 0.0001f * length)
        {
            var a = (low - from.Y) / way.Y;
            var b = (high - from.Y) / way.Y;
            start = Math.Clamp(MathF.Min(a, b), 0, end);
            end = Math.Clamp(MathF.Max(a, b), start, end);
        }

        return (from + way * start, from + way * end);
    }

    protected internal override void OnEnable() => Queue();

    protected internal override void OnDisable() => running.Remove(this);

    /// <summary>Collects the items to draw in this frame.</summary>
    internal void Collect()
    {
        List.Clear();
        Still.Clear();
        nearest = Far;
        Frustum = new Frustum(ViewProjection);
        var renderers = Renderer.Running;
        for (var i = 0; i < renderers.Count; i++)
        {
            if (Sees(renderers[i].Node.Layer))
                renderers[i].Draw(this);
        }

        Collecting?.Invoke(this);
        List.Sort();
        Still.Sort();
    }

    /// <summary>Whether objects at this position look so small that simplified shapes can be drawn instead.</summary>
    internal bool IsFar(Vector3 place)
    {
        if (FlatHeight > 0)
            return FlatHeight > ManyUnits;
        var distance = Vector3.Dot(place - Node.Position, Forward);
        return distance * 2 * MathF.Tan(FieldOfView * MathF.PI / 360) > ManyUnits;
    }

    /// <summary>
    /// Tells the camera how near an object is. Call this for each object that is drawn. Otherwise, objects near the camera can be cut off.
    /// </summary>
    /// <param name="ball">A sphere that contains the object.</param>
    internal void Include(Sphere ball) =>
        nearest = MathF.Min(nearest, Vector3.Dot(ball.Center - Node.Position, Forward) - ball.Radius);

    /// <summary>
    /// Returns an item's place in the drawing order. Solid objects are drawn from near to far, because hidden pixels are then skipped. Transparent
    /// objects are drawn from far to near.
    /// </summary>
    internal int RankOf(Vector3 point, int queue)
    {
        const int last = (1 << 24) - 1;
        if (this == Interface)
            return 0;
        var distance = (Vector3.Dot(point - Node.Position, Forward) - Near) / (Far - Near);
        var rank = (int)(Math.Clamp(distance, 0, 1) * last);
        return queue < FirstClearQueue ? rank : last - rank;
    }

    private void Queue()
    {
        var place = running.FindIndex(other => other.Order > Order);
        running.Insert(place < 0 ? running.Count : place, this);
    }

    private Matrix4x4 ProjectionFrom(float near)
    {
        var depth = Far - near;
        if (FlatHeight > 0)
        {
            return new Matrix4x4(
                2 / (FlatHeight * Aspect), 0, 0, 0,
                0, 2 / FlatHeight, 0, 0,
                0, 0, 2 / depth, 0,
                0, 0, -(Far + near) / depth, 1);
        }

        var scale = 1 / MathF.Tan(FieldOfView * MathF.PI / 360);
        return new Matrix4x4(
            scale / Aspect, 0, 0, 0,
            0, scale, 0, 0,
            0, 0, (Far + near) / depth, 1,
            0, 0, -2 * Far * near / depth, 0);
    }

    private static Vector3 Unproject(Vector2 corner, float depth, in Matrix4x4 back)
    {
        var point = Vector4.Transform(new Vector4(corner, depth, 1), back);
        return new Vector3(point.X, point.Y, point.Z) / point.W;
    }

    private static Camera MakeInterface()
    {
        var node = new Node("InterfaceCamera") { Layer = Engine.Layers.Interface };
        node.SurviveSceneLoads();
        var camera = new Camera
        {
            Order = 1000,
            Layers = Engine.Layers.Mask(Engine.Layers.Interface),
            FlatHeight = Screen.Height,
            Near = -10000,
            Far = 10000,
        };
        node.Add(camera);
        return camera;
    }
}
