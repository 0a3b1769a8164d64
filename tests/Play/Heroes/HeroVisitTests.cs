using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Pages.Common;
using Hufu.Pages.Heroes;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>
/// Tests the player's ride to a hero's city. Don't add other tests to this class: all tests of a class share one game, and the ride takes the player
/// to another city.
/// </summary>
public sealed class HeroVisitTests(PlayedRuler game) : RosterTest(game)
{
    [Fact]
    public void A_visit_leaves_the_pages_and_its_arrival_does_not_break_into_an_open_window()
    {
        var page = OpenHero(Player.IsGetHeroByClass(2)!);
        Tap(page.VisitButton);
        PlayedGame.Tap(Game.Await<MessageBoxConfirmUI>(PAGE_MESSAGEBOX_CONFIRM).YesButton.Node);
        Game.Await(PAGE_MOVE_INFO);
        Game.AwaitGone(HeroPage);
        Game.AwaitGone(Roster);

        OpenRoster<OwnedTab>();
        Game.AwaitGone(PAGE_MOVE_INFO);
        Game.Settle();
        Assert.Equal(WorldData.Instance.GetHeroClass(2)!.CityID, Player.CurrentCityId);
        Assert.False(MenuManager.Instance.isPageShowed(PAGE_CITY_OPERATION));
    }
}
