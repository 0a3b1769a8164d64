/*
 * Runs the client's connection code against a loopback server and moves its clock by hand, so that
 * minutes of silence pass in moments. The constructor connects slot 1 and hands the test itself to
 * NetRestoreManager as the way back, so returns to the login or enter-game screen end up as
 * strings in a list. A test then steps simulated time, lets the server answer, stay silent or
 * close, and reads the notice page and that list. Reachability, the restore manager and the level
 * loader are shared between tests, so Dispose resets them.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;

namespace Hufu.Net.Tests;

/// <summary>
/// Tests how the client keeps a connection: it sends heartbeats when idle, gives up a silent server, and lets the player reconnect.
/// </summary>
public sealed class KeepingTests : NetTest, IWayBack
{
    private readonly LoopbackServer server = new();
    private readonly List<string> returns = [];
    /// <summary>
    /// Field initialisers run before the base constructor, so this page already exists when NetTest
    /// sets the data folder and drops old connections.
    /// </summary>
    private readonly NetNotifyUI notice = CreateNotice();

    public KeepingTests()
    {
        Machine.KnownReachability = Reachability.Local;
        Connect(1, server);
        NetRestoreManager.Initialize(this);
    }

    public override void Dispose()
    {
        NetRestoreManager.DestroySelf();
        if (!notice.IsDestroyed)
            notice.Node.Destroy();
        LevelLoader.Instance.Node.Destroy();
        // This frame runs after the destroy calls but before the base class disconnects and
        // deletes the data folder, so anything the destroyed nodes still do finds both in place.
        Frame.Step(0.01);
        Machine.KnownReachability = null;
        base.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Heartbeats_go_out_after_ten_silent_seconds_and_a_silent_server_is_lost_after_sixty()
    {
        // The quest request at 9 seconds restarts the idle count, and receiving it first proves
        // that no heartbeat went out earlier. The heartbeat is then due at about 19 seconds,
        // within the next 11. The server never replies, so at 50 seconds the link still counts as
        // alive and at 65 it is lost.
        Step(9);
        NetHelper.reqQuestList();
        Assert.Equal(MessageId.ReqQuestList, server.Receive().Type);
        Step(11);
        var heartbeat = server.Receive();
        Assert.Equal((MessageId.CSHeartbeatReq, 0), (heartbeat.Type, heartbeat.Body.Length));
        Step(30);
        Assert.False(notice.IsShowed);
        Step(15);
        Assert.Equal((true, "LOC_NET_CONNECTION_BREAK"), (notice.IsShowed, notice.LabelContent.Text));
        Assert.Empty(returns);
        notice.ButtonOK.Click.Raise(notice.ButtonOK.Node);
        Assert.Equal(["enter game"], returns);
    }

    [Fact]
    public void An_answering_server_is_never_lost()
    {
        for (var i = 0; i < 10; i++)
        {
            // Ten rounds of 11 seconds make 110, well past the minute that loses a silent server.
            // Each round waits until the reply has really arrived, because simulated time runs far
            // ahead of the socket.
            Step(11);
            Assert.Equal(MessageId.CSHeartbeatReq, server.Receive().Type);
            var isAnswered = false;
            void Note(NetMessage message, int length) => isAnswered = true;
            Client.GetConnection(1)!.OnRecv += Note;
            server.Send(MessageId.CSHeartbeatReq);
            Until(() => Volatile.Read(ref isAnswered));
            Client.GetConnection(1)!.OnRecv -= Note;
        }

        Assert.False(notice.IsShowed);
    }

    [Fact]
    public void A_machine_that_slept_asks_the_server_at_once_and_loses_nothing()
    {
        Machine.KnownReachability = Reachability.None;
        Step(1);
        // One frame of an hour stands for the sleep. It must not count as an hour of silence: the
        // notice is still hidden 30 seconds later and appears only within the following 35.
        Frame.Step(3600);
        Assert.Equal(MessageId.CSHeartbeatReq, server.Receive().Type);
        Step(30);
        Assert.False(notice.IsShowed);
        Step(35);
        Assert.True(notice.IsShowed);
    }

    [Fact]
    public void A_closed_link_leaves_no_calls_in_front_of_those_of_the_next()
    {
        // Time passes with the link closed, so that any call still waiting on it would be left
        // over. Such a call would take a reply meant for the new link, and the callback below
        // would not run.
        Client.disconnect(1);
        Step(30);
        using var next = new LoopbackServer();
        Connect(1, next);
        var isAnswered = false;
        NetHelper.send(NetRpc.Create(MessageId.CSHeartbeatReq, null, (NetMessage _) => isAnswered = true));
        next.Receive();

        // Two heartbeats may be waiting for a reply: the one that the test has sent, and an earlier one that the client sent by itself. The first
        // reply goes to the earlier heartbeat. So send two replies, to make sure that the test's heartbeat gets one.
        next.Send(MessageId.CSHeartbeatReq);
        next.Send(MessageId.CSHeartbeatReq);
        Until(() => isAnswered);
    }

    [Fact]
    public void A_kicked_player_sees_the_notice_until_he_confirms_it_and_returns_to_the_login()
    {
        NetRestoreManager.Instance.OnKicked();
        // The server stays silent for over twice the time that loses a connection, yet the text
        // must still be that of the kick and not of a broken link.
        Step(130);
        Assert.Equal((true, "LOC_PLAYER_KICKED"), (notice.IsShowed, notice.LabelContent.Text));
        notice.ButtonOK.Click.Raise(notice.ButtonOK.Node);
        Assert.Equal(["login False"], returns);
    }

    [Fact]
    public void A_player_who_is_kicked_before_a_level_loads_returns_to_the_login()
    {
        var level = new SlowLevel();
        LevelLoader.SetLoader(LevelLoader.LoaderType.World, level);
        NetRestoreManager.Instance.OnKicked();
        Step(2);
        LevelLoader.LoadWorldLevel("World");
        Until(() => level.IsLoading);
        level.WaitForServer();
        Step(2);
        Assert.Equal(["login True"], returns);
    }

    [Fact]
    public void A_break_while_a_level_loads_waits_until_the_load_can_be_left()
    {
        var level = new SlowLevel();
        LevelLoader.SetLoader(LevelLoader.LoaderType.World, level);
        LevelLoader.LoadWorldLevel("World");
        Until(() => level.IsLoading);
        var isBroken = false;
        void Note() => isBroken = true;
        Client.ConnectionBreaked += Note;
        // The server accepts its client only on first use, and Close does nothing before that.
        // Sending something first makes sure that there is a socket to close.
        server.Send(0);
        server.Close();
        Until(() => isBroken);
        Client.ConnectionBreaked -= Note;
        Step(2);
        Assert.Empty(returns);
        level.WaitForServer();
        Step(1);
        Assert.Equal(["login True"], returns);
        Assert.False(notice.IsShowed);
    }

    [Fact]
    public void A_machine_without_network_for_long_reports_a_lost_connection()
    {
        NetLogger.LoadRemoteConfig((key, fallback) => key == "Network.HeartBeatTimeout" ? 10 : fallback);
        Assert.Equal((20, 10, 50), (ConnectionKeeper.HeartBeatMaxDelay, ConnectionKeeper.HeartBeatInterval, NetRestoreManager.NetworkReachableTimeout));
        // With so long a limit, a silent server can't cause the notice within this test. Only the
        // 50 seconds without network can, so it is hidden at 45 and shown at 55.
        ConnectionKeeper.HeartBeatMaxDelay = 1000;
        Machine.KnownReachability = Reachability.None;
        Step(45);
        Assert.False(notice.IsShowed);
        Step(10);
        Assert.True(notice.IsShowed);
        NetLogger.LoadRemoteConfig((_, fallback) => fallback);
    }

    void IWayBack.BackToEnterGame() => returns.Add("enter game");

    void IWayBack.BackToLoginUI(bool force) => returns.Add($"login {force}");

    private static NetNotifyUI CreateNotice()
    {
        // The tests never pass this page to the client, which reaches it through its registration
        // with the menu manager.
        var node = new Node(Const.Menu.PAGE_NET_NOTIFY);
        var page = new NetNotifyUI
        {
            PageName = node.Name,
            RegisterToMenuManager = true,
            LabelContent = new Node("LabelContent", node).Add<Label>(),
            ButtonOK = new Node("ButtonOK", node).Add<Button>(),
        };
        node.Add(page);
        page.init();
        return page;
    }

    private static void Step(int seconds)
    {
        // Small frames matter, because a single long one is how the tests play a sleeping machine.
        // Step(11) runs 44 frames.
        for (var i = 0; i < seconds * 4; i++)
            Frame.Step(0.25);
    }

    /// <summary>A level that never finishes loading.</summary>
    private sealed class SlowLevel : PhaseLoader
    {
        public bool IsLoading { get; private set; }

        /// <summary>
        /// Marks the point at which a load can be left. Until a test calls this, a break or kick
        /// must not lead back to the login.
        /// </summary>
        public void WaitForServer() => IsWaitingNet = true;

        public override IEnumerator<Wait> load(string levelName)
        {
            // An iterator's body starts only when it is first advanced, so this flag shows that
            // the loader is really running the level.
            IsLoading = true;
            yield return Wait.Until(() => false);
        }
    }
}
