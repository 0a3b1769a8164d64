namespace Hufu.Engine;

/// <summary>Runs one frame of the game. The order of everything that happens in a frame stands here and nowhere else.</summary>
public static class Frame
{
    /// <summary>Raised after the components and tasks of the frame: the process hub drains its calls and dispatches messages here.</summary>
    public static event Action? Hub;

    /// <summary>Raised when all is drawn: calls posted during the frame run here.</summary>
    public static event Action? End;

    /// <summary>Raised when the world and the interface are to be drawn; nobody listens in a run without pictures.</summary>
    public static event Action? Draw;

    /// <summary>Raised first: the window puts touches, keys and notices of this frame into the queue, the widgets take them from there.</summary>
    public static event Action? Input;

    private static readonly Action[] order =
    [
        Background.Deliver,
        () => Guard.Raise(Input),
        UiInput.Run,
        DelayedCalls.Run,
        Updates.StartNew,
        Updates.Run,
        Tween.RunAll,
        TaskRunner.RunFrame,
        () => Guard.Raise(Hub),
        Updates.StartNew,
        Updates.RunLate,
        Node.DestroyDoomed,
        Audio.Update,
        () => Guard.Raise(Draw),
        TaskRunner.RunEndOfFrame,
        () => Guard.Raise(End),
    ];

    /// <summary>Runs one frame that comes <paramref name="realSeconds"/> after the last one.</summary>
    public static void Step(double realSeconds)
    {
        Time.Advance(realSeconds);
        foreach (var step in order)
            Guard.Run(step);
    }
}
