using Hufu.Game.Core;
using Hufu.Pages.Recruiting;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>A hero who joins the player, wherever that happens.</summary>
internal static class Newcomer
{
    private const string Arrival = PAGE_GET_HERO;

    /// <summary>Waits for a newcomer's card and sends it on; his card is answered.</summary>
    public static int Welcome(this PlayedGame game, string? picture = null)
    {
        var card = game.Await<GetHeroUI>(Arrival).CardInHero.HeroData.BaseHeroData;
        game.See(Util.Fill("LOC_UI_HINT_GET_HERO", Util._T(card.Name1)));
        game.Settle();
        if (picture != null)
            PlayedGame.Keep(picture);
        PlayedGame.Tap(800, -400);
        game.AwaitGone(Arrival);
        game.Settle();
        return card.ID;
    }
}
