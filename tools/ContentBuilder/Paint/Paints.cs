/*
 * Builds antialiased SkiaSharp paints, and boxes to place drawings in. Each paint is a new object
 * that the caller has to dispose, as Icons and Letters do.
 */
using SkiaSharp;

namespace Hufu.ContentBuilder.Paint;

/// <summary>Creates the paints that drawings use most.</summary>
public static class Paints
{
    public static SKPaint Fill(SKColor color) => new() { IsAntialias = true, Color = color };

    /// <summary>
    /// The stroke is centred on the path, so half the width lies on each side. Letters therefore
    /// passes twice the outline it wants to see.
    /// </summary>
    public static SKPaint Line(SKColor color, float width) => new()
    {
        IsAntialias = true, Style = SKPaintStyle.Stroke, Color = color, StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
    };

    /// <summary>Returns a vertical gradient. The first color is at the top.</summary>
    public static SKPaint Down(SKRect box, params SKColor[] colors)
    {
        // Colors are spread evenly: three lie at the top, middle and bottom. Clamp continues the
        // end colors outside the box.
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(0, box.Top), new SKPoint(0, box.Bottom), colors, SKShaderTileMode.Clamp);
        // The paint holds its own reference to the shader, so the shader can be disposed here.
        return new SKPaint { IsAntialias = true, Shader = shader };
    }

    public static SKPaint Across(SKRect box, params SKColor[] colors)
    {
        using var shader = SKShader.CreateLinearGradient(
            new SKPoint(box.Left, 0), new SKPoint(box.Right, 0), colors, SKShaderTileMode.Clamp);
        return new SKPaint { IsAntialias = true, Shader = shader };
    }

    /// <summary>
    /// The radius is used as the sigma of the Gaussian blur, so the soft edge reaches farther than
    /// this number.
    /// </summary>
    public static SKPaint Blur(SKColor color, float radius)
    {
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, radius);
        return new SKPaint { IsAntialias = true, Color = color, MaskFilter = filter };
    }

    /// <summary>
    /// A negative value enlarges the box. More than half the width puts the left edge beyond the
    /// right: 0 to 10 inset by 6 gives 6 to 4.
    /// </summary>
    public static SKRect Inset(this SKRect box, float by) =>
        new(box.Left + by, box.Top + by, box.Right - by, box.Bottom - by);

    /// <summary>Returns a box around a centre.</summary>
    public static SKRect Box(float x, float y, float width, float height) =>
        SKRect.Create(x - width / 2, y - height / 2, width, height);
}
