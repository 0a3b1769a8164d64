using Hufu.Engine;

namespace Hufu.Game.Net;

/// <summary>
/// Decides when a connection needs a heartbeat, and when the connection is lost. The connection's events are raised on background threads. Their
/// handlers only set flags, which the main thread reads later.
/// </summary>
/// <remarks>While the machine sleeps, no data can arrive. So this time doesn't count as silence of the server. The next heartbeat then shows whether
/// the connection still works.</remarks>
public sealed class ConnectionKeeper : IDisposable
{
    private readonly NetConnection connection;
    private double lastSend = Time.RealNow;
    private double lastReceive = Time.AwakeNow;
    private bool isLossReported;
    private volatile bool hasSent;
    private volatile bool hasReceived;
    private volatile bool isBroken;

    public ConnectionKeeper(NetConnection connection)
    {
        this.connection = connection;
        connection.OnSend += NoteSend;
        connection.OnRecv += NoteReceive;
        connection.OnConnectionBreaked += NoteBreak;
    }

    /// <summary>Seconds without traffic after which a heartbeat is due.</summary>
    public static int HeartBeatInterval { get; set; } = 10;

    /// <summary>Seconds without data from the server after which the connection is considered lost.</summary>
    public static int HeartBeatMaxDelay { get; set; } = 60;

    /// <summary>Seconds without any network after which the connection is considered lost.</summary>
    public static int NetworkReachableTimeout { get; set; } = 120;

    /// <summary>Returns whether a heartbeat is due. Always false if the connection is closed or has been lost.</summary>
    public bool needSendHeartBeat()
    {
        TakeNotes();
        return !isBroken && connection.IsConnected && Time.RealNow >= lastSend + HeartBeatInterval;
    }

    /// <summary>
    /// Returns true once, when the server has sent nothing for <see cref="HeartBeatMaxDelay"/> seconds. The connection is then considered lost. Later
    /// calls return false. Also returns false if <see cref="NetConnection.OnConnectionBreaked"/> has already reported the loss.
    /// </summary>
    public bool isDisconnected()
    {
        TakeNotes();
        if (isBroken || isLossReported || Time.AwakeNow < lastReceive + HeartBeatMaxDelay)
            return false;
        isLossReported = true;
        return true;
    }

    public void Dispose()
    {
        connection.OnSend -= NoteSend;
        connection.OnRecv -= NoteReceive;
        connection.OnConnectionBreaked -= NoteBreak;
    }

    private void TakeNotes()
    {
        if (hasReceived)
        {
            hasReceived = false;
            lastReceive = Time.AwakeNow;
            lastSend = Time.RealNow;
        }

        if (hasSent)
        {
            hasSent = false;
            lastSend = Time.RealNow;
        }
    }

    private void NoteSend(NetMessage message, int length) => hasSent = true;

    private void NoteReceive(NetMessage message, int length) => hasReceived = true;

    private void NoteBreak() => isBroken = true;
}
