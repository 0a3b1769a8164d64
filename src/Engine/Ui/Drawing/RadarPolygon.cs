using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// A radar chart: a filled polygon with a border. Each corner is on its own axis, at a distance that shows its value. Changes are animated.
/// </summary>
public class RadarPolygon : Widget
{
    private const float Least = 0.1f;
    private const float Near = 0.01f;

    private float[] targets = [];
    private float[] values = [];

    /// <summary>Distance from the center to a corner whose value is 1.</summary>
    public float Radius { get; set; } = 110;

    /// <summary>Width of the border, which is outside of the polygon.</summary>
    public float Border { get; set; } = 4;

    /// <summary>Fill color of the polygon.</summary>
    public Color Fill { get; set; } = Color.Parse("3E9C80B0");

    public Color Edge { get; set; } = Color.Parse("FAE8B4");

    /// <summary>
    /// A texture that is drawn instead of the colors, once for each side of the polygon. The bottom of the texture is at the polygon's center, and
    /// its top is at the border.
    /// </summary>
    public Texture? Texture { get; set; }

    public override Vector2 NaturalSize => new(2 * (Radius + Border));

    /// <summary>The values that are currently drawn. After a call of <see cref="SetValues"/>, they change gradually to the new values.</summary>
    public ReadOnlySpan<float> Shown => values;

    /// <summary>
    /// Sets one value per axis. The first axis points straight up, and the others follow clockwise. Does nothing if there are fewer than three
    /// values.
    /// </summary>
    public void SetValues(ReadOnlySpan<float> next)
    {
        if (next.Length < 3)
            return;
        if (values.Length != next.Length)
        {
            values = new float[next.Length];
            targets = new float[next.Length];
        }

        for (var i = 0; i < next.Length; i++)
            targets[i] = Math.Clamp(next[i], Least, 1);
    }

    protected internal override void OnUpdate()
    {
        var moves = false;
        for (var i = 0; i < values.Length; i++)
            moves |= Math.Abs(values[i] - targets[i]) > Near;
        if (!moves)
            return;
        for (var i = 0; i < values.Length; i++)
            values[i] = float.Lerp(values[i], targets[i], 0.5f);
        Changed();
    }

    protected override void Build(Shape shape, float alpha)
    {
        if (values.Length == 0)
            return;
        shape.Use(Material.Interface, Texture);
        var (fill, edge) = Texture == null ? (Tint(Fill, alpha), Tint(Edge, alpha)) : (Tint(Color.White, alpha), Tint(Color.White, alpha));
        var center = shape.Corner(0, 0, 0.5f, 0, fill);
        for (var i = 0; i < values.Length; i++)
        {
            var next = (i + 1) % values.Length;
            var a = Inner(i);
            var b = Inner(next);
            var c = Outer(i);
            var d = Outer(next);
            var first = shape.Corner(a.X, a.Y, 0.1f, 0.9f, fill);
            shape.Corner(b.X, b.Y, 0.9f, 0.9f, fill);
            shape.Triangle(center, first, first + 1);
            first = shape.Corner(a.X, a.Y, 0.1f, 0.9f, edge);
            shape.Corner(b.X, b.Y, 0.9f, 0.9f, edge);
            shape.Corner(c.X, c.Y, 0, 1, edge);
            shape.Corner(d.X, d.Y, 1, 1, edge);
            shape.Triangle(first, first + 3, first + 1);
            shape.Triangle(first, first + 2, first + 3);
            Soften(shape, c, d, edge);
        }
    }

    /// <summary>Adds a thin edge that fades out, so that slanted sides look smooth.</summary>
    private static void Soften(Shape shape, Vector2 from, Vector2 to, uint color)
    {
        const float Width = 1.2f;
        const uint Opaque = 0xFF000000;
        var way = Vector2.Normalize(to - from);
        var aside = new Vector2(-way.Y, way.X) * Width;
        var first = shape.Corner(from.X, from.Y, 0, 1, color);
        shape.Corner(to.X, to.Y, 1, 1, color);
        shape.Corner(from.X + aside.X, from.Y + aside.Y, 0, 1, color & ~Opaque);
        shape.Corner(to.X + aside.X, to.Y + aside.Y, 1, 1, color & ~Opaque);
        shape.Triangle(first, first + 3, first + 1);
        shape.Triangle(first, first + 2, first + 3);
    }

    private Vector2 Inner(int axis)
    {
        var (sin, cos) = MathF.SinCos(axis * 2 * MathF.PI / values.Length);
        return new Vector2(sin, cos) * values[axis] * Radius;
    }

    /// <summary>Returns a corner of the border's outer edge. The corner is placed so that the border has the same width on all sides.</summary>
    /// <param name="axis">Index of the axis that the corner belongs to.</param>
    private Vector2 Outer(int axis)
    {
        var count = values.Length;
        var corner = Inner(axis);
        var before = Vector2.Normalize(corner - Inner((axis + count - 1) % count));
        var after = Vector2.Normalize(Inner((axis + 1) % count) - corner);
        var (left, right) = (new Vector2(-before.Y, before.X), new Vector2(-after.Y, after.X));
        var middle = left + right;
        var square = middle.LengthSquared();
        return square < 0.05f ? corner + left * Border : corner + middle * (2 * Border / square);
    }

    private Color Tint(Color color) => color * Color.WithAlpha(1);

    private uint Tint(Color color, float alpha) => Tint(color).WithAlpha(color.A * alpha).Packed;
}
