namespace Hufu.Engine;

/// <summary>Input events that the game hasn't processed yet.</summary>
public static class InputQueue
{
    private static readonly Queue<InputEvent> events = [];

    public static void Post(InputEvent input) => events.Enqueue(input);

    public static bool TryTake(out InputEvent input) => events.TryDequeue(out input!);
}
