/*
 * Checks that replies arrive in a predictable frame and that a message without a parser is
 * reported.
 */
using Hufu.Game.Net;

namespace Hufu.Play.Tests;

/// <summary>Checks what all played tests rely on.</summary>
public sealed class LockstepTests : IDisposable
{
    private readonly PlayedRuler game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_reply_arrives_in_the_frame_after_the_request()
    {
        var replies = 0;
        for (var requests = 1; requests <= 1_000; requests++)
        {
            NetHelper.send(NetRpc.Create(NetMessage.Create(MessageId.CSHeartbeatReq), _ => replies++));
            Lockstep.Step(0.001);
            // Equality in each round rules out late replies as well as double ones.
            Assert.Equal(requests, replies);
        }
    }

    [Fact]
    public void A_message_whose_body_has_no_parser_fails_the_test()
    {
        // The length 21 is the header of 20 bytes plus one body byte. The message type stands at
        // offset 8.
        game.World.Babble((byte[])[21, 0, 0, 0, 0, 0, 0, 0, .. BitConverter.GetBytes((int)MessageId.ReqTest), .. new byte[9]]);
        PlayedGame.Step();
        game.Forgive("ReqTest arrived without its body");
    }
}
