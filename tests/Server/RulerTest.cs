using Hufu.LocalServer;
using Hufu.LocalServer.Shop;
using Hufu.LocalServer.World;
using Hufu.Tables;
using Onlineproto;

namespace Hufu.Server.Tests;

/// <summary>Base of tests in which the sample ruler has already entered the game. Time only passes when the test advances it.</summary>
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

    /// <summary>Returns one of the tables with the rules of the game. Tests read numbers from the table instead of repeating them.</summary>
    private protected TTable Table<TTable>()
        where TTable : class, IDesignTable, new() => Look(static ruler => ruler.Realm.Tables.Get<TTable>());

    /// <summary>Returns the guaranteed gold of an award.</summary>
    private protected uint GoldOf(int award) =>
        (uint)Look(ruler => Treasury.Reckon(ruler, award).Items.Where(static item => item.Type == (uint)AwardItemType.GOLD).Sum(static item => item.Num));

    private protected void PassUntilArrival(int team) => test.World.Pass(TimeSpan.FromSeconds(Look(ruler => ruler.Realm.Left(ruler.Get<Marches>()[team]!.Arrival))));

    private protected T Look<T>(Func<LocalServer.Account.Player, T> read) => test.World.Look(SampleNames.Ruler, read);
}
