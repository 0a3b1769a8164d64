using Hufu.LocalServer;
using NetMsg;
using Onlineproto;

namespace Hufu.Server.Tests;

/// <summary>Begins with the sample ruler in the game, at a time that stands until the test moves it on.</summary>
public abstract class RulerTest : IDisposable
{
    private protected readonly ManualTime time = new();
    private protected readonly TestWorld test;
    private protected readonly RawClient game;
    private protected readonly sc_enter_srv start;

    protected RulerTest()
    {
        test = new TestWorld(new LocalWorldOptions { Tables = "", Time = time });
        (game, start) = test.Enter(SampleNames.Ruler);
        game.Ask(MessageId.ReqGetPushSet);
    }

    public void Dispose()
    {
        game.Dispose();
        test.Dispose();
        GC.SuppressFinalize(this);
    }

    private protected T Look<T>(Func<LocalServer.Account.Player, T> read) => test.World.Look(SampleNames.Ruler, read);
}
