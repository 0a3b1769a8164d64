using System.Numerics;

namespace Hufu.Engine;

/// <summary>A line over the interface: as wide as it is told, with a picture on every piece and others at its ends.</summary>
public sealed class ScreenLine() : Renderer(Material.Interface)
{
    private static readonly int[] piece = [0, 2, 1, 1, 2, 3];

    /// <summary>White with clear upper and lower rows: the edges of a plain line come out smooth.</summary>
    private static readonly Texture plain = new(1, 32, [.. Enumerable.Range(0, 32).SelectMany(row => (byte[])[255, 255, 255, row is 0 or 31 ? (byte)0 : (byte)255])]);

    private readonly List<Vector2> points = [];

    public float Width { get; set; } = 10;

    public Color Color { get; set; } = Color.White;

    /// <summary>Its place among the panels.</summary>
    public int Queue { get; set; } = Panels.AboveAll;

    /// <summary>Pictures at the first and the last point, as wide as the line and turned along it.</summary>
    public Texture? StartCap { get; set; }

    public Texture? EndCap { get; set; }

    /// <summary>Its points in interface units.</summary>
    public IReadOnlyList<Vector2> Points => points;

    public void Clear() => points.Clear();

    public void SetPoints(ReadOnlySpan<Vector2> line)
    {
        points.Clear();
        foreach (var point in line)
            Add(point);
    }

    /// <summary>Lays a smooth curve through the points, with so many pieces between two of them.</summary>
    public void SetCurve(ReadOnlySpan<Vector2> through, int pieces = 30)
    {
        points.Clear();
        for (var i = 0; i + 1 < through.Length; i++)
        {
            var (b, c) = (through[i], through[i + 1]);
            var (a, d) = (i > 0 ? through[i - 1] : 2 * b - c, i + 2 < through.Length ? through[i + 2] : 2 * c - b);
            for (var k = 0; k < pieces; k++)
            {
                var point = CurvePath.Between(new(a, 0), new(b, 0), new(c, 0), new(d, 0), (float)k / pieces);
                Add(new Vector2(point.X, point.Y));
            }
        }

        if (through.Length > 0)
            Add(through[^1]);
    }

    protected internal override void Draw(Camera camera)
    {
        if (points.Count < 2)
            return;
        var look = new DrawItem
        {
            Material = Material,
            Texture = Material == Material.Interface ? plain : null,
            Queue = Queue,
            Alpha = 1,
            Transform = Matrix4x4.Identity,
        };
        camera.List.Begin(look);
        Span<UiVertex> corners = stackalloc UiVertex[4];
        Edges(0, 0, out corners[0], out corners[1]);
        for (var i = 1; i < points.Count; i++)
        {
            Edges(i, 1, out corners[2], out corners[3]);
            camera.List.Append(corners, piece);
            Edges(i, 0, out corners[0], out corners[1]);
        }

        Cap(camera.List, look, StartCap, points[0], points[0] - points[1]);
        Cap(camera.List, look, EndCap, points[^1], points[^1] - points[^2]);
    }

    /// <summary>Points that lie on their neighbour have no direction.</summary>
    private void Add(Vector2 point)
    {
        if (points.Count == 0 || Vector2.DistanceSquared(points[^1], point) > 0.01f)
            points.Add(point);
    }

    /// <summary>The corners on both sides of a point, where the edges of its two pieces meet.</summary>
    private void Edges(int index, float along, out UiVertex left, out UiVertex right)
    {
        var before = Vector2.Normalize(points[Math.Max(index, 1)] - points[Math.Max(index, 1) - 1]);
        var next = Math.Min(index + 1, points.Count - 1);
        var after = Vector2.Normalize(points[next] - points[next - 1]);
        var middle = before + after;
        middle = middle.LengthSquared() < 0.01f ? after : Vector2.Normalize(middle);
        var reach = Width / 2 / MathF.Max(0.4f, Vector2.Dot(middle, after));
        var side = new Vector2(-middle.Y, middle.X) * reach;
        left = new UiVertex(new Vector3(points[index] + side, 0), new Vector2(along, 1), Color.Packed);
        right = new UiVertex(new Vector3(points[index] - side, 0), new Vector2(along, 0), Color.Packed);
    }

    private void Cap(DrawList list, DrawItem look, Texture? picture, Vector2 point, Vector2 way)
    {
        if (picture == null)
            return;
        look.Texture = picture;
        var along = Vector2.Normalize(way) * Width * picture.Width / picture.Height;
        var side = Vector2.Normalize(new Vector2(-way.Y, way.X)) * Width / 2;
        list.Add(
            look,
            [
                new(new(point + side, 0), new(0, 1), Color.Packed),
                new(new(point - side, 0), new(0, 0), Color.Packed),
                new(new(point + along + side, 0), new(1, 1), Color.Packed),
                new(new(point + along - side, 0), new(1, 0), Color.Packed),
            ],
            piece);
    }
}
