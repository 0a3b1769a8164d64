/*
 * Plays the tavern's recruiting page as a player would, by tapping buttons, and compares what the
 * page shows with the player's own state. Each test first sets the ruler's merit, money or notes
 * on the server, then calls Open to walk to the page. One test hires from the cards, the other has
 * the offer replaced by a note and by time. Both wait for the page's blocker to go after a change,
 * before they read the cards again.
 */
using Hufu.LocalServer.Shop;
using Hufu.Pages.City;
using Hufu.Pages.Recruiting;
using Hufu.Play.Tests.City;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

public sealed class TavernTests : CityJourney
{
    private const string Page = PAGE_CITY_STREET_TAVERN_RECRUIT;
    private const int Notes = 5002;

    [Fact]
    public void Residents_and_wanderers_are_hired_once_and_merit_opens_the_better_ones()
    {
        Arrange(static player =>
        {
            player.Record.Contribution = 0;
            player.Record.Coin = 1_000_000;
            player.Record.Gold = 9000;
        });
        var page = Open();
        var info = page.HeroInfo;
        var locked = Assert.Single(page.Heroes, static card => card.Node.Active && card.RecruitData.Resident != null).RecruitData;
        // Without any merit, one resident is shown, the cheapest of the current city, and even
        // this one can't be hired yet.
        Assert.Equal(RecruitRecruitTable.Instance.filter(row => row.City == Player.CurrentCityId).Min(static row => row.Price), locked.Price);
        Assert.True(info.RecruitButton.Disabled && info.ContributionRoot.Active);
        Back(Page);

        Arrange(static player =>
        {
            player.Record.Contribution = 9000;
            player.Record.Exploit = 9000;
        });
        Open();
        PlayedGame.Keep("tavern");
        Assert.Equal(8, page.Heroes.Count(static card => card.Node.Active));
        var resident = page.Heroes[0].RecruitData;
        var coin = Player.NormalMoney;
        Tap(info.RecruitButton);
        Assert.Equal(resident.Hero, game.Welcome("hero-joins"));
        Assert.Equal(coin - resident.Price, Player.NormalMoney);
        Assert.True(page.Heroes[0].RecruitedMark.Active && !info.RecruitButton.Node.Active);

        // Place 0 held a resident who needs contribution. Place 5 is a wanderer, for whom the
        // contribution isn't shown.
        var wanderer = page.Heroes[5];
        Tap(wanderer);
        game.Until(() => !page.Blocker.Active);
        Assert.Equal(wanderer.RecruitData.Hero, info.Portrait.HeroData.BaseHeroData.ID);
        Assert.False(info.ContributionRoot.Active);
        Tap(info.RecruitButton);
        Assert.Equal(wanderer.RecruitData.Hero, game.Welcome());
        Assert.True(wanderer.RecruitedMark.Active);
        PlayedGame.Keep("tavern-hired");
        Back(Page);
        Assert.DoesNotContain(Open().Heroes, card => card.Node.Active && card.RecruitData.Resident == resident.Resident);
    }

    [Fact]
    public void The_tavern_s_heroes_change_for_a_note_or_after_some_time()
    {
        Hold(Notes, 1);
        var page = Open();
        // Compared by reference below, because a new offer may contain the same hero again.
        var before = page.Heroes[0].RecruitData;
        // Selects the third card, so that the check below proves that a renewal moves the
        // selection back to the first.
        Tap(page.Heroes[2]);
        game.Until(() => !page.Blocker.Active);
        Tap(page.RefreshButton);
        game.Until(() => !ReferenceEquals(before, page.Heroes[0].RecruitData) && !page.Blocker.Active);
        Assert.Equal(("0", true, page.Heroes[0].RecruitData), (page.RefreshHandleCountLabel.Text, page.Heroes[0].IsSelected, page.HeroInfo.RecruitData));
        Tap(page.RefreshButton);
        Back(PAGE_WING_MESSAGEBOX_UI);
        Back(Page);

        // Opens the page 8 seconds before the renewal. The 30 seconds then pass with the page
        // open, which ends 22 seconds after it.
        game.World.Pass(TimeSpan.FromSeconds(TavernOffer.Shop!.RefreshTime - 8));
        before = Open().Heroes[0].RecruitData;
        game.World.Pass(TimeSpan.FromSeconds(30));
        game.Until(() => !ReferenceEquals(before, page.Heroes[0].RecruitData) && !page.Blocker.Active);
        Assert.True(page.CountdownTimeLabel.SecondsLeft > 20_000);
    }

    /// <summary>Opens the tavern's page from the street of the player's town.</summary>
    private RecruitUI Open()
    {
        // If the street is up, the tavern's page must be open on it, as it is after Back(Page).
        if (!IsUp(PAGE_CITY_STREET))
        {
            Enter(CityBuildingType.STREET);
            Tap(game.Await<CityStreetEntryUI>(PAGE_CITY_STREET_ENTRY).TavernButton);
        }

        Tap(game.Await<CityStreetTavernUI>(PAGE_CITY_STREET_TAVERN).RecruitButton);
        return game.Await<RecruitUI>(Page);
    }

    /// <summary>
    /// Removes the old stacks first, so that the ruler holds exactly this number.
    /// </summary>
    private void Hold(uint item, uint number) => Arrange(ruler =>
    {
        ruler.Items.RemoveAll(stack => stack.Id == item);
        Bag.Put(ruler, item, number);
    });
}
