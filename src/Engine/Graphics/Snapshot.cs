namespace Hufu.Engine;

/// <summary>Copies the picture on the screen, for pages with a frozen background and for transitions between scenes.</summary>
public static class Snapshot
{
    /// <summary>
    /// Draws a new frame and copies it. Use this instead of <see cref="Take"/> if objects have just been removed, because the last drawn frame still
    /// shows them.
    /// </summary>
    public static RenderTarget TakeAnew(float scale = 1, float blur = 0)
    {
        GraphicsDevice.Current?.DrawFrame();
        return Take(scale, blur);
    }

    /// <summary>Copies the last drawn frame. Without a graphics device the copy stays empty.</summary>
    /// <param name="scale">Size of the copy relative to the screen. A blurred copy can be small.</param>
    /// <param name="blur">Radius of the blur in interface units.</param>
    public static RenderTarget Take(float scale = 1, float blur = 0)
    {
        var size = Screen.Picture.Size * scale;
        var copy = new RenderTarget(Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y));
        GraphicsDevice.Current?.CopyPicture(copy, blur * Screen.PixelsPerUnit * scale);
        return copy;
    }
}
