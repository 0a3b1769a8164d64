using SkiaSharp;

namespace Hufu.ContentBuilder.Kit;

/// <summary>
/// A picture of the interface that paints itself into a box of any size. The bleed is additional space around the box for its shadow and glow.
/// </summary>
public sealed record Drawing(float Width, float Height, Action<SKCanvas, SKRect> Paint)
{
    /// <summary>Pixels per unit of the 1920 x 1080 screen.</summary>
    public const int Density = 2;

    private const float Stretch = 24;

    public Border Border { get; init; }

    public float Bleed { get; init; }

    /// <summary>Returns a frame that is painted small. The game stretches it between its corners.</summary>
    public static Drawing Patch(float margin, float bleed, Action<SKCanvas, SKRect> paint) =>
        new(margin * 2 + Stretch, margin * 2 + Stretch, paint) { Border = new Border(margin), Bleed = bleed };

    /// <summary>Returns the painted picture, including the bleed.</summary>
    public SKBitmap ToBitmap()
    {
        var width = (int)MathF.Ceiling((Width + Bleed * 2) * Density);
        var height = (int)MathF.Ceiling((Height + Bleed * 2) * Density);
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Scale(Density);
        Paint(canvas, SKRect.Create(Bleed, Bleed, Width, Height));
        return bitmap;
    }
}
