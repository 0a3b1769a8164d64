namespace Hufu.Engine;

/// <summary>The player's input since the last frame. The window adds it. Tests that run without a window add simulated input.</summary>
public static class InputQueue
{
    private static readonly Queue<InputEvent> events = [];

    public static void Post(InputEvent input) => events.Enqueue(input);

    public static bool TryTake(out InputEvent input) => events.TryDequeue(out input!);
}
