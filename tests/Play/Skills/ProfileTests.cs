/*
 * Opens profile pages in the running game and compares what they show with the game's own data.
 * The tests reach a page by a tap or a menu call and wait for it with Game.Await before they read
 * its labels. The first test also changes the player's stocks and heroes while the page is open,
 * so it checks that the page refreshes itself.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Items;
using Hufu.Pages.Main;
using Hufu.Pages.Profile;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Tests the profiles of the player and of others.</summary>
public sealed class ProfileTests(PlayedRuler game) : RosterTest(game)
{
    [Fact]
    public void The_plate_opens_the_profile_whose_stocks_tell_where_they_are_earned()
    {
        Tap(PlayedGame.Find<PlayerPlate>(PAGE_MAIN).PlayerButton);
        var page = Game.Await<PlayerInfoPropertyUI>(PAGE_PLAYER_INFO_PROPERTY);
        PlayedGame.Step(10);
        PlayedGame.Keep("profile");
        Assert.False(MenuManager.Instance.isPageShowed(Message));
        Assert.Equal(PlayerData.Instance.LGData.LegionGuildInfo.legionName, page.Sheet.PlayerLegion.Text);
        foreach (var button in (Button[])[page.ContributionBtn, page.WorldWarUIBtn, page.PrestigeBtn, page.PVPBtn, page.LegionDonateBtn])
        {
            Tap(button);
            var ways = Game.Await<GetWayPanelUI>(PAGE_GET_WAY_MESSAGEBOX_UI);
            PlayedGame.Keep($"profile-{button.Node.Name}");
            // At least one way of earning must be listed. The panel is then closed so that the
            // next button can be tapped.
            Assert.NotNull(ways.Node.GetInChildren<WayItemUI>());
            Close(ways.PageName);
        }

        // The page stays open while the award arrives, so the label has to follow the new value by
        // itself.
        Give(AwardItemType.USER_ATTR, 77, 100004);
        Assert.Equal(Util.GetNumber(Player.PlayerAttributeData.GetUserAttrValue(100004)), page.LegionContributionLabel.Text);
        Give(AwardItemType.EXPLOIT, 5);
        Assert.Equal(Util.GetNumber(Player.Exploit), page.ExploitLabel.Text);
        Recruit(225, level: 60, copies: 2);
        // Two copies joined, yet only the first of the five cards may show class 25: the newcomer
        // leads, and his second copy gets no card.
        Assert.Equal([true, false, false, false, false], page.Sheet.Heroes.Select(static card => card.HeroData.BaseHeroData.Class == 25));
    }

    [Fact]
    public void Another_ruler_is_shown_with_his_strongest_heroes_first()
    {
        var other = Game.World.Look(SampleNames.Ruler, static ruler => ruler.Realm.Rulers.Computers.First().Id);
        MenuHelper.ShowPlayerPropertyPage(other);
        var sheet = Game.Await<PlayerInfoPropertySuccint>(PAGE_PLAYER_INFO_SUCCINT).Sheet;
        PlayedGame.Step(10);
        PlayedGame.Keep("profile-other");
        // Inactive cards are skipped, so a ruler with fewer heroes than cards passes too.
        var powers = sheet.Heroes.Where(static card => card.Node.Active).Select(static card => card.HeroData.GetCurrentPower()).ToList();
        Assert.Equal($"{other}", sheet.PlayerId.Text);
        // An empty list would count as sorted, so the comparison below needs at least one hero.
        Assert.NotEmpty(powers);
        Assert.Equal(powers.OrderDescending(), powers);
    }

    [Fact]
    public void The_page_of_titles_shows_the_player_s_title_and_his_country_s_emblem()
    {
        Arrange(static ruler => ruler.Record.Title = 3);
        MenuManager.Instance.showPage(PAGE_PLAYER_INFO_TITLE);
        var page = Game.Await<PlayerInfoTitleUI>(PAGE_PLAYER_INFO_TITLE);
        PlayedGame.Keep("profile-title");
        Assert.Equal((Util._T("LOC_TITLE_NAME_3"), "ForceBig5"), (page.TitleName.Text, page.ForceName.SpriteName));
        Close(page.PageName);
        MenuManager.Instance.showPage(PAGE_PLAYER_INFO_FORCE);
        Close(PAGE_PLAYER_INFO_FORCE);
    }
}
