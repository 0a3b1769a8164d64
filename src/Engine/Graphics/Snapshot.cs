namespace Hufu.Engine;

/// <summary>Copies of what the player sees, for pages that lie over a frozen picture and for changes from one scene to another.</summary>
public static class Snapshot
{
    /// <summary>Like <see cref="Take"/>, of the screen as it is now: what has gone since the last frame is not on it.</summary>
    public static RenderTarget TakeAnew(float scale = 1, float blur = 0)
    {
        GraphicsDevice.Current?.DrawFrame();
        return Take(scale, blur);
    }

    /// <summary>Keeps the last drawn picture. Without a drawing device the copy stays empty.</summary>
    /// <param name="scale">Size of the copy; a blurred one can be small.</param>
    /// <param name="blur">Reach of the blur in interface units.</param>
    public static RenderTarget Take(float scale = 1, float blur = 0)
    {
        var size = Screen.Picture.Size * scale;
        var copy = new RenderTarget(Math.Max(1, (int)size.X), Math.Max(1, (int)size.Y));
        GraphicsDevice.Current?.CopyPicture(copy, blur * Screen.PixelsPerUnit * scale);
        return copy;
    }
}
