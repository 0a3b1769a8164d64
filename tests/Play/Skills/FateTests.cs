/*
 * Checks the fate pages against teams that are set up on the server. Most tests begin with Seat,
 * which fixes who is in the home troop, then open a page through OpenFates or the page of teams
 * and change the team by taps. The results are read from the open pages and, through
 * ClassesOnServer, from the server. Pages pile up as they open, so the tests close them from the
 * top down.
 */
using System.Numerics;
using Hufu.Game.Core;
using Hufu.Game.Heroes;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.LocalServer.Heroes;
using Hufu.LocalServer.Teams;
using Hufu.Pages.Heroes;
using Hufu.Pages.Skills;
using Hufu.Pages.Teams;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Tests the pages about fates. A fate is a bonus for certain heroes who are in the same team.</summary>
public sealed class FateTests(PlayedRuler game) : RosterTest(game)
{
    private const string Fates = PAGE_HERO_FATE_UI;
    private const string Details = PAGE_FATE_DETAIL_UI;
    private const string Troops = PAGE_TROOP_SETTING_UI;
    /// <summary>
    /// Index of the troop at home. Seat empties the indexes 0 to 3 below it and fills this one.
    /// </summary>
    private const int Home = 4;
    private const int LiuBei = 1;
    private const int GuanYu = 2;
    private const int ZhangFei = 3;

    /// <summary>
    /// Reads the troop anew at each use. OfType drops places without a hero and keeps the order, so
    /// the expected arrays must list the classes in the order of their seats.
    /// </summary>
    private int[] ClassesOnServer =>
        Game.World.Look(SampleNames.Ruler, static ruler => new Troop(ruler, Home).Places.OfType<NetMsg.HeroInfo>().Select(hero => Recruiting.Card(ruler, hero).Class).ToArray());

    [Fact]
    public void A_hero_s_fates_are_judged_team_by_team()
    {
        // With only these two at home all fates stay grey there, while the second tab judges the
        // same hero by another team and finds two of his five fates active.
        Seat(LiuBei, GuanYu);
        var page = OpenFates(Player.IsGetHeroByClass(LiuBei)!);
        Assert.Equal(new FateTeam(FateTeamType.TEAM, Home), page.Team);
        Assert.All(page.FateLists, static plaque => Assert.True(plaque.Plaque.Gray));
        Tap(page.Partners[0]);
        Game.See(Util._T("LOC_UI_FONT_FATE_HASED_TEAM_IN"));
        PlayedGame.Keep("fates-grey");

        Tap(page.Tabs[1]);
        Assert.Equal([false, true, false, true, true], page.FateLists.Select(static plaque => plaque.Plaque.Gray));
        // A fate is active only when nobody is missing: the first shows three coloured heads, the
        // second has one grey head out of two and is therefore grey itself.
        Assert.Equal([false, false, false], ArePortraitsGray(page.FateLists[0]));
        Assert.Equal([false, true], ArePortraitsGray(page.FateLists[1]));
        Assert.Contains(Util._T("LOC_UI_HEROFATEUI_FATE_TAKE_EFFECT"), page.FateResultState.Text);
        PlayedGame.Step(120);
        PlayedGame.Keep("fates");
        Tap(page.FateLists[3]);
        Tap(page.Partners[0]);
        // Where the tap on the partner leads depends on the roster: a hero he lacks opens the page
        // on ways to get him, one he owns opens the troop settings.
        Close(Player.IsGetHeroByClass(8) == null ? PAGE_GET_WAY_MESSAGEBOX_UI : Troops);

        // Choosing another member changes the hero but must keep the chosen team, hence the check
        // of both in one pair.
        Tap(page.Members[3]);
        Assert.Equal((4, FateTeamType.PVE), (page.Hero.BaseHeroData.Class, page.Team.Kind));
        Assert.Equal((4, new Vector3(0, -254, 0)), (page.Fates.Count, page.FateLists[3].Node.LocalPosition));
        PlayedGame.Keep("fates-four");
    }

    [Fact]
    public void A_hero_in_no_team_has_only_grey_fates_unless_he_is_presented()
    {
        var hero = Recruit(25);
        var page = OpenFates(hero);
        Assert.Equal((false, true), (page.EditBtn.Node.ActiveInTree, page.FateLists[0].Plaque.Gray));
        Assert.Equal(28, page.Fates[0].ID);
        PlayedGame.Keep("fates-alone");
        Close(Fates);
        MenuHelper.ShowPropDetailPage(hero.BaseHeroData.ID, AwardItemType.HERO);
        var beneath = Game.Await<MenuPanel>(PAGE_FEAST_HERO);
        // Opened as a presentation, the same hero's fate is coloured though he is in no team, and
        // a tap on a partner must not offer ways to get him. The page must also lie above the
        // whole page it was opened from.
        MenuManager.Instance.showPage(Fates, new HeroFateInitData(hero, isSpecially: true));
        Game.Await(Fates);
        Assert.True(page.Depth > beneath.MaxDepth);
        Tap(page.Partners[0]);
        Assert.Equal((false, false), (page.FateLists[0].Plaque.Gray, MenuManager.Instance.isPageShowed(PAGE_GET_WAY_MESSAGEBOX_UI)));
    }

    [Fact]
    public void A_partner_is_brought_in_and_a_member_taken_out_and_every_page_follows()
    {
        Seat(LiuBei, GuanYu, 4);
        var fates = OpenFates(Player.IsGetHeroByClass(LiuBei)!);
        Tap(fates.Partners[1]);
        Tap(Game.Await<TroopSettingUI>(Troops).FateBtn);
        var page = Game.Await<FateDeatillInfoUI>(Details);
        Assert.Equal(14, page.FateDatas[0].ID);
        PlayedGame.Keep("fate-details");

        // The third seat is freed first and then given to the missing partner, which completes one
        // fate. The fates page lying beneath was not reopened, so its colour shows that it follows
        // the change by itself.
        Tap(page.Tabs[2].DeleteBtn);
        BringIn(page, ZhangFei);
        Assert.Equal(Util.Fill("LOC_UI_FONT_SANS_FATE_DETAIL_UNLOCK_NUMBER", 1), page.Tabs[2].FateUnlockNum.Text);
        Close(Details);
        Close(Troops);
        Assert.False(fates.FateLists[0].Plaque.Gray);
        Assert.Equal([LiuBei, GuanYu, ZhangFei], ClassesOnServer);

        Close(Fates);
        Close(HeroPage);
        // A card must carry the ribbon exactly when its hero is in a team; TeamOf gives a negative
        // number for a hero in none.
        Assert.All(Cells<HeroListHeroEntry>(PlayedGame.Find<OwnedTab>(Roster).CardWrapContent), static card =>
            Assert.Equal(Player.TeamOf(card.HeroData.UID) >= 0, card.FormationInfo!.Tags.Any(static tag => tag.Node.Active && tag.SpriteName == "RibbonTeam")));
    }

    [Fact]
    public void The_page_of_teams_saves_what_was_changed_and_leadership_sets_a_limit()
    {
        Seat(LiuBei, GuanYu, 4);
        Tap(PlayedGame.Find<MenuPanel>(PAGE_MAIN).Node.AllBelow<Door>().Single(static door => door.Page == PAGE_TEAM));
        var teams = Game.Await<TeamUI>(PAGE_TEAM);
        Tap(teams.Teams[Home]);
        PlayedGame.Step(30);
        Tap(teams.InfoPanel.FateBtn);
        var page = Game.Await<FateDeatillInfoUI>(Details);
        Tap(page.Tabs[2].DeleteBtn);

        // The level is kept, because lowering it to 1 also lowers the limit on the team. The
        // partner is then refused and the seat stays empty, and raising the level again brings up
        // a page that must be dismissed before the next tap.
        var level = (uint)Player.PlayerLevel;
        Arrange(static ruler => ruler.Record.Level = 1);
        BringIn(page, ZhangFei);
        Game.See(Util._T("LOC_UI_FORMATION_SETTING_OVERLIMITNUM"));
        Assert.False(page.Tabs[2].Node.Active);
        Arrange(ruler => ruler.Record.Level = level);
        Dismiss(PAGE_LEVEL_UP);
        Tap(page.CloseButton);
        // Read only after the page was closed: the removal has reached the server, the refused
        // hero has not.
        Assert.Equal([LiuBei, GuanYu], ClassesOnServer);
    }

    [Fact]
    public void Every_hero_has_a_fate_and_each_fate_is_known_to_all_whom_it_names()
    {
        Assert.All(HeroHeroClassTable.Instance.filter(static _ => true), static character =>
        {
            Assert.InRange(character.Fate.Length, 1, 5);
            // Compares both tables in both directions and in order. A fate that names heroes 1 and
            // 2 must stand in the lists of both, at the place its row has in the fate table.
            Assert.Equal(EffectFateTable.Instance.filter(fate => fate.HeroIds.Contains(character.ID)).Select(static fate => fate.ID), character.Fate);
        });
        // A share is written as a percentage, 0.05 as "+5%", and a fixed amount as it is, while
        // the middle entry must give no text. The words before the plus sign are cut off and so
        // not compared.
        Assert.Equal(["+5%", "+150"], new EffectFateData { effects = ["1:0.05:0", "999:1:0", "1:0:150"] }.EffectTexts().Select(static text => text[text.IndexOf('+')..]));
    }

    private void Dismiss(string page)
    {
        MenuManager.Instance.hidePage(page, isTransition: false);
        Game.Settle();
    }

    /// <summary>Puts these heroes into the troop that is at home, and empties all other troops.</summary>
    private void Seat(params int[] classes) => Arrange(ruler =>
    {
        // The other troops are emptied first, so a hero who sat in one of them is free when the
        // home troop is filled. Each class must belong to a hero the player already owns.
        for (var team = 0; team < Home; team++)
            new Troop(ruler, team).Seat([]);
        new Troop(ruler, Home).Seat([.. classes.Select(static heroClass => (ulong)Player.IsGetHeroByClass(heroClass)!.UID)]);
    });

    /// <summary>
    /// Unused heads of a plaque are inactive and are left out, so the length of the result is the
    /// number of heroes in the fate.
    /// </summary>
    private static IEnumerable<bool> ArePortraitsGray(FatePlaque plaque) =>
        plaque.Heads.Where(static head => head.Node.Active).Select(static head => head.Gray);

    private HeroFateUI OpenFates(LocalHeroData hero)
    {
        Tap(OpenHero(hero).HeroFateBtn);
        return Game.Await<HeroFateUI>(Fates);
    }

    private void BringIn(FateDeatillInfoUI page, int heroClass)
    {
        // Each row holds several heads, so the rows are flattened before the search. The hero must
        // appear in a fate shown on the page, otherwise First throws. The selection page closes
        // even when the hero is refused, so the wait suits both outcomes.
        Tap(Cells<FateDeatilTemplete>(page.FateWrapContent).SelectMany(static row => row.Templete).First(head => head.Node.Active && head.Character.ID == heroClass));
        Tap(Game.Await<HeroSelectUI>(PAGE_HERO_SELECT_UI).OkButton);
        Game.AwaitGone(PAGE_HERO_SELECT_UI);
    }
}
