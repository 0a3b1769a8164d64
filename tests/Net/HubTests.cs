/*
 * Checks the frames on the wire, the routing of replies, the order of events when links end, and
 * the restoring of a connection. The constructor opens slot 1; tests that need a further link use
 * slot 2 or a second server. Incoming messages wait in the client until Frame.Step hands them out,
 * so a test can let several arrive and then see in what order one step handles them.
 */
using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Protocol;
using NetMsg;

namespace Hufu.Net.Tests;

/// <summary>Tests the format of messages on the network, and which listeners receive incoming messages.</summary>
public sealed class HubTests : NetTest
{
    private readonly LoopbackServer server = new();

    public HubTests() => Connect(1, server);

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    [InlineData(7)]
    [InlineData(100_000)]
    public void A_body_of_any_length_arrives_as_it_was(int length)
    {
        var body = Enumerable.Range(0, length).Select(value => (byte)value).ToArray();
        var message = new NetRawMessage(MessageId.ReqChat, body);
        Client.send(1, message);
        // Sent twice, because the second frame is only read correctly if the first had the right
        // length. The same object also gets a new sequence number, one higher.
        Client.send(1, message);
        var first = server.Receive();
        var second = server.Receive();
        Assert.Equal((MessageId.ReqChat, 0, 0), (first.Type, first.Error, first.Reserved));
        Assert.Equal(body, first.Body);
        Assert.Equal(body, second.Body);
        Assert.Equal(first.Sequence + 1, second.Sequence);
    }

    [Fact]
    public void Replies_go_to_the_oldest_call_of_their_type_then_to_the_handler_then_to_listeners()
    {
        var heard = new List<string>();
        Client.on(MessageId.ReqDoQuest, _ => heard.Add("listener"));
        NetHelper.reqDoQuest(1, null, call => heard.Add($"first {call.Response!.GetData<DoQuestAck>() != null}"));
        NetHelper.reqDoQuest(2, [5, 6], call => heard.Add($"second {call.Response!.Error}"));
        // The tuple receives both requests in order and keeps the second, because the first was
        // sent without hero ids.
        Assert.Equal([5, 6], ReqDoQuest.Parser.ParseFrom((server.Receive(), server.Receive()).Item2.Body).HeroIds.Select(uid => (int)uid));

        // Three replies meet two open calls, so the third goes to the listener. The first has no
        // body, yet GetData returns a message and not null.
        server.Send(MessageId.ReqDoQuest);
        server.Send(MessageId.ReqDoQuest, error: ErrorCode.QuestNotFound);
        server.Send(MessageId.ReqDoQuest);
        Until(() => heard.Count == 3);
        Assert.Equal(["first True", "second QuestNotFound", "listener"], heard);

        Client.setMessageNotify(MessageId.ReqDoQuest, _ => heard.Add("handler"));
        // A type takes one handler at a time; a second registration throws.
        Assert.Throws<ArgumentException>(() => Client.setMessageNotify(MessageId.ReqDoQuest, _ => { }));
        server.Send(MessageId.ReqDoQuest);
        Until(() => heard.Count == 4);
        Assert.Equal("handler", heard[3]);
    }

    [Fact]
    public void A_failing_callback_leaves_the_messages_behind_it_alone()
    {
        var isHeard = false;
        NetHelper.reqDoQuest(1, null, _ => throw new InvalidOperationException("a page fails"));
        Client.setMessageNotify(MessageId.GiveAward, _ => throw new InvalidOperationException("a model fails"));
        Client.setMessageNotify(MessageId.UpdateTeam, _ => isHeard = true);
        // The first two messages meet code that throws. The third is heard only if neither
        // exception stops the dispatch.
        server.Send(MessageId.ReqDoQuest);
        server.Send(MessageId.GiveAward);
        server.Send(MessageId.UpdateTeam);
        Until(() => isHeard);
    }

    [Fact]
    public void A_heartbeat_is_handled_before_messages_that_arrived_earlier()
    {
        var heard = new List<MessageId>();
        var arrived = 0;
        Client.GetConnection(1)!.OnRecv += (_, _) => Interlocked.Increment(ref arrived);
        foreach (var type in new[] { MessageId.GiveAward, MessageId.UpdateTeam, MessageId.CSHeartbeatReq })
        {
            Client.setMessageNotify(type, message => heard.Add(message.Type));
            server.Send(type);
        }

        // Waits without a step until all three are in. A step before that could hand out GiveAward
        // before the heartbeat, which is sent last.
        SpinWait.SpinUntil(() => Volatile.Read(ref arrived) == 3, 10_000);
        Frame.Step(0.01);
        Assert.Equal([MessageId.CSHeartbeatReq, MessageId.GiveAward, MessageId.UpdateTeam], heard);
    }

    [Fact]
    public void A_message_that_is_registered_as_raw_arrives_with_its_bytes()
    {
        const MessageId type = (MessageId)32100;
        NetHelper.AddRawMessageType(type);
        NetMessage? heard = null;
        Client.on(type, message => heard = (NetMessage)message!);
        server.Send(LoopbackServer.Frame(type, [1, 2, 3]));
        Until(() => heard != null);
        Assert.Equal([1, 2, 3], ((NetRawMessage)heard!).RawData);
        // A type that is registered as raw can't get a parser afterwards.
        Assert.Throws<ArgumentException>(() => NetHelper.AddParser(type, Award.Parser));
    }

    [Fact]
    public void What_was_sent_before_a_disconnect_still_arrives()
    {
        for (var i = 0; i < 100; i++)
            NetHelper.reqQuestInfo(i);
        // Disconnects right after sending 100 requests; they must still reach the server in order,
        // with Uid 0 to 99.
        Client.disconnect(1);
        for (var i = 0; i < 100; i++)
            Assert.Equal((ulong)i, ReqQuestInfo.Parser.ParseFrom(server.Receive().Body).Uid);
    }

    [Fact]
    public void A_cancelled_connect_never_reports()
    {
        using var other = new LoopbackServer();
        var reports = 0;
        Client.setConnection(2, "127.0.0.1", other.Port);
        Client.connect(2, _ => reports++);
        Client.disconnect(2);
        // The reports are weighted: a sum of 10 means that only this call reported, 11 that the
        // cancelled one did too.
        Client.connect(2, _ => reports += 10);
        Until(() => reports != 0);
        // Gives a late report of the cancelled attempt 20 more frames to show up.
        for (var i = 0; i < 20; i++)
            Frame.Step(0.01);
        Assert.Equal(10, reports);
    }

    [Fact]
    public void The_last_messages_of_a_closed_link_are_heard_before_its_break()
    {
        var heard = new List<string>();
        void NoteBreak() => heard.Add("break");
        Client.setMessageNotify(MessageId.SCKickPlayer, _ => heard.Add("kicked"));
        Client.ConnectionBreaked += NoteBreak;
        using var closed = new ManualResetEventSlim();
        Client.GetConnection(1)!.OnConnectionBreaked += closed.Set;
        server.Send(MessageId.SCKickPlayer);
        server.Close();
        // Waits without a step, so that the message and the break are both pending when the single
        // step below runs.
        Assert.True(closed.Wait(10_000));
        Frame.Step(0.01);
        Client.ConnectionBreaked -= NoteBreak;
        Assert.Equal(["kicked", "break"], heard);
    }

    [Fact]
    public void The_late_report_of_a_lost_connection_doesn_t_end_the_next_one()
    {
        using var next = new LoopbackServer();
        var breaks = 0;
        void Count() => breaks++;
        Client.ConnectionBreaked += Count;
        server.Send(0);
        server.Close();
        // No frame runs here, so the connection is already lost but the break isn't reported yet
        // when the slot is opened again.
        Assert.True(SpinWait.SpinUntil(static () => !Client.GetConnection(1)!.IsConnected, 10_000));
        Client.disconnectAll();
        Connect(1, next);
        for (var i = 0; i < 20; i++)
            Frame.Step(0.01);
        Client.ConnectionBreaked -= Count;
        Assert.True(Client.GetConnection(1)!.IsConnected);
        Assert.Equal(0, breaks);
    }

    [Fact]
    public void A_refused_connect_reports_failure()
    {
        var port = FreePort();
        // Null means that there is no report yet, so Until can tell this from false, a failed
        // connect.
        bool? isOpen = null;
        Client.setConnection(2, "127.0.0.1", port);
        Client.connect(2, result => isOpen = result);
        Until(() => isOpen != null);
        Assert.False(isOpen);
    }

    [Fact]
    public void After_a_reconnection_handlers_run_one_after_another_until_one_fails()
    {
        var log = new List<string>();
        var world = new NetRestoreHandler("World");
        world.RestoreRequested += _ => log.Add("world");
        var battle = new NetRestoreHandler("Battle");
        // Ends with an error at once, which stops the sequence: the third handler isn't run, and
        // the callback of requestRestore gets the text.
        battle.RestoreRequested += handler => handler.MarkAsDone("no battle");
        var never = new NetRestoreHandler("Never");
        never.RestoreRequested += _ => log.Add("never");
        foreach (var handler in new[] { world, battle, never })
            Client.addRestoreHandler(handler);

        Client.requestRestore(error => log.Add(error!));
        Frame.Step(0.01);
        // The first handler hasn't called MarkAsDone yet, so the restoration waits for it and the
        // second one hasn't run.
        Assert.True(Client.Restoring);
        world.MarkAsDone();
        Until(() => !Client.Restoring);
        Assert.Equal(["world", "no battle"], log);

        // Disconnecting also cancels an attempt to restore the connection.
        world.RestoreCancelled += _ => log.Add("cancelled");
        Client.requestRestore(error => log.Add(error!));
        Client.disconnectAll();
        // Comes too late: if it still counted, the second handler would run and put "no battle"
        // after "cancelled".
        world.MarkAsDone();
        Frame.Step(0.01);
        Client.clearRestoreHandlers();
        Assert.Equal((false, "cancelled"), (Client.Restoring, log[^1]));
    }

    private static int FreePort()
    {
        // The port is read before the server is disposed, so the caller gets a port on which this
        // server no longer listens.
        using var gone = new LoopbackServer();
        return gone.Port;
    }
}
