namespace Hufu.Engine;

/// <summary>Stops scripts that run too long. A timer checks the elapsed time, so the script itself isn't slowed down.</summary>
internal sealed class ScriptWatch
{
    private static readonly TimeSpan pause = TimeSpan.FromMilliseconds(100);

    /// <summary>This reference keeps the timer running. Without it, the garbage collector would remove the timer.</summary>
    private readonly Timer timer;
    private CancellationTokenSource stop = new();
    private long begin = long.MaxValue;

    public ScriptWatch(TimeSpan limit)
    {
        Limit = limit;
        timer = new Timer(static link =>
        {
            if (((WeakReference<ScriptWatch>)link!).TryGetTarget(out var watch))
                watch.Look();
        }, new WeakReference<ScriptWatch>(this), pause, pause);
    }

    public TimeSpan Limit { get; set; }

    public CancellationToken Token => stop.Token;

    public void Begin()
    {
        if (stop.IsCancellationRequested)
            stop = new CancellationTokenSource();
        Volatile.Write(ref begin, Environment.TickCount64);
    }

    public void End() => Volatile.Write(ref begin, long.MaxValue);

    private void Look()
    {
        if (Environment.TickCount64 - Volatile.Read(ref begin) > Limit.TotalMilliseconds)
            stop.Cancel();
    }
}
