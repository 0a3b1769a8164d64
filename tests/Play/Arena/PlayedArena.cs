using Hufu.LocalServer.Arena;
using Hufu.Pages.Arena;
using Hufu.Pages.Main;
using Hufu.Protocol;
using Ruler = Hufu.LocalServer.Account.Player;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Arena;

/// <summary>Helpers that open the arena and set a player's rank in it.</summary>
internal static class PlayedArena
{
    public const string Hub = PAGE_PVP;

    /// <summary>Sets the player's rank in the arena, and records it as their best rank so far.</summary>
    public static void PlaceInArena(this Ruler ruler, uint rank)
    {
        var ladder = ruler.Realm.Get<Ladder>();
        var rival = Rival.Of(ruler);
        if (rank == 0)
            ladder.Swap(ladder.At(Ladder.LastRank), rival.Rank);
        else
            ladder.Swap(rival, rank);
        ruler.Get<ArenaPlace>().Rank = rank;
        ruler.SetAttribute(USER_ATTR.SVR_FOREVER_ARENA_TOP_RANK_KEY, rank);
    }

    public static void TapArena() => PlayedGame.Tap(PlayedGame.Find<FeatureBar>(PAGE_MAIN).BottomButtons[0].Node);

    public static PvpUI EnterArena(this PlayedGame game)
    {
        game.AwaitGone(Hub);
        TapArena();
        return game.AwaitArena();
    }

    /// <summary>Waits until the opponents have slid into view.</summary>
    public static PvpUI AwaitArena(this PlayedGame game)
    {
        var page = game.Await<PvpUI>(Hub);
        PlayedGame.Step(30);
        game.Settle();
        return page;
    }
}
