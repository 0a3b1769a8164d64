namespace Hufu.LocalServer.Net;

/// <summary>
/// Lets the clients take turns, because the servers handle only one request at a time. A connection must wait for a new turn before each request. A
/// client that sends many requests therefore can't block the other clients.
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
