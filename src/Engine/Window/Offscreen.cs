using SDL;

namespace Hufu.Engine;

/// <summary>Runs the game without a screen. The caller advances the frames and can save them with <see cref="Screenshot"/>.</summary>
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

    /// <summary>Whether every frame is drawn. Turn this off if only a few frames are needed, and draw those with <see cref="Draw"/>.</summary>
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
