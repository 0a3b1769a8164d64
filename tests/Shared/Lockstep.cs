using System.Diagnostics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.LocalServer;

namespace Hufu.Tests.Shared;

/// <summary>
/// Runs the game and its servers in turns: the servers work between two frames and are paused during a frame. So a test sees the same frames on every
/// machine.
/// </summary>
internal static class Lockstep
{
    /// <summary>
    /// Maximum time to wait between two frames for background work and replies. After this time the game continues, because a missing reply will
    /// probably never come.
    /// </summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(8);

    private static bool hasGivenUp;
    private static bool hasTalked;

    static Lockstep()
    {
        // AwaitLinks waits until all new connections are open. It must run before the game's own handlers, because they use these connections.
        // Handlers run in the order in which they are added, so add AwaitLinks first.
        Frame.Hub += AwaitLinks;
        Frame.End += AwaitLinks;
        NetManager.LongestDispatch = TimeSpan.MaxValue;
    }

    public static LocalWorld? World { get; private set; }

    /// <summary>Whether no message was sent or received in the last frame, and nothing is being loaded.</summary>
    public static bool IsQuiet => !hasTalked && Background.Running == 0;

    public static void Begin(LocalWorld world)
    {
        World = world;
        NetManager.Instance.Sending += NoteTalk;
        NetManager.Instance.Arrived += NoteTalk;
    }

    public static void End()
    {
        World = null;
        NetManager.Instance.Sending -= NoteTalk;
        NetManager.Instance.Arrived -= NoteTalk;
    }

    public static void Step(double seconds)
    {
        var start = Stopwatch.GetTimestamp();
        var wait = new SpinWait();
        bool isAtRest;
        while (!(isAtRest = IsAtRest()) && !hasGivenUp && Stopwatch.GetElapsedTime(start) < patience)
            wait.SpinOnce();
        hasGivenUp = !isAtRest;
        hasTalked = false;
        if (World == null)
        {
            // Leaves processor time to servers in other processes.
            Thread.Sleep(TimeSpan.FromSeconds(seconds / 2));
            Frame.Step(seconds);
            return;
        }

        using (World.Pause())
            Frame.Step(seconds);
    }

    /// <summary>Returns whether all requests are answered and the client has received the replies.</summary>
    private static bool IsAtRest() =>
        Background.IsAtRest && (World == null || (AreLinksIdle() && World.Clients >= Links(static link => link.IsConnected) && World.IsIdle && AreLinksIdle()));

    private static bool AreLinksIdle() => Links(static link => !link.IsIdle) == 0;

    private static int Links(Func<NetConnection, bool> isSo)
    {
        var count = 0;
        for (var slot = 0; slot < Const.Server.Num; slot++)
        {
            if (NetManager.Instance.GetConnection(slot) is { } link && isSo(link))
                count++;
        }

        return count;
    }

    private static void AwaitLinks()
    {
        for (var wait = new SpinWait(); World != null && Links(static link => link.IsOpening) > 0;)
            wait.SpinOnce();
    }

    private static void NoteTalk(NetMessage message) => hasTalked = true;
}
