namespace Hufu.Game.Net;

/// <summary>
/// One of the tasks that restore the game after a lost connection. It must call <see cref="MarkAsDone"/> when it has finished; then the next task
/// starts.
/// </summary>
public sealed class NetRestoreHandler(string name)
{
    public event Action<NetRestoreHandler>? RestoreRequested;

    public event Action<NetRestoreHandler>? RestoreCancelled;

    public string name { get; } = name;

    public bool isDone { get; private set; }

    /// <summary>An error message, or null if there was no error.</summary>
    public string? error { get; private set; }

    public void MarkAsDone(string? error = null)
    {
        this.error = error;
        isDone = true;
    }

    internal void RequestRestore()
    {
        isDone = RestoreRequested == null;
        error = null;
        RestoreRequested?.Invoke(this);
    }

    internal void CancelRestore() => RestoreCancelled?.Invoke(this);
}
