using Hufu.Game.Core;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.LocalServer.Camp;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>The lesson in which the first soldiers are trained.</summary>
public sealed class BarracksRowTests : IDisposable
{
    private const int Row = 22;

    private readonly PlayedGame game = new();

    private static int Gold => PlayerData.Instance.BindSpecialMoney + PlayerData.Instance.SpecialMoney;

    public void Dispose() => game.Dispose();

    /// <summary>He has left the game in the middle of it, and is taught once more.</summary>
    [Fact]
    public void The_drill_master_pays_whenever_he_says_so()
    {
        var player = game.BeginAt(Row);
        var gold = Gold;
        var reserve = PlayerData.Instance.Soldiers[0];
        var offer = Util._T("LOC_GUIDE_HASTE_ASK").Split("{0}")[^1];
        var offers = 0;
        player.Before = what =>
        {
            if (what.StartsWith(PAGE_MESSAGEBOX_CONFIRM, StringComparison.Ordinal) && PlayedGame.Sees(offer))
                offers++;
        };
        player.Until(() => PlayerData.Instance.Soldiers[0] > reserve);
        game.Interrupt(isLink: false);
        player.UntilDone(Row);
        Assert.Equal((2, gold), (offers, Gold));

        // From then on he pays himself.
        game.World.Arrange(GuidedPlayer.Account, static ruler =>
        {
            var barracks = ruler.Get<Barracks>();
            barracks.Enlist(barracks.Rooms[0], soldiers: 100, seconds: 60);
            barracks.Hasten([]);
        });
        game.Settle();
        Assert.Equal(gold - 1, Gold);
    }
}
