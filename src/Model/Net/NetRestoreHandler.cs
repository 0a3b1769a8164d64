namespace Hufu.Game.Net;

/// <summary>
/// One part of the game that takes part when a connection is restored. It is asked in its turn, does its work and then calls
/// <see cref="MarkAsDone"/>; the next one is asked only after that.
/// </summary>
public sealed class NetRestoreHandler(string name)
{
    public event Action<NetRestoreHandler>? RestoreRequested;

    public event Action<NetRestoreHandler>? RestoreCancelled;

    public string name { get; } = name;

    public bool isDone { get; private set; }

    /// <summary>What went wrong, or nothing.</summary>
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
