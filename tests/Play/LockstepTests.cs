using Hufu.Game.Net;
using Hufu.LocalServer;

namespace Hufu.Play.Tests;

/// <summary>Checks what all played tests rely on.</summary>
public sealed class LockstepTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_reply_arrives_in_the_frame_after_the_request()
    {
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        var replies = 0;
        for (var requests = 1; requests <= 1_000; requests++)
        {
            NetHelper.send(NetRpc.Create(NetMessage.Create(MessageId.CSHeartbeatReq), _ => replies++));
            Lockstep.Step(0.001);
            Assert.Equal(requests, replies);
        }
    }
}
