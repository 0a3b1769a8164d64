using Hufu.Game.Core;
using Hufu.Pages.Recruiting;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Handles the page that presents a new hero.</summary>
internal static class Newcomer
{
    private const string Arrival = PAGE_GET_HERO;

    /// <summary>Waits for the page of a new hero and closes it.</summary>
    /// <returns>Id of the hero's card.</returns>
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
