/*
 * Sends broken or random data from a loopback server and checks that the client either ends the
 * link or carries on. The constructor counts the reports of ConnectionBreaked and opens slot 0.
 * The tests send their data, then wait with Until for the counter or a flag to change.
 */
using Google.Protobuf;
using Hufu.Game.Net;
using Hufu.Tests.Shared;
using NetMsg;

namespace Hufu.Net.Tests;

/// <summary>Checks that servers that break the protocol neither crash nor hang the client.</summary>
public sealed class HostileServerTests : NetTest
{
    private readonly LoopbackServer server = new();
    private int breaks;

    public HostileServerTests()
    {
        Client.ConnectionBreaked += CountBreak;
        Connect(0, server);
    }

    public override void Dispose()
    {
        Client.ConnectionBreaked -= CountBreak;
        base.Dispose();
        server.Dispose();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(19)]
    [InlineData(-1)]
    [InlineData(int.MaxValue)]
    [InlineData((16 << 20) + 1)]
    public void An_impossible_length_breaks_the_link(int length)
    {
        // The body is empty and only the length field is false. The case (16 << 20) + 1 =
        // 16,777,217 is one byte more than 16 MiB.
        server.Send(LoopbackServer.Frame(MessageId.GiveAward, [], length: length));
        Until(() => breaks == 1);
        Assert.False(Client.GetConnection(0)!.IsConnected);
    }

    [Fact]
    public void A_closed_or_truncated_link_is_noticed_on_every_slot_and_ends_them_all()
    {
        using var game = new LoopbackServer();
        Connect(1, game);
        NetHelper.reqDoQuest(1, null, _ => Assert.Fail("A call of a lost link must not end."));
        // Only the first 50 bytes of a frame with a 100-byte body are sent, so the client still
        // waits for the rest when the link closes. Both slots end, but the break is reported once.
        server.Send([.. LoopbackServer.Frame(MessageId.GiveAward, new byte[100]).Take(50)]);
        server.Close();
        Until(() => breaks == 1);
        Assert.False(Client.GetConnection(1)!.IsConnected);
        Client.setMessageNotify(MessageId.GiveAward, null);
    }

    [Fact]
    public void A_body_that_makes_no_sense_breaks_the_link_so_that_nobody_waits_for_it()
    {
        var heard = new List<IMessage?>();
        Client.setMessageNotify(MessageId.GiveAward, message => heard.Add(message.Data));
        // In each byte 0xFF the top bit says that the varint goes on, so parsing runs out of data
        // and fails. The second frame is valid, but must not be heard, since the link is already
        // broken.
        server.Send([.. LoopbackServer.Frame(MessageId.GiveAward, [0xFF, 0xFF, 0xFF]), .. LoopbackServer.Frame(MessageId.GiveAward, [])]);
        Until(() => breaks == 1);
        Assert.Empty(heard);
        Assert.False(Client.GetConnection(0)!.IsConnected);
    }

    [Fact]
    public void Ten_thousand_random_frames_do_no_harm()
    {
        var random = new Random(20260101);
        var types = Enum.GetValues<MessageId>();
        // Sends from its own thread, because the test thread must process messages meanwhile;
        // otherwise full socket buffers could block the sender.
        var feeding = new Thread(() =>
        {
            for (var i = 0; i < 10_000; i++)
            {
                var type = types[random.Next(types.Length)];
                server.Send(LoopbackServer.Frame(type, Noise.BodyFor(type, random)));
            }

            // Marks the end. Random frames can be of this type too, so the listener accepts only
            // an empty UpdateTeam.
            server.Send(MessageId.UpdateTeam);
        });
        feeding.Start();

        var isOver = false;
        Client.on(MessageId.UpdateTeam, message => isOver |= ((NetMessage)message!).Data is UpdateTeam { } team && team.CalculateSize() == 0);
        Until(() => isOver);
        feeding.Join();
        Assert.Equal(0, breaks);
    }

    [Fact]
    public void Pure_noise_ends_in_a_broken_link()
    {
        var noise = new byte[1 << 20];
        new Random(7).NextBytes(noise);
        try
        {
            server.Send(noise);
        }
        catch (System.Net.Sockets.SocketException)
        {
            // Expected: the client closes the connection while the server is still sending.
        }

        Until(() => breaks == 1);
    }

    private void CountBreak() => breaks++;
}
