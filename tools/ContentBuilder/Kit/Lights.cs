using Hufu.ContentBuilder.Paint;
using SkiaSharp;

namespace Hufu.ContentBuilder.Kit;

/// <summary>
/// White pictures for effects, such as glows, flames and smoke. The effects give them their color and movement. Each picture is defined by a function
/// that returns the opacity of a point, whose x and y are from -1 to 1.
/// </summary>
public static class Lights
{
    /// <summary>Draws a bright core with a wide, soft glow.</summary>
    public static Drawing Halo(float size) => Shaded(size, (x, y) =>
    {
        var far = float.Hypot(x, y);
        return (0.55f * MathF.Exp(-far * far * 22) + 0.6f * MathF.Exp(-far * far * 4)) * (1 - Noise.Step(0.6f, 1, far));
    });

    /// <summary>Draws soft beams of different lengths.</summary>
    public static Drawing Beams(float size) => Shaded(size, (x, y) =>
    {
        const int beams = 16;
        var around = (MathF.Atan2(y, x) / MathF.Tau + 1) * beams;
        var beam = (int)around % beams;
        var width = 0.2f + 0.25f * Noise.At(beam, 1, 5);
        var reach = 0.7f + 0.3f * Noise.At(beam, 2, 5);
        return (1 - Noise.Step(width * 0.35f, width, MathF.Abs(around % 1 - 0.5f))) * (1 - Noise.Step(0.1f, reach, float.Hypot(x, y)));
    });

    /// <summary>Draws a thin ring that glows inwards and outwards.</summary>
    public static Drawing Hoop(float size) => Shaded(size, (x, y) =>
    {
        var off = float.Hypot(x, y) - 0.86f;
        return MathF.Exp(-off * off * 2600) + 0.45f * MathF.Exp(-off * off * (off < 0 ? 45 : 260));
    });

    /// <summary>Draws a flame that is round at the bottom and ends in a curved tip.</summary>
    public static Drawing Tongue(float size) => Shaded(size, (x, y) =>
    {
        var height = (y + 1) / 2;
        var width = 1.35f * MathF.Sqrt(height) * MathF.Pow(1 - height, 1.3f) + 0.001f;
        return (1 - Noise.Step(0.55f, 1.15f, MathF.Abs(x - 0.2f * height * MathF.Sin(height * 7)) / width)) * Noise.Step(0, 0.2f, height);
    });

    /// <summary>Draws a ragged ball of smoke.</summary>
    public static Drawing Billow(float size) => Shaded(size, (x, y) =>
    {
        var rag = Noise.Cloud(x * 2.2f + 5, y * 2.2f + 5, 3, 11);
        var far = float.Hypot(x, y);
        return (1 - Noise.Step(0.35f, 0.85f, far + (rag - 0.5f) * 0.7f)) * (0.65f + 0.5f * rag) * (1 - Noise.Step(0.85f, 1, far));
    });

    /// <summary>Draws lightning from the upper to the lower edge.</summary>
    public static Drawing Bolt(float size) => Shaded(size, (x, y) =>
    {
        var along = (y + 1) * 5;
        var bend = Noise.Lerp(Noise.At((int)along, 0, 7), Noise.At((int)along + 1, 0, 7), along % 1) - 0.5f;
        var off = x - bend * 0.9f * MathF.Min(1, along);
        return (MathF.Exp(-off * off * 420) + 0.4f * MathF.Exp(-off * off * 24)) * (1 - Noise.Step(0.6f, 1, y)) * Noise.Step(-1, -0.96f, y);
    });

    private static Drawing Shaded(float size, Func<float, float, float> cover) => new(size, size, (canvas, box) =>
    {
        var side = (int)size * Drawing.Density;
        var pixels = new SKColor[side * side];
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = SKColors.White.Fade(Math.Clamp(cover((i % side + 0.5f) / side * 2 - 1, 1 - (i / side + 0.5f) / side * 2), 0, 1));
        using var bitmap = new SKBitmap(side, side) { Pixels = pixels };
        using var image = SKImage.FromBitmap(bitmap);
        canvas.DrawImage(image, box, SKSamplingOptions.Default);
    });
}
