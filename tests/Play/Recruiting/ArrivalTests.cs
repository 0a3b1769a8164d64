/*
 * Gives heroes directly on the local server and checks when the arrival page presents them. It
 * must hold back while another page is open, then show each hero in turn, and stay away for a
 * further copy.
 */
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer.Heroes;
using Hufu.Tables;

namespace Hufu.Play.Tests;

/// <summary>Tests how new heroes are presented when they join outside of the pages for recruiting.</summary>
public sealed class ArrivalTests(PlayedRuler game) : RecruitingTest(game)
{
    [Fact]
    public void Whoever_joins_is_presented_once_when_the_main_screen_is_free()
    {
        // Taking one card per class, from classes the player lacks, keeps the second hero from
        // being a twin of the first.
        var strangers = HeroHeroTable.Instance.filter(static card => card is { Use: true, Class: > 0 } && Player.IsGetHeroByClass(card.Class) == null)
            .DistinctBy(static card => card.Class).Take(2).Select(static card => card.ID).ToArray();
        MenuManager.Instance.showPage(Roster);
        Game.Await(Roster);
        Arrange(player => Array.ForEach(strangers, card => Recruiting.Give(player, (uint)card)));
        Watch(3);
        Assert.False(MenuManager.Instance.IsTaken(Arrival));
        MenuManager.Instance.hidePage(Roster);
        Game.Await(Arrival);
        foreach (var card in strangers)
        {
            Game.See(Util.Fill("LOC_UI_HINT_GET_HERO", Util._T(HeroHeroTable.Instance.findById(card)!.Name1)));
            Game.Settle();
            PlayedGame.Tap(800, -400);
        }

        Game.AwaitGone(Arrival);
        // The class is owned by now, so nothing may appear.
        Arrange(player => Recruiting.Give(player, (uint)strangers[0]));
        Watch(3);
        Assert.False(MenuManager.Instance.IsTaken(Arrival));
    }
}
