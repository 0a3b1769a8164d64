namespace Hufu.Engine;

/// <summary>
/// Turns on the system's text input while a text field is being edited. Typed text arrives as <see cref="TextEvent"/>, and text that an input method
/// is still composing as <see cref="CompositionEvent"/>.
/// </summary>
public static class TextInput
{
    /// <summary>
    /// The area of the text cursor, in interface units. If the player types with an input method, for example in Chinese, the suggested words appear
    /// next to this area.
    /// </summary>
    public static Rect Area { get; private set; }

    public static bool IsOn { get; private set; }

    /// <summary>Starts text input in an area. If text input is already on, only moves the area.</summary>
    /// <param name="cursor">Position of the cursor relative to the area's left edge.</param>
    public static void Start(Rect area, float cursor = 0)
    {
        IsOn = true;
        Area = area;
        GameWindow.Surface?.StartTextInput(area, cursor);
    }

    public static void Stop()
    {
        IsOn = false;
        GameWindow.Surface?.StopTextInput();
    }
}
