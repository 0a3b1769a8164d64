using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// The process-wide hub: a call each frame after the scene components, calls from other threads brought to the main thread,
/// notices about the program's window, and a host for tasks that belong to no scene.
/// </summary>
public static class GameApp
{
    private static readonly Runner runner = CreateRunner();
    private static readonly Lock queueLock = new();
    private static List<Action> posted = [];
    private static List<Action> drained = [];

    static GameApp()
    {
        Frame.Hub += static () =>
        {
            PerformDelayedCalls();
            Raise(OnUpdate);
        };
        Frame.End += PerformDelayedCalls;
    }

    /// <summary>Raised once a frame, after the updates of all components and before their late updates.</summary>
    public static event Action? OnUpdate;

    /// <summary>Raised once, when the program is about to end.</summary>
    public static event Action? OnQuit;

    /// <summary>Raised with true when the game goes to the background and with false when it returns.</summary>
    public static event Action<bool>? OnApplicationPause;

    /// <summary>Raised with true when the window gains the focus and with false when it loses it.</summary>
    public static event Action<bool>? OnFocus;

    /// <summary>Runs the call on the main thread, at the end of this frame at the latest. Any thread may post.</summary>
    public static void RunOnMainThread(Action call)
    {
        lock (queueLock)
            posted.Add(call);
    }

    /// <summary>Starts a task that no scene change ends.</summary>
    public static GameTask StartCoroutine(IEnumerator<Wait> routine) => runner.StartTask(routine);

    /// <summary>For the program that owns the window: tells everybody that the game ends.</summary>
    public static void Quit() => Raise(OnQuit);

    /// <summary>For the program that owns the window: tells everybody that the game left or came back to the foreground.</summary>
    public static void Pause(bool isPaused) => Raise(OnApplicationPause, isPaused);

    /// <summary>For the program that owns the window: tells everybody that the window won or lost the focus.</summary>
    public static void Focus(bool hasFocus) => Raise(OnFocus, hasFocus);

    private static Runner CreateRunner()
    {
        var host = new Node(nameof(GameApp));
        host.SurviveSceneLoads();
        return host.Add<Runner>();
    }

    /// <summary>Calls that running calls post run in the same go.</summary>
    private static void PerformDelayedCalls()
    {
        while (true)
        {
            lock (queueLock)
            {
                if (posted.Count == 0)
                    return;
                (posted, drained) = (drained, posted);
            }

            foreach (var call in drained)
                Guard.Run(call);
            drained.Clear();
        }
    }

    private static void Raise(Action? subscribers)
    {
        foreach (var subscriber in Delegate.EnumerateInvocationList(subscribers))
            Guard.Run(subscriber);
    }

    private static void Raise(Action<bool>? subscribers, bool state)
    {
        foreach (var subscriber in Delegate.EnumerateInvocationList(subscribers))
            Guard.Run(subscriber, state);
    }

    private sealed class Runner : Component;
}
