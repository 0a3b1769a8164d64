/*
 * Plays battles through the game's pages and checks the screens that follow the fight. Each test
 * first prepares the player's record on the local server, then starts a battle and goes through it
 * with shared steps such as MarchOut and Charge. After that it reads the result page or waits for
 * the page that must open next. Two of the tests also cut the connection, so the sequel has to
 * arrive in spite of that.
 */
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.State;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Battle;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Battle;

/// <summary>Tests what happens after a battle: an adventure ends, heroes gain levels, or the player gets advice after a defeat.</summary>
public sealed class SequelTests : PlayedBattle
{
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void A_won_or_skipped_adventure_ends_with_its_talk_and_pays(bool isSkipped, bool losesLink)
    {
        var army = NewAdvEventTable.Instance.find(static row => row.SubType == NewAdvEventSubType.ARMY_BATTLE)!;
        Arrange(player => player.Get<Adventures>().Begin(army.GroupID, army));
        NetHelper.reqAdvInfo(1);
        game.Settle();
        var adventure = Player.AdvDataNew.getEvent(army.GroupID, army.ID)!;
        Player.AdvDataNew.AdvEventDealWith(adventure, isDialogEnd: false);
        SkipTalk();
        Assert.True(game.Await<BattleInfoUI>(InfoPage).AdvTip.Active);
        if (isSkipped)
        {
            Tap(Engage().SkipBtn);
        }
        else
        {
            MarchOut();
            Charge();
            // The link breaks twice: first during the fight, then while the victory page is open.
            // The case with both flags true is left out because a skipped battle never gets here.
            if (losesLink)
            {
                game.LoseLink();
                game.Await(VictoryPage);
                game.LoseLink();
            }

            GoHome(VictoryPage);
        }

        game.Await(PAGE_DIALOG);
        // The number of lines in the talk isn't fixed here, so each check taps once more until the
        // award page is up.
        game.Until(static () =>
        {
            PlayedGame.Tap(0, 0);
            return Hufu.Game.Ui.MenuManager.Instance.isPageShowed(PAGE_BAG_USE_ITEM);
        });
        game.Await(PAGE_BAG_USE_ITEM);
        Assert.Null(Player.AdvDataNew.getEvent(adventure.WareId, adventure.EventId));
    }

    [Fact]
    public void Levels_are_gained_on_the_victory_page()
    {
        var hero = Player.FormationSetting[0, 4]!;
        var level = Player.PlayerLevel;
        var heroLevel = hero.HeroLevel;
        Arrange(player =>
        {
            // Both values stay one point below the next level: if the table asks for 500, the
            // record gets 499. Any gain of at least one point then raises the level.
            player.Record.Exp = (uint)PlayerLevelUpTable.Instance.findByLevel(level + 1)!.Exp - 1;
            player.Heroes.Find((ulong)hero.UID)!.Exp = (uint)HeroLevelUpTable.Instance.findByLevel(heroLevel + 1)!.Exp - 1;
        });
        Meet(Rabble);
        MarchOut();
        Charge();
        game.See(Util._T("LOC_UI_BATTLE_VICTORY"));
        var page = Hufu.Engine.Scenes.FindComponent<BattleResultWinUI>()!;
        // The page must still show the old levels here, and the new ones only after the tap. Shown
        // reads the texts anew at each call.
        Assert.Equal((LevelText(level), LevelText(heroLevel)), Shown());
        PlayedGame.Tap(0, -460);
        game.Await(VictoryPage);
        Assert.Equal((LevelText(level + 1), LevelText(heroLevel + 1)), Shown());
        game.LoseLink();
        GoHome(VictoryPage);
        game.Await(PAGE_LEVEL_UP);

        (string, string) Shown() => (page.PveInfoPanel.PlayerInfo.Level.Text, page.AllyHeros[4].Level.Text);

        static string LevelText(int number) => Util.Fill("LOC_UI_COMMON_LEVEL", number);
    }

    [Theory]
    [InlineData(0, PAGE_HERO_LIST)]
    [InlineData(1, PAGE_TEAM)]
    [InlineData(2, PAGE_CAMP)]
    public void The_advice_after_a_defeat_opens_its_page_in_the_world(int advice, string page)
    {
        Meet(Champions);
        MarchOut();
        Retreat(FormationPage.RetreatButton);
        // The number of the advice is also its place among the children of OptionsRoot.
        PlayedGame.Tap(game.Await<BattleResultLoseUI>(DefeatPage).OptionsRoot.Node.Children[advice]);
        game.Await(page);
    }
}
