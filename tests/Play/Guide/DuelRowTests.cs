/*
 * Plays the tutorial's training duel, which is row 24 in track 1 and row 9 in track 2, and checks
 * what comes before, during and after it. A player from BeginAt acts on the tutorial until a
 * condition holds. Several tests use that condition or the Before callback to record what is on
 * the screen along the way, and compare the record afterwards.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Pages.Duel;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>
/// Checks the duel in the tutorial: it is explained, gives one award, and completes its lesson. Tests this in every variant of the tutorial.
/// </summary>
public sealed class DuelRowTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(24, 1)]
    [InlineData(9, 2)]
    public void The_training_duel_is_fought_and_its_award_shown(uint row, uint track)
    {
        var player = game.BeginAt(row, track);
        var steps = 0;
        player.Before = _ => PlayedGame.Keep($"guide-{row:00}-{++steps:00}");
        player.UntilDone((int)row);
        Assert.True(PlayerData.Instance.TutorialId >= row);
        Assert.Null(PlayerData.Instance.LimitEventAward);
    }

    /// <summary>
    /// The tutorial must not lead the player out of the camp while the page with the award is open. The clouds that cover the screen on the way out
    /// would block the player's taps on this page.
    /// </summary>
    [Fact]
    public void The_guide_leads_nowhere_while_the_award_is_being_read()
    {
        var player = game.BeginAt(24);
        Util.EnterCamp(null);
        game.Await(PAGE_CAMP);
        player.Until(static () => MenuManager.Instance.getPageState(PAGE_BAG_USE_ITEM) == MenuPanel.Status.SHOW);
        // The check runs in every frame, because clouds that show only briefly would be missed by
        // a single look at the end.
        for (var frame = 0; frame < 300; frame++)
        {
            PlayedGame.Step();
            Assert.False(UILoadingCloud.Instance!.AnimationController.Active || !MenuManager.Instance.isPageShowed(PAGE_CAMP));
        }

        // Once the award is taken, the guide does leave the camp. This proves that it was the open
        // page that held it back.
        game.TakeAward();
        game.AwaitGone(PAGE_CAMP);
    }

    [Theory]
    [InlineData(24, 1)]
    [InlineData(9, 2)]
    public void The_hero_who_asks_for_the_training_duel_is_the_opponent_in_it(uint row, uint track)
    {
        var player = game.BeginAt(row, track);
        var speaker = "";
        player.Before = _ =>
        {
            // Only the first speaker is kept; later dialogs find the name already filled in and
            // don't replace it.
            if (speaker == "" && Scenes.FindComponent<TutorialDialogEntry>() is { Node.ActiveInTree: true } talk)
                speaker = talk.NameLabel.Text;
        };
        player.Until(static () => VSUIPanel.Instance is { OpponentHero.Node.ActiveInTree: true });
        Assert.NotEmpty(speaker);
        Assert.Equal(speaker, VSUIPanel.Instance!.OpponentHero.HeroName.Text);
    }

    [Fact]
    public void Who_joins_after_the_duel_is_seen_before_the_first_chapter_opens()
    {
        var player = game.BeginAt(24);
        var seen = new List<string>();
        // Records the order of the foremost pages. A page is added only when it differs from the
        // last entry, so A, A, B, A becomes A, B, A. With no page open, the entry is an empty
        // text.
        player.Until(() =>
        {
            var foremost = MenuManager.Instance.ShowPanels.Where(static page => !ScreenChange.IsAside(page.PageName)).MaxBy(static page => page.Depth)?.PageName ?? "";
            if (seen.LastOrDefault() != foremost)
                seen.Add(foremost);
            Assert.False(foremost == PAGE_BAG_USE_ITEM && MenuManager.Instance.isPageShowed(PAGE_GET_HERO), "An award lies over the hero.");
            return foremost == PAGE_GOAL_CHAPTER_OPEN;
        });
        Assert.True(seen.Contains(PAGE_GET_HERO), string.Join(", ", seen));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_duel_s_lesson_ends_with_the_player_s_first_attack_or_with_the_duel(bool attacks)
    {
        var player = game.BeginAt(9, 2);
        // During the lesson the attack button hangs below the tutorial's page instead of its usual
        // parent.
        player.Until(static () => VSUIPanel.Instance is { } screen && screen.Input1Button.Node.GetInParents<TutorialControllerBase>() != null);
        PlayedGame.Keep("guide-duel-attack");
        var screen = VSUIPanel.Instance!;
        var duel = VSController2.Instance!;
        if (attacks)
            PlayedGame.Tap(screen.Input1Button.Node);
        // The button's return to ButtonRoot marks the end of the lesson. After a tap the duel must
        // still be going on; without one, the button comes back only when the duel has ended.
        game.Until(() => screen.Input1Button.Node.IsBelow(screen.ButtonRoot));
        Assert.Equal(!attacks, duel.Data.IsEnd);
        // The first input is read only after the round counter has moved on: ATTACK if the player
        // tapped, otherwise NONE.
        game.Until(() => duel.CurrentRound > 0);
        Assert.Equal(attacks ? VSInputType.ATTACK : VSInputType.NONE, duel.GetInput(isLeft: true, 0));
        player.UntilDone(9);
    }
}
