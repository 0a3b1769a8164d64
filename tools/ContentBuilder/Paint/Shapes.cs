using SkiaSharp;

namespace Hufu.ContentBuilder.Paint;

/// <summary>Outlines that several drawings use.</summary>
public static class Shapes
{
    public static SKPath Build(Action<SKPathBuilder> draw)
    {
        using var builder = new SKPathBuilder();
        draw(builder);
        return builder.Detach();
    }

    public static SKPath Circle(float x, float y, float radius) =>
        Build(b => b.AddCircle(x, y, radius, SKPathDirection.Clockwise));

    public static SKPath Round(SKRect box, float radius) =>
        Build(b => b.AddRoundRect(box, radius, radius, SKPathDirection.Clockwise));

    public static SKPath Polygon(params SKPoint[] points) => Build(b => b.AddPoly(points, true));

    /// <summary>
    /// Returns a box whose corners are cut off by a quarter circle that curves inwards, as on old lacquer boxes. All frames have this shape.
    /// </summary>
    public static SKPath Notched(SKRect box, float notch) => Build(b =>
    {
        void Corner(float x, float y) =>
            b.ArcTo(notch, notch, 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise, x, y);

        b.MoveTo(box.Left + notch, box.Top);
        b.LineTo(box.Right - notch, box.Top);
        Corner(box.Right, box.Top + notch);
        b.LineTo(box.Right, box.Bottom - notch);
        Corner(box.Right - notch, box.Bottom);
        b.LineTo(box.Left + notch, box.Bottom);
        Corner(box.Left, box.Bottom - notch);
        b.LineTo(box.Left, box.Top + notch);
        Corner(box.Left + notch, box.Top);
        b.Close();
    });

    public static SKPath Star(float x, float y, float radius, int points = 5, float waist = 0.46f) => Build(b =>
    {
        for (var i = 0; i < points * 2; i++)
        {
            var angle = i * MathF.PI / points - MathF.PI / 2;
            var reach = i % 2 == 0 ? radius : radius * waist;
            var (px, py) = (x + MathF.Cos(angle) * reach, y + MathF.Sin(angle) * reach);
            if (i == 0)
                b.MoveTo(px, py);
            else
                b.LineTo(px, py);
        }
        b.Close();
    });

    /// <summary>Returns the outline of a hanging flag.</summary>
    /// <param name="cut">Depth of the V-shaped notch at the lower end.</param>
    public static SKPath Pennant(SKRect box, float cut) => Polygon(
        new SKPoint(box.Left, box.Top), new SKPoint(box.Right, box.Top), new SKPoint(box.Right, box.Bottom),
        new SKPoint(box.MidX, box.Bottom - cut), new SKPoint(box.Left, box.Bottom));

    /// <summary>Returns the outline of a hanging ribbon. The ribbon is narrow at the top, with a third of its full width.</summary>
    /// <param name="cut">Depth of the V-shaped notch at the lower end.</param>
    /// <param name="narrowing">Height of the upper part, in which the ribbon widens to its full width.</param>
    public static SKPath Tail(SKRect box, float cut, float narrowing) => Polygon(
        new SKPoint(box.MidX - box.Width / 6, box.Top), new SKPoint(box.MidX + box.Width / 6, box.Top),
        new SKPoint(box.Right, box.Top + narrowing), new SKPoint(box.Right, box.Bottom),
        new SKPoint(box.MidX, box.Bottom - cut), new SKPoint(box.Left, box.Bottom), new SKPoint(box.Left, box.Top + narrowing));
}
