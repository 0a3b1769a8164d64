namespace Hufu.Engine;

/// <summary>What the player did since the last frame. The window fills it, and so does whoever plays the game without one.</summary>
public static class InputQueue
{
    private static readonly Queue<InputEvent> events = [];

    public static void Post(InputEvent input) => events.Enqueue(input);

    public static bool TryTake(out InputEvent input) => events.TryDequeue(out input!);
}
