/*
 * Plays a quest against bandits through its stages: the ride, the talk, the information page, the
 * team page, the formation, the fight and the result. The tests leave this path at different
 * points, by closing a page, by skipping the battle or by tapping too early, and check what the
 * player then has. RideToBandits leads as far as the information page, and Engage goes on from
 * there to the team page. Amounts are read before a battle so that its costs and awards can be
 * compared.
 */
using Hufu.Battle;
using Hufu.Engine;
using Hufu.Game.Startup;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer.Quests;
using Hufu.Pages.Battle;
using Hufu.Pages.Common;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Battle;

/// <summary>Tests a quest against bandits, from the march to the reward.</summary>
public sealed class BanditTests : PlayedBattle
{
    [Fact]
    public void Bandits_are_met_and_beaten_and_nothing_of_the_battle_is_left_in_the_next()
    {
        RideToBandits();
        game.Await(InfoPage);
        PlayedGame.Keep("battle-enemy");
        var provisions = Player.Provisions;
        var coins = Player.NormalMoney;
        var leader = Player.FormationSetting[0, 0]!;
        // Keeps level and experience together, because after a rise in level the experience alone
        // doesn't tell whether the hero has grown.
        var grown = (leader.HeroLevel, leader.HeroExp);
        var team = Engage();
        PlayedGame.Keep("battle-team");
        // The back key is pressed along with the tap, and the march must go on regardless.
        PlayedGame.TapAndEscape(team.StartButton.Node);
        AwaitFormation();
        PlayedGame.Keep("battle-formation");
        Assert.Equal(provisions - 200, Player.Provisions);

        Charge();
        BattleResultWinUI? victory = null;
        // Takes the page as soon as it's among the shown panels, since its animation is examined
        // before the page is awaited.
        game.Until(() => (victory = MenuManager.Instance.ShowPanels.OfType<BattleResultWinUI>().FirstOrDefault()) != null);

        // The page first fills the bars with the heroes' experience, and then enlarges the heroes.
        game.Until(() => victory!.AllyHeros[0].Node.LocalScale.X > 1);
        Assert.StartsWith($"{leader.HeroExp}/", victory!.AllyHeros[0].ExpNum!.Text);
        game.Await(VictoryPage);
        PlayedGame.Keep("battle-victory");
        Assert.NotEqual(grown, (leader.HeroLevel, leader.HeroExp));
        Assert.True(PlayedGame.Sees($"+{Player.NormalMoney - coins}"));
        Assert.True(Bandits.CanSubmit());

        GoHome(VictoryPage);
        SkipTalk();
        game.Until(static () => WorldManager.Player!.IsMoving);

        Meet(Rabble);
        MarchOut();
        // The new battle must begin afresh, with its own two enemy legions and the clock at zero.
        Assert.Equal((GameState.GAME_STATE_FORMATION, 2, 0f), (Fight.State, Fight.Legions.OpponentLegions.Count, Fight.Time));
        // Losses from the first battle must not carry over. Health may differ from the maximum by
        // 1 at most, to allow for rounding.
        Assert.All(Fight.Legions.MyLegions, static legion => Assert.Equal(legion.MaxSoldiersHealth, legion.SoldiersHealth, 1f));
    }

    [Fact]
    public void The_bandits_talk_stays_until_the_player_taps()
    {
        // The bandits have two different talks. Choose the one in which the player gives an answer.
        Arrange(static ruler => ruler.Get<QuestLog>().Own((ulong)Bandits.UID).Data.Dialog = 1);
        SetOutForBandits();
        game.Until(static () => MenuManager.Instance.isPageShowed(PAGE_DIALOG));
        var talk = PlayedGame.Find<DialogUI>(PAGE_DIALOG);
        // The words are read only when the tip is up, so that the text is complete and any later
        // change means that the talk has moved on.
        game.Until(() => talk.Tip.Active);
        var words = talk.DialogContent.Text;
        PlayedGame.Step(600);
        Assert.Equal(words, talk.DialogContent.Text);
        PlayedGame.Tap(0, 150);
        Assert.NotEqual(words, talk.DialogContent.Text);
        SkipTalk();
        game.Until(static () => MenuManager.Instance.isPageShowed(InfoPage));
    }

    /// <summary>The player is still tapping a skill when the result page appears. This tap must not close the page.</summary>
    [Fact]
    public void A_tap_that_was_meant_for_a_skill_leaves_the_spoils_on_the_screen()
    {
        Meet(Rabble);
        MarchOut();
        Charge();
        // Waits for the very moment at which the page counts as shown, because the early tap has
        // to fall right after it.
        game.Until(static () => MenuManager.Instance.getPageState(VictoryPage) == MenuPanel.Status.SHOW);
        TapUnseeing();
        PlayedGame.Step(5);
        Assert.Equal(MenuPanel.Status.SHOW, MenuManager.Instance.getPageState(VictoryPage));
        // After these further frames the same kind of tap does close the page, so the early one
        // was ignored only because of its timing.
        PlayedGame.Step(40);
        TapUnseeing();
        game.UntilMainScreen();

        static void TapUnseeing()
        {
            // Sets the input's unseen time to the limit before tapping, so that both taps are made
            // under the same condition.
            UiInput.UnseenSeconds = Startup.SecondsToSee;
            PlayedGame.TapOn(700, -400);
        }
    }

    [Fact]
    public void Closing_the_bandits_page_sends_the_player_home_and_a_skipped_battle_pays()
    {
        RideToBandits();
        PlayedGame.Tap(game.Await<BattleInfoUI>(InfoPage).CloseButton);
        // A city id above zero means that the player has arrived in a city and is no longer on the
        // road.
        game.Until(static () => Player.CurrentCityId > 0);
        game.Settle();

        RideToBandits();
        // Turning back is tried at the team page too, this time with the back key. It must also
        // lead home.
        Engage();
        PlayedGame.Escape();
        game.Until(static () => Player.CurrentCityId == Player.CampCityId);
        game.Settle();

        RideToBandits();
        var provisions = Player.Provisions;
        PlayedGame.TapAndEscape(Engage().SkipBtn.Node);
        SkipTalk();
        game.Await(PAGE_BAG_USE_ITEM);
        // A skipped battle costs the same 200 provisions as one that is fought, and it fulfils the
        // quest.
        Assert.Equal((true, provisions - 200, false), (Bandits.CanSubmit(), Player.Provisions, MenuManager.Instance.isPageShowed(TeamPage)));
    }
}
