using Hufu.Engine;
using Hufu.Game.Net;
using Type = NetMsg.MessageType.Type;

namespace Hufu.Net.Tests;

/// <summary>A silent link gets heartbeats, is given up in the end, and the player finds the way back.</summary>
public sealed class KeepingTests : NetTest, IWayBack
{
    private readonly LoopbackServer server = new();
    private readonly List<string> log = [];
    private Action? confirm;

    public KeepingTests()
    {
        Machine.KnownReachability = Reachability.Local;
        Connect(1, server);
        NetRestoreManager.Initialize(this);
    }

    public bool IsLoadingLevel { get; set; }

    public bool IsWaitingNet { get; set; }

    public override void Dispose()
    {
        NetRestoreManager.DestroySelf();
        Frame.Step(0.01);
        Machine.KnownReachability = null;
        base.Dispose();
        server.Dispose();
    }

    [Fact]
    public void Heartbeats_go_out_after_ten_silent_seconds_and_a_silent_server_is_lost_after_sixty()
    {
        Step(9);
        NetHelper.reqQuestList();
        Assert.Equal(Type.ReqQuestList, server.Receive().Type);
        Step(11);
        var heartbeat = server.Receive();
        Assert.Equal((Type.CSHeartbeatReq, 0), (heartbeat.Type, heartbeat.Body.Length));
        Step(30);
        Assert.Empty(log);
        Step(15);
        Assert.Equal(["hide waiting", "LOC_NET_CONNECTION_BREAK"], log);
        confirm!();
        Assert.Equal("enter game", log[^1]);
    }

    [Fact]
    public void An_answering_server_is_never_lost()
    {
        for (var i = 0; i < 10; i++)
        {
            Step(11);
            Assert.Equal(Type.CSHeartbeatReq, server.Receive().Type);
            var isAnswered = false;
            void Note(NetMessage message, int length) => isAnswered = true;
            Client.GetConnection(1)!.OnRecv += Note;
            server.Send(Type.CSHeartbeatReq);
            Until(() => Volatile.Read(ref isAnswered));
            Client.GetConnection(1)!.OnRecv -= Note;
        }

        Assert.Empty(log);
    }

    [Fact]
    public void A_break_while_a_level_loads_waits_until_the_load_can_be_left()
    {
        IsLoadingLevel = true;
        server.Send(0);
        server.Close();
        Until(() => log.Contains("hide waiting"));
        Step(1);
        Assert.DoesNotContain("login True", log);
        IsWaitingNet = true;
        Step(1);
        Assert.Equal("login True", log[^1]);
    }

    [Fact]
    public void No_network_for_long_counts_as_a_loss()
    {
        NetLogger.LoadRemoteConfig((key, fallback) => key == "Network.HeartBeatTimeout" ? 10 : fallback);
        Assert.Equal((20, 10, 50), (ConnectionKeeper.HeartBeatMaxDelay, ConnectionKeeper.HeartBeatInterval, NetRestoreManager.NetworkReachableTimeout));
        ConnectionKeeper.HeartBeatMaxDelay = 1000;
        Machine.KnownReachability = Reachability.None;
        Step(45);
        Assert.Empty(log);
        Step(10);
        Assert.Contains("LOC_NET_CONNECTION_BREAK", log);
        NetLogger.LoadRemoteConfig((_, fallback) => fallback);
    }

    void IWayBack.HideWaiting() => log.Add("hide waiting");

    void IWayBack.ShowNotice(string textKey, Action confirmed)
    {
        log.Add(textKey);
        confirm = confirmed;
    }

    void IWayBack.BackToEnterGame() => log.Add("enter game");

    void IWayBack.BackToLogin(bool force) => log.Add($"login {force}");

    private static void Step(int seconds)
    {
        for (var i = 0; i < seconds; i++)
            Frame.Step(1);
    }
}
