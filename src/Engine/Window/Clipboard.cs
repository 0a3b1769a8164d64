using SDL;

namespace Hufu.Engine;

/// <summary>The system's clipboard. While the game has no window, copied text is only kept in the game's memory.</summary>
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
