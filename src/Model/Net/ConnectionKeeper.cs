using Hufu.Engine;

namespace Hufu.Game.Net;

/// <summary>
/// Watches the traffic of one connection: says when a heartbeat is due and when the link must count as lost.
/// Sockets only leave a note; the times are taken on the main thread, from the game's own steady clock.
/// </summary>
public sealed class ConnectionKeeper : IDisposable
{
    private readonly NetConnection connection;
    private double lastSend = Time.RealNow;
    private double lastReceive = Time.RealNow;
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

    /// <summary>Seconds of silence after which a heartbeat is due.</summary>
    public static int HeartBeatInterval { get; set; } = 10;

    /// <summary>Seconds without a frame from the server after which the link counts as lost.</summary>
    public static int HeartBeatMaxDelay { get; set; } = 60;

    /// <summary>Seconds without any network after which the link counts as lost.</summary>
    public static int NetworkReachableTimeout { get; set; } = 120;

    /// <summary>Never for a closed link: the calls would wait in front of those of the next one.</summary>
    public bool needSendHeartBeat()
    {
        TakeNotes();
        return !isBroken && connection.IsConnected && Time.RealNow >= lastSend + HeartBeatInterval;
    }

    /// <summary>True once for a link that went silent. A break that the connection reports itself doesn't count.</summary>
    public bool isDisconnected()
    {
        TakeNotes();
        if (isBroken || isLossReported || Time.RealNow < lastReceive + HeartBeatMaxDelay)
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
            lastReceive = lastSend = Time.RealNow;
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
