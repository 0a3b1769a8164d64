using SDL;

namespace Hufu.Engine;

/// <summary>The system's clipboard. Without a window, a private one is used.</summary>
public static class Clipboard
{
    private static string own = "";

    public static string Text
    {
        get => GameWindow.IsOpen ? SDL3.SDL_GetClipboardText() ?? "" : own;
        set
        {
            own = value;
            if (GameWindow.IsOpen)
                SDL3.SDL_SetClipboardText(value);
        }
    }
}
