namespace Hufu.Engine;

/// <summary>Queues the player's input since the last frame. It is filled by the window, or by code that plays the game without one.</summary>
public static class InputQueue
{
    private static readonly Queue<InputEvent> events = [];

    public static void Post(InputEvent input) => events.Enqueue(input);

    public static bool TryTake(out InputEvent input) => events.TryDequeue(out input!);
}
