using System.Diagnostics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.LocalServer;
using Hufu.Protocol;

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

    private const int HeaderSize = 20;

    private static readonly HashSet<NetConnection> watched = [];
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

    private static IEnumerable<NetConnection> Links => Enumerable.Range(0, Const.Server.Num).Select(NetManager.Instance.GetConnection).OfType<NetConnection>();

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
        AwaitRest();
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

    /// <summary>
    /// Waits until nothing is being loaded, all requests are answered, and the client has received the replies. It handles them in the next frame.
    /// </summary>
    public static void AwaitRest()
    {
        var start = Stopwatch.GetTimestamp();
        var wait = new SpinWait();
        bool isAtRest;
        while (!(isAtRest = Background.IsAtRest && (World == null || IsAllTaken(World))) && !hasGivenUp && Stopwatch.GetElapsedTime(start) < patience)
            wait.SpinOnce();
        hasGivenUp = !isAtRest;
    }

    /// <summary>Returns whether the game and its servers have processed everything that they have sent to each other.</summary>
    private static bool IsAllTaken(LocalWorld world)
    {
        // Read what was taken first, and what was sent second. If they are equal, nothing was under way in between.
        var game = Links.Select(static link => link.Traffic).OfType<Traffic>();
        var takenByGame = game.Select(static end => (end.Ports, end.Taken)).ToHashSet();
        var takenByServers = world.Clients.Select(static end => (end.Ports, end.Taken)).ToHashSet();
        return Links.All(static link => link.IsIdle)
            && takenByGame.SetEquals(world.Clients.Select(static end => (end.Ports, end.Sent)))
            && takenByServers.SetEquals(game.Select(static end => (end.Ports, end.Sent)));
    }

    /// <summary>Waits until no connection is being opened. This runs in every frame, so it allocates no memory.</summary>
    private static void AwaitLinks()
    {
        var wait = new SpinWait();
        for (var slot = 0; slot < Const.Server.Num; slot++)
        {
            if (NetManager.Instance.GetConnection(slot) is not { } link)
                continue;
            if (watched.Add(link))
                link.OnRecv += CheckBody;
            while (World != null && link.IsOpening)
                wait.SpinOnce();
        }
    }

    /// <summary>Logs an error, which fails the test, if the client has dropped the body of a message because it doesn't know its parser.</summary>
    private static void CheckBody(NetMessage message, int length)
    {
        if (length > HeaderSize && message.Error == ErrorCode.NoError && !NetHelper.sGetMessageParserByType(message.Type, out _, out _))
            Log.Error($"{message.Type} arrived without its body, because ReplyBodies.cs has no parser for it.");
    }

    private static void NoteTalk(NetMessage message) => hasTalked = true;
}
