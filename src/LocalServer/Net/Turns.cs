namespace Hufu.LocalServer.Net;

/// <summary>Handles one request per client in turn, in order of arrival. A client that sends many requests at once only delays itself.</summary>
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
