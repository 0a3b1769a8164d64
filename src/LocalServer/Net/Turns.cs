namespace Hufu.LocalServer.Net;

/// <summary>
/// Lets the clients take turns, one request each in the order in which they come: who sends a thousand at once waits for himself alone.
/// </summary>
internal sealed class Turns
{
    private readonly SemaphoreSlim free = new(1);

    /// <summary>Whoever waits holds no thread; his turn lasts until he disposes of it.</summary>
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
