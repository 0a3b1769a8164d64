using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// A ribbon that follows its node. Behind arrows it faces the camera. Behind a blade it covers the area between the blade's hilt and its tip.
/// </summary>
public sealed class Trail() : Renderer(Material.Glow)
{
    private static readonly int[] strip = [0, 1, 2, 2, 1, 3];

    private readonly List<(Vector3 Point, Vector3 Tip, double Time)> points = [];
    private float fade = 1;
    private float fadeSpeed;

    /// <summary>
    /// The node at the tip of a blade. The ribbon covers the area between this node and the trail's own node, which is at the hilt. Null if the trail
    /// doesn't belong to a blade.
    /// </summary>
    public Node? Tip { get; set; }

    /// <summary>Seconds until a part of the trail disappears.</summary>
    public float Seconds { get; set; } = 0.4f;

    public float Width { get; set; } = 0.3f;

    public Color Color { get; set; } = Color.White;

    /// <summary>Distance after which a new segment is added.</summary>
    public float Step { get; set; } = 0.1f;

    /// <summary>Whether new segments are added.</summary>
    public bool IsActive { get; set; } = true;

    public void Clear() => points.Clear();

    /// <summary>Clears the trail and starts it again, even after it has faded out.</summary>
    public void Restart()
    {
        Clear();
        IsActive = true;
        fade = 1;
        fadeSpeed = 0;
    }

    /// <summary>Fades the trail out over some seconds. Afterwards no segments are added until <see cref="Restart"/> is called.</summary>
    public void FadeOut(float seconds) => fadeSpeed = seconds > 0 ? 1 / seconds : float.MaxValue;

    protected internal override void OnDisable()
    {
        base.OnDisable();
        Clear();
    }

    protected internal override void OnLateUpdate()
    {
        var old = 0;
        while (old < points.Count && points[old].Time < Time.Now - Seconds)
            old++;
        points.RemoveRange(0, old);
        fade = MathF.Max(0, fade - fadeSpeed * Time.Delta);
        IsActive &= fade > 0;
        if (!IsActive)
            return;
        var point = Node.Position;
        var tip = Tip?.Position ?? point;
        if (points.Count == 0 || Vector3.DistanceSquared(points[^1].Point, point) + Vector3.DistanceSquared(points[^1].Tip, tip) > Step * Step)
            points.Add((point, tip, Time.Now));
    }

    protected internal override void Draw(Camera camera)
    {
        if (points.Count < 2 || fade <= 0)
            return;
        var look = new DrawItem
        {
            Material = Material,
            Queue = Material.Queue,
            Rank = camera.RankOf(Node.Position, Material.Queue),
            Alpha = fade,
            Transform = Matrix4x4.Identity,
        };
        camera.List.Begin(look);
        Span<UiVertex> corners = stackalloc UiVertex[4];
        Edges(camera, 0, out corners[0], out corners[1]);
        for (var i = 1; i < points.Count; i++)
        {
            Edges(camera, i, out corners[2], out corners[3]);
            camera.List.Append(corners, strip);
            (corners[0], corners[1]) = (corners[2], corners[3]);
        }
    }

    private void Edges(Camera camera, int index, out UiVertex low, out UiVertex high)
    {
        var (point, tip, born) = points[index];
        camera.Include(new Sphere(point, Width));
        var youth = Math.Clamp(1 - (float)((Time.Now - born) / Seconds), 0, 1);
        var color = Color.WithAlpha(Color.A * youth).Packed;
        if (Tip == null)
        {
            var way = points[Math.Min(index + 1, points.Count - 1)].Point - points[Math.Max(index - 1, 0)].Point;
            var side = Vector3.Cross(way, camera.Forward);
            side = side.LengthSquared() < 1e-9f ? Vector3.Zero : Vector3.Normalize(side) * (Width / 2 * youth);
            tip = point + side;
            point -= side;
        }

        low = new UiVertex(point, new Vector2(1 - youth, 0), color);
        high = new UiVertex(tip, new Vector2(1 - youth, 1), color);
    }
}
