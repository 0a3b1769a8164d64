/*
 * Casts an ultimate skill in a running battle and follows its show, either to the end or to a
 * skip. Cast does the preparation for both tests: it starts the fight, makes the panel usable and
 * taps a button. The tests then check that the battle page and the main camera give way to the
 * show and come back after it.
 */
using Hufu.Battle;
using Hufu.BattleView;
using Hufu.Engine;
using Hufu.Pages.Battle;

namespace Hufu.Play.Tests.Battle;

/// <summary>
/// Tests the animations of the player's ultimate skills. The panel for these skills is hidden in normal battles, so the tests show it themselves.
/// </summary>
public sealed class UltimateShowTests : PlayedBattle
{
    private static SkillManager Ultimates => Battle.Stage.Ultimates;

    private static float EnemyHealth => Fight.Legions.OpponentLegions.Sum(static legion => legion.TotalHealth);

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void The_show_runs_to_its_end_and_gives_the_fight_back(int button)
    {
        Cast(button);
        game.Until(static () => Ultimates.NameEffect.Active);
        PlayedGame.Step(40);
        PlayedGame.Keep($"battle-ultimate-{button}-name");
        game.Until(static () => Ultimates.SkillCamera.IsRunning);
        PlayedGame.Step(50);
        PlayedGame.Keep($"battle-ultimate-{button}-show");
        // During the show its own camera runs, so the battle page and the main camera must both be
        // off.
        Assert.Equal((false, false), (FightPage.IsShowed, Battle.Stage.Director.MainCamera.IsRunning));
        game.Until(static () => !Ultimates.IsCastingSkill);
        PlayedGame.Step(60);
        PlayedGame.Keep($"battle-ultimate-{button}-after");
        // The time scale must be back at 1 as well, or the fight would go on at the wrong speed.
        Assert.Equal((true, true, 1), (FightPage.IsShowed, Battle.Stage.Director.MainCamera.IsRunning, Time.Scale));
    }

    [Fact]
    public void A_skipped_show_strikes_at_once_and_only_once()
    {
        Cast(0);
        Battle.CurrentState = GameState.GAME_STATE_PAUSE;
        var skip = Page<BattleUISkillSkip>(BattleUIType.BATTLE_UI_SKILL_SKIP);
        // Measured before the skip. If the enemies had 50000, they must have 47000 after 400
        // steps, with a tolerance of 1. A second strike of the same strength would leave 44000 and
        // fail.
        var before = EnemyHealth;
        game.Until(() => skip.IsShowed);
        Tap(skip.SkipButton);
        Assert.Equal((false, true), (skip.IsShowed, FightPage.IsShowed));
        PlayedGame.Step(400);
        Assert.Equal(before - 3000, EnemyHealth, 1f);
    }

    private void Cast(int button)
    {
        Meet(Champions);
        MarchOut();
        Charge();
        var panel = FightPage.PlayerSkillPanel;
        panel.Node.Active = true;
        panel.SetPower(GameBattleConfig.MAX_POWER);
        // Gives the button to the player's own force, so that each of the three can be cast. Full
        // power and a countdown of 0 remove the other obstacles before the tap.
        panel.Buttons[button].Force = Player.ForceId;
        panel.Buttons[button].StartCountDown(0);
        PlayedGame.Step(2);
        Tap(panel.Buttons[button]);
        Assert.True(Ultimates.IsCastingSkill);
    }
}
