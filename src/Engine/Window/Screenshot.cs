/*
 * Fetches the last frame from the current graphics device and writes it as a PNG file, replacing a
 * file that already has that name.
 */
using SkiaSharp;

namespace Hufu.Engine;

/// <summary>Saves the last frame as a picture, without the black bars around it.</summary>
public static class Screenshot
{
    public static void Save(string path)
    {
        var picture = Take();
        // Opaque makes the encoder ignore the alpha that drawing left behind.
        var info = new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var image = SKImage.FromPixelCopy(info, picture.Pixels);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        png.SaveTo(file);
    }

    public static Texture Take() =>
        GraphicsDevice.Current?.ReadPicture() ?? throw new InvalidOperationException("Nothing is drawn in this run: open a window or an Offscreen first.");
}
