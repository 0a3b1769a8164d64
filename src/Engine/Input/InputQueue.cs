namespace Hufu.Engine;

/// <summary>Input events that haven't been processed yet. They come from the window or, in tests without a window, from the test itself.</summary>
public static class InputQueue
{
    private static readonly Queue<InputEvent> events = [];

    public static void Post(InputEvent input) => events.Enqueue(input);

    public static bool TryTake(out InputEvent input) => events.TryDequeue(out input!);
}
