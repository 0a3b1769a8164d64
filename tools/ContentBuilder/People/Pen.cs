using System.Globalization;
using System.Text.RegularExpressions;
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.People;

/// <summary>Draws shapes with a dark outline, and with light from the upper left. The shapes are SVG paths, such as "M0,0 L10,0 Z".</summary>
public sealed partial class Pen(SKCanvas canvas)
{
    public static readonly SKColor Ink = new(0x1E, 0x17, 0x19);

    public SKCanvas Canvas => canvas;

    /// <summary>Changes the position of each point of the shapes that are drawn from now on. Null to draw them unchanged.</summary>
    public Func<SKPoint, SKPoint>? Bend { get; set; }

    /// <summary>Draws a filled shape with an outline. The color gets darker towards the lower right.</summary>
    public void Part(string shape, SKColor color, float contour = 2.6f, float shade = 0.24f)
    {
        using var path = Path(shape);
        Part(path, color, contour, shade);
    }

    public void Part(SKPath path, SKColor color, float contour = 2.6f, float shade = 0.24f)
    {
        using var ink = Stroke(Ink, contour * 2);
        if (contour > 0)
            canvas.DrawPath(path, ink);
        var box = path.Bounds;
        using var light = SKShader.CreateLinearGradient(
            new SKPoint(box.Left, box.Top), new SKPoint(box.Right, box.Bottom),
            [color.Lighter(shade * 0.55f), color, color.Darker(shade)], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var fill = new SKPaint { IsAntialias = true, Shader = light };
        canvas.DrawPath(path, fill);
    }

    /// <summary>Draws a shape in a single color without an outline.</summary>
    /// <param name="inside">Another shape. Only the part inside it is drawn. Null to draw everything.</param>
    public void Tone(string shape, SKColor color, string? inside = null)
    {
        using var path = Path(shape);
        using var fill = new SKPaint { IsAntialias = true, Color = color };
        canvas.Save();
        if (inside != null)
        {
            using var clip = Path(inside);
            canvas.ClipPath(clip, antialias: true);
        }
        canvas.DrawPath(path, fill);
        canvas.Restore();
    }

    public void Line(string shape, SKColor color, float width)
    {
        using var path = Path(shape);
        using var stroke = Stroke(color, width);
        canvas.DrawPath(path, stroke);
    }

    public void Dot(float x, float y, float radius, SKColor color)
    {
        using var fill = new SKPaint { IsAntialias = true, Color = color };
        canvas.DrawCircle(x, y, radius, fill);
    }

    public SKPath Path(string shape) => SKPath.ParseSvgPathData(Bent(shape));

    private string Bent(string shape)
    {
        if (Bend == null)
            return shape;
        return Pair().Replace(shape, match =>
        {
            var point = Bend(new SKPoint(Number(match.Groups[1]), Number(match.Groups[2])));
            return string.Create(CultureInfo.InvariantCulture, $"{point.X:0.##},{point.Y:0.##}");
        });
    }

    private static float Number(Group group) => float.Parse(group.ValueSpan, CultureInfo.InvariantCulture);

    private static SKPaint Stroke(SKColor color, float width) => new()
    {
        IsAntialias = true, Style = SKPaintStyle.Stroke, Color = color, StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
    };

    [GeneratedRegex(@"(-?[\d.]+),(-?[\d.]+)")]
    private static partial Regex Pair();
}
