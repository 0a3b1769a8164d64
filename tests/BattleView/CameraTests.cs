/*
 * Moves the battle camera through its scripted flights, the player's steering and the shake, and
 * compares its position before and after. The constructor places a fresh stage for each test, and
 * the tests read the camera through Eye. Run advances only frames, while BattlePreview.FightUntil
 * and BattlePreview.Step also advance the fight, so the choice between them decides whether the
 * battle goes on during a wait.
 */
namespace Hufu.BattleView.Tests;

/// <summary>Tests the automatic camera moves and the player's control of the camera.</summary>
public sealed class CameraTests : StageTest
{
    private readonly BattleStage stage;

    public CameraTests() => stage = BattlePreview.Stand("BattlePlain");

    private CameraManager Director => stage.Director;

    private Vector3 Eye => Director.MainCamera.Node.Position;

    [Fact]
    public void A_touch_cuts_the_opening_short_and_it_still_ends_over_the_formation()
    {
        var formation = Eye;
        var fades = 0;
        var ends = 0;
        Director.Fading += _ => fades++;
        Director.OnStartCinemaFinished += () => ends++;
        Director.PlayStartCinema();
        // The second touch comes 0.6 seconds after the first. It must neither start another fade
        // nor raise the end event again, so both counters have to stay at 1.
        for (var touches = 0; touches < 2; touches++)
        {
            InputQueue.Post(new TouchEvent(0, TouchPhase.Began, default));
            InputQueue.Post(new TouchEvent(0, TouchPhase.Ended, default));
            Run(0.6);
        }

        Run(2.3);
        Assert.Equal((1, 1, false), (fades, ends, Director.IsPlaying));
        Assert.Equal(formation, Eye);
    }

    [Fact]
    public void The_camera_returns_from_the_view_of_the_routes_to_where_the_player_had_moved_it()
    {
        stage.Steering.move(50, 0);
        Assert.Equal(0, Eye.X);
        BattlePreview.FightUntil(stage, 1);
        stage.Steering.move(50, 0);
        var left = Eye;
        Director.PlayGameToRoute();
        Run(1.6);
        Assert.Equal(380, Director.MainCamera.ToInterface(new Vector3(0, 0, stage.Fight!.Field.Size.Z / 2)).Y, 2f);
        Director.PlayRouteToGame();
        Run(1.6);
        Assert.Equal(left, Eye);
    }

    [Fact]
    public void The_camera_stays_where_the_player_has_left_it()
    {
        BattlePreview.FightUntil(stage, 8);
        stage.Steering.zoom(zoomOut: false, 1000);
        stage.Steering.move(150, -60);
        var left = Eye;
        for (var step = 0; step < 13 * 30; step++)
            BattlePreview.Step(stage);

        // Hits shake the camera slightly, so it may have moved a little.
        Assert.True(Vector3.Distance(left, Eye) < 2);
    }

    [Fact]
    public void The_overview_refuses_a_second_switch_on_its_way_and_zooming_stops_at_the_bounds()
    {
        BattlePreview.FightUntil(stage, 1);
        var steering = stage.Steering;
        steering.zoom(zoomOut: false, 1000);
        var lowest = Eye;
        // At the lowest height, zooming in further must not slide the camera sideways either, so
        // the whole position is compared and not only the height.
        steering.zoom(zoomOut: false, 50);
        Assert.Equal(steering.CameraHeightMin, lowest.Y, 0.01f);
        Assert.True(Vector3.Distance(lowest, Eye) < 0.01f);

        steering.switchMode();
        Run(0.5);
        // This call comes 15 frames into the flight and must be ignored. If it turned the camera
        // back, the camera would not be at EagelCamPosition 0.7 seconds later.
        steering.switchMode();
        Run(0.7);
        Assert.Equal(steering.EagelCamPosition, Eye);
        Assert.All(stage.Legions.LegionInofs.Where(static info => info.Node.Active), static info => Assert.Equal(Vector3.One, info.HeroNode.LocalScale));
        steering.switchMode();
        Run(1.2);
        Assert.True(Vector3.Distance(lowest, Eye) < 0.01f);
    }

    [Fact]
    public void The_overview_asked_for_during_a_flight_does_not_keep_the_camera_in_the_air()
    {
        Director.PlayBattleBegin(fastBegin: true);
        Run(0.3);
        stage.Steering.switchMode();
        Run(2);
        Assert.Equal(AreaCameraController.Mode.FREE, stage.Steering.CurrentMode);
    }

    [Fact]
    public void A_shake_that_is_ended_early_leaves_the_picture_in_its_place()
    {
        var rest = Eye;
        stage.Shaker.Shake(0.02f, 1);
        Run(0.2);
        Assert.NotEqual(rest, Eye);
        // Switching the shaker off in the middle of the shake must restore the position at once,
        // because no frame runs before the comparison.
        stage.Shaker.Enabled = false;
        Assert.Equal(rest, Eye);
    }
}
