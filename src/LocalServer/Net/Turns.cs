namespace Hufu.LocalServer.Net;

/// <summary>
/// Lets the clients take turns. In each turn, the servers handle one request of one client. So a client that sends many requests at once only delays
/// itself.
/// </summary>
internal sealed class Turns
{
    private readonly SemaphoreSlim free = new(1);

    /// <summary>Waits for the next turn without blocking a thread. The turn lasts until it is disposed.</summary>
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
