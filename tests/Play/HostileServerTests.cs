using System.Buffers.Binary;
using Google.Protobuf;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.LocalServer;
using Hufu.Protocol;

namespace Hufu.Play.Tests;

/// <summary>
/// Checks that a server that sends invalid data during the game neither crashes nor hangs the client, and that the player can log in again.
/// </summary>
public sealed class HostileServerTests : IDisposable
{
    private const int HeaderSize = 20;

    private readonly Random random = new(20260101);
    private readonly PlayedGame game = new();
    private readonly List<IMessage> truth = [];

    public HostileServerTests()
    {
        NetManager.Instance.Arrived += Keep;
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
    }

    public void Dispose()
    {
        NetManager.Instance.Arrived -= Keep;
        game.Dispose();
    }

    [Theory]
    [InlineData(int.MaxValue, 0)]
    [InlineData(-1, 0)]
    [InlineData(HeaderSize - 1, 0)]
    [InlineData(HeaderSize + 1000, 10)]
    public void A_frame_of_false_length_ends_in_the_way_back(int length, int sent)
    {
        game.World.Babble(Frame(MessageId.UpdatePlayerAck, new byte[sent], length));
        Lockstep.AwaitRest();
        if (sent > 0)
            game.World.DropClients();
        ComeBack();
    }

    [Fact]
    public void A_body_that_makes_no_sense_ends_in_the_way_back()
    {
        game.World.Babble(Frame(MessageId.UpdatePlayerAck, [0xFF, 0xFF, 0xFF]));
        ComeBack();
    }

    [Fact]
    public void Ten_thousand_random_frames_leave_a_game_that_goes_on()
    {
        // Leave out the message that logs the player out, because the client wouldn't receive the messages after it.
        var types = Enum.GetValues<MessageId>().Where(static type => type != MessageId.SCKickPlayer).ToArray();
        IgnoreUnsupportedRequest();
        for (var i = 0; i < 100; i++)
        {
            for (var k = 0; k < 100; k++)
            {
                var type = types[random.Next(types.Length)];
                game.World.Babble(Frame(type, Noise.BodyFor(type, random)));
            }

            PlayedGame.Step();
        }

        game.Settle();
        game.World.DropClients();
        ComeBack();
    }

    /// <summary>
    /// Sends random messages to the client in several rounds, each with another random seed. To choose the rounds, set the environment variable
    /// HUFU_HOSTILE. For example, "7,100" means 100 rounds with the seeds 7 to 106.
    /// </summary>
    [Fact]
    public void Well_formed_nonsense_of_every_kind_does_no_harm()
    {
        IgnoreUnsupportedRequest();
        NetManager.Instance.Arrived -= Keep;
        var kinds = ReplyBodies.Parsers.Where(static kind => kind.Value != null && kind.Key != MessageId.SCKickPlayer).ToArray();
        foreach (var seed in HostileBodies.Seeds(rounds: 2))
        {
            var chance = new Random(seed);
            var bodies = new HostileBodies(chance);
            truth.ForEach(bodies.Learn);
            chance.Shuffle(kinds);
            foreach (var (type, parser) in kinds)
            {
                var body = bodies.Make(parser!.ParseFrom(ByteString.Empty).Descriptor);
                game.World.Babble(Frame(type, body.ToByteArray()));
                PlayedGame.Step();
                if (game.Faults.FirstOrDefault(static fault => !Impostor.IsComplaint(fault)) is { } fault)
                    Assert.Fail($"Seed {seed}, {type}: {fault}\nIt was told {body}");
            }
        }

        game.World.DropClients();
        ComeBack();
    }

    private static byte[] Frame(MessageId type, byte[] body, int? length = null)
    {
        var frame = new byte[HeaderSize + body.Length];
        BinaryPrimitives.WriteInt32LittleEndian(frame, length ?? frame.Length);
        BinaryPrimitives.WriteInt32LittleEndian(frame.AsSpan(8), (int)type);
        body.CopyTo(frame, HeaderSize);
        return frame;
    }

    /// <summary>
    /// Makes the local servers ignore the request SevenDayReq. Otherwise the test would fail, because the servers don't support this request.
    /// </summary>
    private void IgnoreUnsupportedRequest() => game.World.Interference.Silence(MessageId.SevenDayReq);

    private void Keep(NetMessage message)
    {
        if (message.Data != null)
            truth.Add(message.Data);
    }

    private void ComeBack()
    {
        game.Tap("ButtonOK");
        game.Until(static () => LevelLoader.IsLoadingLevel);
        game.UntilMainScreen();
        game.Forgive("");
    }
}
