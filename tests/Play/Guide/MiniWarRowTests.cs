/*
 * Plays row 39 of track 2, in which the tutorial opens a mini war, teaches the orders and then
 * lets the player command alone. The tests wait on GuidedPlayer.CommandsAlone, which is false
 * during the lesson on orders, true after it, and null when neither applies. From there they end
 * the war through EndMiniWar, interrupt the game, change the siege on the local server or press
 * the back key. Most then let the player continue, to see whether the tutorial finds its way.
 */
using Hufu.Engine;
using Hufu.Game.Levels;
using Hufu.Game.Sieges;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer.Sieges;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>
/// Tests the tutorial's first mini war. The tutorial starts the war and helps the player to command their troops. After a defeat, the player has to
/// repeat the war. After a victory, the tutorial continues.
/// </summary>
public sealed class MiniWarRowTests : IDisposable
{
    private readonly PlayedGame game = new();

    private static bool AreOrdersOpen => MenuManager.Instance.getPageState(PAGE_WORLD_WAR_BLOCK_OPERATION) == MenuPanel.Status.SHOW;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_lost_mini_war_is_begun_again_and_a_won_one_completes_the_row()
    {
        var player = game.BeginAt(39, track: 2);
        var steps = 0;
        player.Before = _ => PlayedGame.Keep($"guide-39-{++steps:00}");
        player.Until(static () => GuidedPlayer.CommandsAlone == true);
        game.EndMiniWar(isWon: false);
        // Shows that the defeat led back to the opening page. Only then is CommandsAlone awaited
        // again, since it could still be true from the lost war.
        player.Until(static () => MenuManager.Instance.isPageShowed("TutorialMiniWarN1"));
        player.Until(static () => GuidedPlayer.CommandsAlone == true);
        game.EndMiniWar(isWon: true);
        player.UntilDone(39);
        game.Until(static () => MenuManager.Instance.isPageShowed(PAGE_MAIN) && !LevelLoader.IsLoadingLevel);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_mini_war_that_was_left_by_a_trouble_is_led_to_its_end(bool isLink)
    {
        var player = game.BeginAt(39, track: 2);
        player.Until(static () => GuidedPlayer.CommandsAlone == true);
        game.Interrupt(isLink);
        // Also waits for loading to finish, so that the war is not ended while the level is still
        // being restored.
        player.Until(static () => !LevelLoader.IsLoadingLevel && GuidedPlayer.CommandsAlone == true);
        game.EndMiniWar(isWon: true);
        player.UntilDone(39);
    }

    [Fact]
    public void Whoever_comes_back_while_the_force_marches_is_not_asked_for_an_order()
    {
        var player = game.BeginAt(39, track: 2);
        player.Until(static () => GuidedPlayer.CommandsAlone == true);
        game.Interrupt(isLink: false);
        player.Until(static () => !LevelLoader.IsLoadingLevel && GuidedPlayer.CommandsAlone == true);
        // Single requires exactly one own force, which must still be marching after the return.
        Assert.Equal(WorldWarSceneForceState.STATE_MOVE, Assert.Single(WorldData.Instance.WorldWarScene.MyForces.Values).ForceState);
    }

    [Fact]
    public void After_a_talk_that_interrupts_the_lesson_on_orders_it_begins_again()
    {
        var player = game.BeginAt(39, track: 2);
        player.Until(static () => GuidedPlayer.CommandsAlone == false && AreOrdersOpen);
        game.World.Arrange(static realm =>
        {
            var field = realm.Get<Siege>(WorldData.Instance.WorldWarScene.WorldWarId).Field!;
            // Withdraws the agents that are not led. FindAll collects them in a separate list
            // first, so withdrawing cannot disturb the loop.
            field.Agents.FindAll(static agent => agent.Duty != Duty.Led).ForEach(field.Withdraw);
        });
        game.World.Pass(TimeSpan.FromSeconds(2));
        game.Await(PAGE_DIALOG);
        player.Until(static () => GuidedPlayer.CommandsAlone == true);
    }

    [Fact]
    public void The_back_key_does_nothing_in_the_lesson_and_asks_afterwards_whether_to_leave()
    {
        var player = game.BeginAt(39, track: 2);
        player.Until(static () => GuidedPlayer.CommandsAlone == false && AreOrdersOpen);
        PlayedGame.Escape();
        game.Settle();
        // The orders must stay open and no question may appear; comparing both as a pair reports
        // both values on failure.
        Assert.Equal((true, false), (AreOrdersOpen, MenuManager.Instance.isPageShowed(PAGE_MESSAGEBOX_CONFIRM)));

        player.Until(static () => GuidedPlayer.CommandsAlone == true && !MenuManager.Instance.IsTaken(PAGE_DIALOG));
        // An open orders page would take the next back key for itself, so it is closed first. Only
        // then does the key bring up the question whether to leave.
        if (AreOrdersOpen)
        {
            PlayedGame.Escape();
            game.Settle();
        }

        PlayedGame.Escape();
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
        PlayedGame.Keep("back-in-field");
        // Here the back key closes the question without leaving, so the war can still be won
        // below.
        PlayedGame.Escape();
        game.AwaitGone(PAGE_MESSAGEBOX_CONFIRM);
        game.EndMiniWar(isWon: true);
        player.UntilDone(39);
    }

    [Fact]
    public void Whoever_loses_the_link_during_the_lesson_on_orders_is_taught_again()
    {
        var player = game.BeginAt(39, track: 2);
        player.Until(static () => GuidedPlayer.CommandsAlone == false);
        game.Interrupt(isLink: true);
        // Waits for null first. Otherwise the false left over from before the interruption would
        // end the next wait at once.
        player.Until(static () => GuidedPlayer.CommandsAlone == null);
        player.Until(static () =>
        {
            Assert.False(LevelLoader.Instance.LevelName.StartsWith("WorldWar") && MenuManager.Instance.isPageShowed(PAGE_DIALOG), "Only the next talk brings the lesson back.");
            return GuidedPlayer.CommandsAlone == false;
        });
    }

    [Fact]
    public void The_list_of_mini_wars_leads_to_the_choice_of_teams()
    {
        var player = game.BeginAt(39, track: 2);
        game.Await("TutorialMiniWarN1");
        var lesson = PlayedGame.Find<TutorialControllerBase>("TutorialMiniWarN1");
        // Replaces the lesson's last action with the one that starts the battle, so that following
        // the lesson leads to the choice of teams.
        lesson.ActionList[^1] = lesson.Node.Add<Hufu.Pages.Tutorial.TutorialActionStartBattle>();
        // Stops as well when the lesson is gone, so that a missing page fails at the assertion
        // below and not in an endless wait.
        player.Until(() => lesson.Alive() == null || MenuManager.Instance.isPageShowed(PAGE_PLAYER_RESOURCE_CHOOSE));
        Assert.True(MenuManager.Instance.isPageShowed(PAGE_PLAYER_RESOURCE_CHOOSE));
        Assert.True(MenuManager.Instance.isPageShowed(PAGE_MINI_WORLD_WAR_TEAM));
    }
}
