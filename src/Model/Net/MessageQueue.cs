/*
 * Keeps two first-in, first-out queues behind one lock, so adding, taking and clearing may happen
 * on different threads. NetConnection's Send fills it, and its SendWaiting empties it one message
 * at a time.
 */
using System.Diagnostics.CodeAnalysis;

namespace Hufu.Game.Net;

/// <summary>Passes messages from one thread to another, in order. Heartbeats are sent before all other messages.</summary>
internal sealed class MessageQueue
{
    private readonly Lock access = new();
    private readonly Queue<NetMessage> heartbeats = new();
    private readonly Queue<NetMessage> messages = new();

    public bool IsEmpty
    {
        get
        {
            // The answer may be outdated as soon as the lock is released.
            lock (access)
                return heartbeats.Count + messages.Count == 0;
        }
    }

    public void Add(NetMessage message)
    {
        lock (access)
            (message.Type == MessageId.CSHeartbeatReq ? heartbeats : messages).Enqueue(message);
    }

    public bool TryTake([NotNullWhen(true)] out NetMessage? message)
    {
        // The second queue is tried only when no heartbeat waits: after adding A, B and heartbeat
        // H, the takes give H, A, B.
        lock (access)
            return heartbeats.TryDequeue(out message) || messages.TryDequeue(out message);
    }

    public void Clear()
    {
        lock (access)
        {
            heartbeats.Clear();
            messages.Clear();
        }
    }
}
