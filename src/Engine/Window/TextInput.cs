namespace Hufu.Engine;

/// <summary>
/// Switches the system's text input on while a field is being typed in. Typed text arrives as <see cref="TextEvent"/>,
/// text that an input method still composes as <see cref="CompositionEvent"/>.
/// </summary>
public static class TextInput
{
    /// <summary>Where the field lies, in interface units: the input method opens its list beside it.</summary>
    public static Rect Area { get; private set; }

    public static bool IsOn { get; private set; }

    /// <summary>Starts input, or moves its area when it is on. The cursor counts from the area's left edge.</summary>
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
