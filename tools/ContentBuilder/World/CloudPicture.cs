/*
 * Paints rows of overlapping, blurred ovals, each row over the one before, then fades the finished
 * picture with a vertical gradient. The caller owns the returned bitmap.
 */
using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.World;

/// <summary>Draws a cloud that drifts over the world. It consists of many round shapes, and fades out towards its lower edge.</summary>
public static class CloudPicture
{
    private const int Width = 512;
    private const int Height = 192;
    private const int Rows = 3;

    private static readonly SKColor bright = new(0xFF, 0xFC, 0xF0);
    private static readonly SKColor shade = new(0xD8, 0xE2, 0xE4);

    public static SKBitmap Draw()
    {
        var picture = new SKBitmap(Width, Height);
        using var canvas = new SKCanvas(picture);
        canvas.Clear();
        for (var row = 0; row < Rows; row++)
        {
            var count = 4 + row * 3;
            for (var i = 0; i < count; i++)
            {
                // Runs from -1 to 1 across the row. The count is at least 4, so the divisor is
                // never 0.
                var side = 2f * i / (count - 1) - 1;
                var radius = (40 - row * 5) * (1 - side * side * 0.45f) * (0.8f + Noise.At(i, row, 96) * 0.5f);
                // Lower rows spread wider: the last one's rightmost centre is at 256 + 216 + 10 =
                // 482, which leaves 30 pixels for the oval.
                var (x, y) = (Width / 2 + side * (80 + row * 68) + (row - 1) * 10, 66 + row * 28 + side * side * 20 + Noise.At(i, row, 97) * 12);
                using var fill = Fall(y - radius, y + radius, [bright, bright, shade]);
                fill.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 1.6f);
                canvas.DrawOval(x, y, radius * 1.3f, radius, fill);
            }
        }
        using var melt = Fall(85, 160, [SKColors.White, SKColors.White.WithAlpha(0)]);
        // DstIn multiplies what is already drawn by the gradient's opacity: unchanged above 85,
        // gone below 160. Ovals drawn later wouldn't fade.
        melt.BlendMode = SKBlendMode.DstIn;
        canvas.DrawPaint(melt);
        return picture;
    }

    private static SKPaint Fall(float top, float bottom, SKColor[] colors) =>
        new() { IsAntialias = true, Shader = SKShader.CreateLinearGradient(new(0, top), new(0, bottom), colors, SKShaderTileMode.Clamp) };
}
