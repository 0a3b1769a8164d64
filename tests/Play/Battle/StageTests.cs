/*
 * Runs one battle from the opening shots to the fall of a hero and checks the picture and the
 * camera on the way. The stages of the battle must come in this order, since the same drag that
 * does nothing before the charge has to move the camera after it. Eye is the camera's position,
 * read anew at each use.
 */
using System.Numerics;
using Hufu.Battle;
using Hufu.BattleView;
using Hufu.Engine;
using Hufu.Game.Levels;
using Hufu.Pages.Battle;

namespace Hufu.Play.Tests.Battle;

/// <summary>Tests how the battlefield looks, and the player's control of the camera.</summary>
public sealed class StageTests : PlayedBattle
{
    private static BattleStage Stage => Battle.Stage;

    private static Vector3 Eye => Stage.Director.Node.Position;

    [Fact]
    public void The_opening_runs_through_and_the_player_steers_only_once_the_fight_has_begun()
    {
        Meet(Champions);
        Tap(Engage().StartButton);
        game.Until(static () => GamePlay.Instance?.Logic != null && !LevelLoader.IsLoadingLevel && Stage.Director.IsPlaying);
        for (var shot = 0; shot < 3; shot++)
        {
            PlayedGame.Step(52);
            PlayedGame.Keep($"stage-opening-{shot}");
        }

        game.Until(static () => FormationPage.IsShowed);
        PlayedGame.Keep("stage-formation");

        // The two health bars at the top have the same scale, so their widths show which side has more health.
        var (own, enemy) = (FormationPage.ForceInfo.MyForce.Track, FormationPage.ForceInfo.OpponentForce.Track);
        // With 2000 health against the enemy's 3000, the enemy's bar must be 1.5 times as wide.
        // The next check makes sure that the sides differ, because equal bars would prove little.
        Assert.Equal(HealthOf(Fight.Legions.OpponentLegions) / HealthOf(Fight.Legions.MyLegions), enemy.Width / own.Width, 0.01f);
        Assert.NotEqual(own.Width, enemy.Width);

        var before = Eye;
        PlayedGame.Drag(new Vector2(0, 100), new Vector2(200, 100));
        Assert.Equal(before, Eye);

        Charge();
        game.Until(static () => Fight.Time > 9);
        // Takes the point of the ground under the middle of the screen. After the drag, the same
        // point must appear within 30 units of where the finger stopped, so the ground follows the
        // finger.
        var grabbed = Stage.Places.GroundAt(default)!.Value;
        PlayedGame.Drag(default, new Vector2(150, 60));
        Assert.InRange(Vector2.Distance(new Vector2(150, 60), Stage.Director.MainCamera.ToInterface(grabbed).AsVector2()), 0, 30);
        PlayedGame.Drag(new Vector2(150, 60), default);
        // Turns the wheel far enough to reach the lowest height, where the camera must stop
        // exactly.
        for (var notch = 0; notch < 20; notch++)
            InputQueue.Post(new WheelEvent(1, default));
        PlayedGame.Step(2);
        Assert.Equal(Stage.Steering.CameraHeightMin, Eye.Y, 0.01f);
        PlayedGame.Keep("stage-near");

        Tap(FightPage.ChangeCameraModeButton);
        game.Until(static () => !Stage.Steering.IsCameraMoving);
        game.Until(static () => Fight.Legions.All.Exists(static legion => !legion.IsSummoned && !legion.Hero.IsAlive));
        game.Until(static () => Stage.Reports.Shown.Any(static line => line.DeadMark.Active));
        game.Settle();
        PlayedGame.Keep("stage-overview");
        // A fallen legion must also lose its sign over the field.
        Assert.Contains(Stage.Legions.LegionInofs, static info => !info.Legion.IsAlive && !info.Node.Active);

        static float HealthOf(IEnumerable<LegionControllerBase> legions) => legions.Sum(static legion => legion.TotalHealth);
    }
}
