using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Adds a picture to a <see cref="Shape"/>, either as a rectangle or as a slice of a pie. A rectangle can have a border that keeps its width while
/// the rest is stretched.
/// </summary>
internal static class Patch
{
    /// <summary>Adds a rectangle with a picture. The picture is stretched to fill the rectangle, except for its border.</summary>
    /// <param name="rim">Widths of the border in the rectangle, in the same units as <paramref name="place"/>.</param>
    /// <param name="cut">Widths of the border in the texture, as fractions of the texture's width and height.</param>
    public static void Add(Shape shape, Rect place, Rect uv, SpriteBorder rim, SpriteBorder cut, uint color)
    {
        if (rim.IsEmpty)
        {
            shape.Quad(place, uv, color);
            return;
        }

        var tight = Math.Min(1, Math.Min(place.Width / (rim.Left + rim.Right), place.Height / (rim.Top + rim.Bottom)));
        rim *= tight;
        Span<float> x = [place.X, place.X + rim.Left, place.Right - rim.Right, place.Right];
        Span<float> y = [place.Y, place.Y + rim.Bottom, place.Top - rim.Top, place.Top];
        Span<float> u = [uv.X, uv.X + cut.Left, uv.Right - cut.Right, uv.Right];
        Span<float> v = [uv.Y, uv.Y + cut.Bottom, uv.Top - cut.Top, uv.Top];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                shape.Quad(
                    new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]),
                    new Rect(u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]),
                    color);
            }
        }
    }

    /// <summary>Adds a part of a picture, cut like a slice of a pie. The slice starts at the top.</summary>
    /// <param name="amount">Size of the slice, from 0 (nothing) to 1 (the whole picture).</param>
    /// <param name="reversed">Whether the slice runs counterclockwise instead of clockwise.</param>
    public static void AddRing(Shape shape, Rect place, Rect uv, float amount, bool reversed, uint color)
    {
        if (amount <= 0)
            return;
        var center = shape.Corner(place.Center.X, place.Center.Y, uv.X + uv.Width / 2, uv.Y + uv.Height / 2, color);
        var end = Math.Min(amount, 1) * 8;
        var before = Edge(0);
        for (var eighth = 1; eighth - 1 < end; eighth++)
        {
            var next = Edge(Math.Min(eighth, end));
            shape.Triangle(center, before, next);
            before = next;
        }

        int Edge(float eighths)
        {
            var angle = eighths * MathF.PI / 4;
            var (sin, cos) = MathF.SinCos(angle);
            var reach = 1 / Math.Max(Math.Abs(sin), Math.Abs(cos));
            var point = new Vector2(reversed ? -sin : sin, cos) * reach / 2;
            return shape.Corner(
                place.Center.X + point.X * place.Width,
                place.Center.Y + point.Y * place.Height,
                uv.X + uv.Width * (0.5f + point.X),
                uv.Y + uv.Height * (0.5f + point.Y),
                color);
        }
    }
}
