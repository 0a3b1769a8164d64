using Hufu.Engine;

namespace Hufu.Game.Core;

/// <summary>
/// Services for the whole program: an event in every frame, a queue of calls for the main thread, events of the program's window, and tasks that
/// continue when the scene changes.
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
        Machine.Noticed += Forward;
        MemoryStrategy.DetectMemoryMode();
    }

    /// <summary>Raised in every frame, between the updates and the late updates of all components.</summary>
    public static event Action? OnUpdate;

    /// <summary>Raised once, when the program is about to end.</summary>
    public static event Action? OnQuit;

    /// <summary>Raised with true when the game goes to the background and with false when it returns.</summary>
    public static event Action<bool>? OnApplicationPause;

    /// <summary>Raised with true when the window gains the focus and with false when it loses it.</summary>
    public static event Action<bool>? OnFocus;

    /// <summary>Runs the call on the main thread, by the end of the current frame. Can be called from any thread.</summary>
    public static void RunOnMainThread(Action call)
    {
        lock (queueLock)
            posted.Add(call);
    }

    /// <summary>Starts a task that keeps running when the scene changes.</summary>
    public static GameTask StartCoroutine(IEnumerator<Wait> routine) => runner.StartTask(routine);

    private static void Forward(SystemNotice notice)
    {
        switch (notice)
        {
            case SystemNotice.Quit:
                Raise(OnQuit);
                break;
            case SystemNotice.Paused or SystemNotice.Resumed:
                Raise(OnApplicationPause, notice == SystemNotice.Paused);
                break;
            case SystemNotice.FocusGained or SystemNotice.FocusLost:
                Raise(OnFocus, notice == SystemNotice.FocusGained);
                break;
            case SystemNotice.LowMemory:
                Log.Info($"Recevie Low Memory Warning (cur {MemoryStrategy.CurrentMemory} {MemoryStrategy.NativeUsedMemory})");
                StartCoroutine(MemoryStrategy.ReleaseMemory());
                break;
        }
    }

    private static Runner CreateRunner()
    {
        var host = new Node(nameof(GameApp));
        host.SurviveSceneLoads();
        return host.Add<Runner>();
    }

    /// <summary>Runs all waiting calls, including those that are added while it runs.</summary>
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
