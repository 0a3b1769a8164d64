namespace Hufu.Game.Net;

/// <summary>
/// A part of the game that has to do something when a connection is restored. Each handler does its work and then calls <see cref="MarkAsDone"/>,
/// which starts the next one.
/// </summary>
public sealed class NetRestoreHandler(string name)
{
    public event Action<NetRestoreHandler>? RestoreRequested;

    public event Action<NetRestoreHandler>? RestoreCancelled;

    public string name { get; } = name;

    public bool isDone { get; private set; }

    /// <summary>What went wrong. Null if there was no error.</summary>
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
