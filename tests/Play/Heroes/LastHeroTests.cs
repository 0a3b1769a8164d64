/*
 * Puts a player with exactly two idle heroes on the decompose tab and then on the split tab of the
 * same page.
 */
using Hufu.Game.Heroes;
using Hufu.LocalServer.Heroes;
using Hufu.Pages.Heroes;

namespace Hufu.Play.Tests;

/// <summary>Tests the hero list of a player who has only two heroes, both without a task.</summary>
public sealed class LastHeroTests(PlayedRuler game) : RosterTest(game)
{
    [Fact]
    public void A_player_can_t_decompose_all_of_his_heroes_and_sees_that_none_can_be_split()
    {
        Recruit(34);
        Recruit(35);
        // The slice [..^2] dismisses everyone but the last two heroes. ToArray copies the
        // collection first, so the loop doesn't depend on what Dismiss does to it.
        Arrange(static player =>
        {
            foreach (var hero in player.Heroes.ToArray()[..^2])
                Recruiting.Dismiss(player, hero);
        });
        var tab = OpenRoster<DecomposeTab>(HeroListType.HERO_LIST_HERODECOMPOSE);
        var cards = Cells<HeroPickCard>(tab.CardWrapContent);
        Tap(cards[0]);
        Assert.False(tab.DecompBtn.Disabled);
        // This tap would give away the last hero too, so it must bring up a message and disable
        // the button.
        Tap(cards[1]);
        Read("LOC_UI_HEROLISTUI_LACK_OF_GENERALS_PROMPT");
        Assert.Equal(("2/2", true), (tab.DecompNumber.Text, tab.DecompBtn.Disabled));
        Tap(PlayedGame.Find<HeroListUI>(Roster).Tabs[(int)HeroListType.HERO_LIST_HEROSPLIT]);
        PlayedGame.Keep("heroes-split-none");
        Assert.True(PlayedGame.Find<SplitTab>(Roster).EmptyLabel!.Active);
    }
}
