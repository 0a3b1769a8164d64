namespace Hufu.Protocol;

/// <summary>
/// Counts the bytes at one end of a connection. Nothing is under way any more when each end has taken as much as the other end has sent. Tests rely on
/// this, because a socket can't tell what will arrive in a moment.
/// </summary>
public sealed class Traffic(int clientPort, int serverPort)
{
    private long sent;
    private long taken;

    /// <summary>Identifies the connection. Both ends use the same numbers.</summary>
    public (int Client, int Server) Ports { get; } = (clientPort, serverPort);

    public long Sent => Interlocked.Read(ref sent);

    /// <summary>Number of received bytes that have been processed. The replies to them are already counted as sent.</summary>
    public long Taken => Interlocked.Read(ref taken);

    /// <summary>Must be called before the bytes are sent, so that the other end never takes more than was counted.</summary>
    public void CountSent(int bytes) => Interlocked.Add(ref sent, bytes);

    public void CountTaken(int bytes) => Interlocked.Add(ref taken, bytes);
}
