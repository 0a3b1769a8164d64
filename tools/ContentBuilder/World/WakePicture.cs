using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>Draws the waves around a moving boat, seen from above. The bow is at the top. The waves get wider and fainter behind the boat.</summary>
public static class WakePicture
{
    /// <summary>
    /// Number of pictures in the animation. In one cycle, each wave moves to the starting position of the next wave, so the animation repeats without
    /// a jump.
    /// </summary>
    public const int Frames = 5;

    private const int Width = 128;
    private const int Height = 192;
    private const int Ripples = 4;

    private static readonly SKColor foam = new(0xF0, 0xFA, 0xF5);

    public static SKBitmap Draw(int frame)
    {
        var picture = new SKBitmap(Width, Height);
        using var canvas = new SKCanvas(picture);
        canvas.Clear();
        using var calm = new SKPaint { IsAntialias = true, Color = foam.WithAlpha(110), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 9) };
        canvas.DrawOval(Width / 2, 84, 24, 54, calm);
        using var line = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 5, StrokeCap = SKStrokeCap.Round };
        line.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.5f);
        for (var ripple = 0; ripple < Ripples; ripple++)
        {
            var age = (ripple + (float)frame / Frames) / Ripples;
            var tip = 14 + age * 112;
            var spread = 20 + age * 38;
            line.Color = foam.WithAlpha((byte)(235 * MathF.Sin(age * MathF.PI)));
            canvas.DrawArc(new SKRect(Width / 2 - spread, tip, Width / 2 + spread, tip + 110), 185, 170, useCenter: false, line);
        }

        return picture;
    }
}
