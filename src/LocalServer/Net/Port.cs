using System.Collections.Immutable;
using System.Net;
using System.Net.Sockets;

namespace Hufu.LocalServer.Net;

/// <summary>A local TCP port and the clients that are connected to it.</summary>
internal sealed class Port : IDisposable
{
    private readonly TcpListener listener;
    private readonly Func<Peer, Task> serve;
    private readonly ServerLog log;
    private ImmutableArray<Peer> peers = [];
    private volatile bool isClosed;

    /// <param name="number">The port number; 0 picks a free one.</param>
    /// <param name="serve">Handles the connection of one client until it ends.</param>
    /// <param name="log">Receives exceptions thrown by <paramref name="serve"/>.</param>
    public Port(int number, Func<Peer, Task> serve, ServerLog log)
    {
        this.serve = serve;
        this.log = log;
        listener = new TcpListener(IPAddress.Loopback, number);
        listener.Start();
        Number = ((IPEndPoint)listener.LocalEndpoint).Port;
        _ = Accept();
    }

    public int Number { get; }

    public string Address => $"127.0.0.1:{Number}";

    public IEnumerable<Traffic> Clients => peers.Select(static peer => peer.Traffic);

    public void Send(ReadOnlyMemory<byte> bytes)
    {
        foreach (var peer in peers)
            peer.Send(bytes);
    }

    /// <summary>Disconnects all clients, as if the network had failed.</summary>
    public void DropClients()
    {
        foreach (var peer in peers)
            peer.Dispose();
    }

    public void Dispose()
    {
        isClosed = true;
        listener.Stop();
        DropClients();
    }

    private async Task Accept()
    {
        while (!isClosed)
        {
            try
            {
                _ = Serve(new Peer(await listener.AcceptSocketAsync()));
            }
            catch (Exception fault) when (fault is SocketException or ObjectDisposedException or InvalidOperationException)
            {
                // No connection was accepted, for example because too many are open. Wait a moment before accepting the next client.
                await Task.Delay(10);
            }
        }
    }

    private async Task Serve(Peer peer)
    {
        ImmutableInterlocked.Update(ref peers, all => all.Add(peer));
        if (isClosed)
            peer.Dispose();
        try
        {
            await Task.Yield();
            await serve(peer);
        }
        catch (Exception fault)
        {
            log.Fault(Address, fault);
        }
        finally
        {
            peer.Dispose();
            ImmutableInterlocked.Update(ref peers, all => all.Remove(peer));
        }
    }
}
