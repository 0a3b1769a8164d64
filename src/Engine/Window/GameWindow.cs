using System.Diagnostics;
using SDL;

namespace Hufu.Engine;

/// <summary>The game's window and its main loop.</summary>
public static class GameWindow
{
    private static bool isClosing;

    /// <summary>
    /// Raised when the player wants to close the window. Without handlers, the window closes immediately. Otherwise a handler must call <see
    /// cref="Close"/>.
    /// </summary>
    public static event Action? CloseRequested;

    public static bool IsOpen => Surface != null;

    public static string Title
    {
        set
        {
            if (Surface != null)
                Surface.Title = value;
        }
    }

    public static Texture Icon
    {
        set => Surface?.SetIcon(value);
    }

    internal static PointerShape Pointer
    {
        set => Surface?.SetPointer(value);
    }

    internal static Surface? Surface { get; private set; }

    /// <summary>Opens the window, calls <paramref name="start"/> and runs the main loop until the game or the player closes the window.</summary>
    public static void Run(WindowSettings settings, Action start)
    {
        isClosing = false;
        Machine.ReturnLargeMemory();
        using var surface = new Surface(settings, isHidden: false);
        using var device = new GraphicsDevice(surface.Gl);
        using var events = new WindowEvents(surface);
        Surface = surface;
        Frame.Input += events.Pump;
        Frame.Draw += Draw;
        try
        {
            var (width, height) = surface.PixelSize;
            Screen.Resize(width, height);
            Quality.HasNoCard = device.IsSoftware;
            start();
            RunFrames(surface);
            Machine.Report(SystemNotice.Quit);
        }
        finally
        {
            Frame.Input -= events.Pump;
            Frame.Draw -= Draw;
            Surface = null;
            Quality.HasNoCard = false;
        }

        void Draw()
        {
            if (!surface.IsMinimized)
                device.DrawFrame();
        }
    }

    /// <summary>Ends the main loop after this frame.</summary>
    public static void Close() => isClosing = true;

    /// <summary>Shows the last frame again, scaled to the current size of the window.</summary>
    internal static void Repaint()
    {
        if (Surface == null || GraphicsDevice.Current is not { HasPicture: true } device)
            return;
        device.ShowPicture();
        Surface.Present();
    }

    internal static void RequestClose()
    {
        if (CloseRequested == null)
            Close();
        else
            CloseRequested();
    }

    internal static void ChangeFocus(bool hasFocus) => Machine.Report(hasFocus ? SystemNotice.FocusGained : SystemNotice.FocusLost);

    private static void RunFrames(Surface surface)
    {
        var last = SteadyClock.Now;
        var due = Stopwatch.GetTimestamp();
        while (!isClosing)
        {
            var now = SteadyClock.Now;
            Frame.Step(now - last);
            last = now;
            if (!surface.IsMinimized)
                Repaint();

            due = WaitFor(due + Stopwatch.Frequency / Math.Max(1, Time.TargetFrameRate));
        }
    }

    /// <summary>
    /// Waits until the next frame is due. If a frame was late, the following ones keep their normal interval instead of catching up.
    /// </summary>
    private static long WaitFor(long due)
    {
        var now = Stopwatch.GetTimestamp();
        if (now >= due)
            return now;
        SDL3.SDL_DelayPrecise((ulong)Stopwatch.GetElapsedTime(now, due).TotalNanoseconds);
        return due;
    }
}
