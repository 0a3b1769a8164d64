namespace Hufu.LocalServer.Net;

/// <summary>
/// Lets the clients take turns: the servers handle one request of each client at a time. So a client that sends many requests only delays itself.
/// </summary>
internal sealed class Turns
{
    private readonly SemaphoreSlim free = new(1);

    /// <summary>
    /// Waits until it is the caller's turn, without blocking a thread. The caller must dispose the returned turn to let the next client continue.
    /// </summary>
    public async ValueTask<Turn> Next()
    {
        await free.WaitAsync();
        return new Turn(free);
    }

    public readonly struct Turn(SemaphoreSlim free) : IDisposable
    {
        public void Dispose() => free.Release();
    }
}
