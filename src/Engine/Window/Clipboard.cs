using SDL;

namespace Hufu.Engine;

/// <summary>The system's clipboard; a run without a window has one of its own.</summary>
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
