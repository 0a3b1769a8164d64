using SDL;

namespace Hufu.Engine;

/// <summary>Draws the game without a screen: frames are stepped by the caller and looked at with <see cref="Screenshot"/>.</summary>
public sealed class Offscreen : IDisposable
{
    private readonly Surface surface;
    private readonly GraphicsDevice device;

    public Offscreen(int width = (int)Screen.Width, int height = (int)Screen.Height)
    {
        Machine.ReturnLargeMemory();
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        surface = new Surface(new WindowSettings("", width, height), isHidden: true);
        device = new GraphicsDevice(surface.Gl);
        Screen.Resize(width, height);
        Frame.Draw += DrawIfWanted;
    }

    /// <summary>Off for runs that look at few of their frames and draw those with <see cref="Draw"/>.</summary>
    public bool DrawsEveryFrame { get; set; } = true;

    public void Draw() => device.DrawFrame();

    public void Dispose()
    {
        Frame.Draw -= DrawIfWanted;
        device.Dispose();
        surface.Dispose();
    }

    private void DrawIfWanted()
    {
        if (DrawsEveryFrame)
            Draw();
    }
}
