using SkiaSharp;

namespace Hufu.ContentBuilder.Kit;

/// <summary>
/// A picture for the interface. <c>Paint</c> draws it into a box of any size. <c>Bleed</c> is the additional space around the box for shadow and
/// glow.
/// </summary>
public sealed record Drawing(float Width, float Height, Action<SKCanvas, SKRect> Paint)
{
    /// <summary>Number of pixels per screen unit. The screen is 1920 x 1080 units large.</summary>
    public const int Density = 2;

    private const float Stretch = 24;

    public Border Border { get; init; }

    public float Bleed { get; init; }

    /// <summary>Returns a frame that the game can stretch to any size. Only the corners keep their size.</summary>
    /// <param name="margin">Size of the corners.</param>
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
