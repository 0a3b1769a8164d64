namespace Hufu.Engine;

/// <summary>Runs one frame of the game and defines the order in which everything in a frame happens.</summary>
public static class Frame
{
    /// <summary>
    /// Raised between the updates and the late updates of all components. The game runs its queued calls and dispatches messages here.
    /// </summary>
    public static event Action? Hub;

    /// <summary>Raised at the end of the frame, after drawing.</summary>
    public static event Action? End;

    /// <summary>Raised when the world and the interface must be drawn. Has no handlers when the game runs without graphics.</summary>
    public static event Action? Draw;

    /// <summary>
    /// Raised at the start of a frame, before the widgets process the input. The window uses this event to collect the touches and keys since the
    /// last frame.
    /// </summary>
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

    /// <summary>Runs one frame, <paramref name="realSeconds"/> after the previous one.</summary>
    public static void Step(double realSeconds)
    {
        Time.Advance(realSeconds);
        foreach (var step in order)
            Guard.Run(step);
    }
}
