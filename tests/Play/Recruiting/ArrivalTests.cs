using Hufu.Game.Ui;
using Hufu.LocalServer.Heroes;
using Hufu.Pages.Recruiting;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Heroes who come while no page waits for them.</summary>
public sealed class ArrivalTests(PlayedRuler game) : RecruitingTest(game)
{
    [Fact]
    public void Whoever_joins_is_presented_once_when_the_main_screen_is_free()
    {
        var strangers = HeroHeroTable.Instance.filter(static card => card is { Use: true, Class: > 0 } && Player.IsGetHeroByClass(card.Class) == null)
            .DistinctBy(static card => card.Class).Take(2).Select(static card => card.ID).ToArray();
        MenuManager.Instance.showPage(Roster);
        Game.Await(Roster);
        Arrange(player => Array.ForEach(strangers, card => Recruiting.Give(player, (uint)card)));
        Watch(3);
        Assert.False(MenuManager.Instance.IsTaken(Arrival));
        MenuManager.Instance.hidePage(Roster);
        var card = Game.Await<GetHeroUI>(Arrival).CardInHero;
        Game.Settle();
        PlayedGame.Keep("hero-arrives");
        var first = card.HeroData.BaseHeroData.ID;
        PlayedGame.Tap(800, -400);
        Game.Until(() => card.HeroData.BaseHeroData.ID != first);
        Assert.Equal((strangers[0], strangers[1]), (first, card.HeroData.BaseHeroData.ID));
        Game.Settle();
        PlayedGame.Tap(800, -400);
        Game.AwaitGone(Arrival);

        Arrange(player => Recruiting.Give(player, (uint)first));
        Watch(3);
        Assert.False(MenuManager.Instance.IsTaken(Arrival));
    }
}
