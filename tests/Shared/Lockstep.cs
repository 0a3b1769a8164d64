using System.Diagnostics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.LocalServer;

namespace Hufu.Tests.Shared;

/// <summary>
/// Lets a game and all that works for it take turns: servers, sockets and loading finish between two frames, and the servers stand still
/// during one. So a played test sees the same frames on every machine, however busy it is.
/// </summary>
internal static class Lockstep
{
    /// <summary>Who has not finished by then is waiting for somebody who never answers, and the game goes on without him.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(8);

    private static bool hasGivenUp;
    private static bool hasTalked;

    static Lockstep()
    {
        // Before the hub's own listeners, which take in that a link has opened.
        Frame.Hub += AwaitLinks;
        Frame.End += AwaitLinks;
        NetManager.LongestDispatch = TimeSpan.MaxValue;
    }

    public static LocalWorld? World { get; private set; }

    /// <summary>In the last frame nothing was sent or heard, and nothing is being loaded.</summary>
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
            // Others need time too.
            Thread.Sleep(TimeSpan.FromSeconds(seconds / 2));
            Frame.Step(seconds);
            return;
        }

        using (World.Pause())
            Frame.Step(seconds);
    }

    /// <summary>Requests have left, the servers have answered them, and the answers have been taken from the wire: looked at in this order.</summary>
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
