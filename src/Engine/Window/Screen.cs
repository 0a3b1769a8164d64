using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Sizes of the window and the picture, and the conversion between window pixels and interface units. The picture is always 1920 x 1080 units large.
/// Black bars fill the rest of a window that isn't 16:9.
/// </summary>
public static class Screen
{
    public const float Width = 1920;
    public const float Height = 1080;

    /// <summary>Size of the whole window in pixels.</summary>
    public static Vector2 WindowSize { get; private set; } = new(Width, Height);

    /// <summary>
    /// Position and size of the picture in the window, in pixels. The position is the distance from the window's lower left corner to the picture's
    /// lower left corner.
    /// </summary>
    public static Rect Picture { get; private set; } = new(0, 0, Width, Height);

    /// <summary>Number of pixels per interface unit.</summary>
    public static float PixelsPerUnit => Picture.Width / Width;

    /// <summary>Whether a position in interface units is inside the picture and not on the bars around it.</summary>
    public static bool Shows(Vector2 point) => Math.Abs(point.X) <= Width / 2 && Math.Abs(point.Y) <= Height / 2;

    /// <summary>Converts window pixels, measured from the upper left corner, to interface units.</summary>
    public static Vector2 ToInterface(Vector2 pixel) => new(
        (pixel.X - Picture.Center.X) / PixelsPerUnit,
        (WindowSize.Y - pixel.Y - Picture.Center.Y) / PixelsPerUnit);

    /// <summary>Converts interface units to window pixels, measured from the upper left corner.</summary>
    public static Vector2 ToPixel(Vector2 point) => new(
        Picture.Center.X + point.X * PixelsPerUnit,
        WindowSize.Y - Picture.Center.Y - point.Y * PixelsPerUnit);

    /// <summary>Updates the sizes when the window has changed. A minimized window has no area and keeps the previous sizes.</summary>
    internal static void Resize(int width, int height)
    {
        if (width <= 0 || height <= 0)
            return;
        WindowSize = new Vector2(width, height);
        var scale = Math.Min(width / Width, height / Height);
        var size = new Vector2(Math.Max(1, MathF.Round(Width * scale)), Math.Max(1, MathF.Round(Height * scale)));
        var corner = (WindowSize - size) / 2;
        Picture = new Rect(MathF.Floor(corner.X), MathF.Floor(corner.Y), size.X, size.Y);
    }
}
