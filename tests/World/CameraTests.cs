/*
 * Checks the world camera, the land shown around it and the reader of visibility files. The camera
 * is static and shared, so the constructor shows the world and places the camera over the same
 * point at level 1 before each test. Level changes and glides need time, which the tests give them
 * with Run, in seconds. FocusToPosition takes effect without it. The visibility test reads its
 * data from strings and needs no camera.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.World;

namespace Hufu.World.Tests;

public sealed class CameraTests : WorldTest
{
    private static readonly Vector3 middle = new(2500, 0, 2500);

    public CameraTests()
    {
        WorldPreview.Show();
        Camera.init(middle, 1);
    }

    [Fact]
    public void The_camera_centres_its_target_and_stays_inside_the_map_and_above_the_land()
    {
        var seen = Camera.WorldCamera.ToViewport(middle);
        Assert.Equal((0.5f, 0.5f), (MathF.Round(seen.X, 2), MathF.Round(seen.Y, 2)));

        for (var level = 0; level < Camera.CameraConfigs.Count; level++)
        {
            var config = Camera.CameraConfigs[level];
            foreach (var corner in (Vector3[])[new(-900, 0, -900), new(9000, 0, 9000), middle, new(1841, 0, 3049)])
            {
                // The first two targets lie far out, so their positions must be limited to the
                // range of the level. The height is compared with the land 80 units further along
                // Z and must exceed it by at least 50.
                var place = Camera.GetCameraPosition(corner, level);
                Assert.InRange(place.X, config.XMin, config.XMax);
                Assert.InRange(place.Z, config.ZMin, config.ZMax);
                Assert.True(place.Y >= config.Y && place.Y >= HeightField.Current.HeightAt(place.X, place.Z + 80) + 50);
            }
        }
    }

    [Fact]
    public void The_camera_reports_when_it_enters_and_leaves_an_area()
    {
        var told = new List<string>();
        var aside = middle + new Vector3(600, 0, 0);
        // The area lies around the place where the camera itself will be while it looks at aside,
        // because the camera's position and not its target decides whether it is inside.
        new Node("Area") { LocalPosition = Camera.GetCameraPosition(aside, Camera.CameraLevel) }.Add(new LockCameraArea { Size = new Vector3(100) });
        Camera.LevelMarker.OnEnterCameraLockArea.Add(_ => told.Add("in"));
        Camera.LevelMarker.OnExitCameraLockArea.Add(_ => told.Add("out"));
        // The step of one unit stays inside the area, which is 100 wide, so it must not report a
        // second entry. The way back to the middle leaves it.
        foreach (var place in (Vector3[])[aside, aside + Vector3.UnitX, middle])
            Camera.FocusToPosition(place);
        Assert.Equal(["in", "out"], told);
        Assert.Equal(Camera.Node.Position, Camera.LevelMarker.Position);
    }

    [Fact]
    public void Levels_change_one_after_another_within_a_second()
    {
        var told = new List<string>();
        Camera.ChangeLevelBegin.Add((isPlayer, _) => told.Add($"begin {isPlayer}"));
        Camera.ChangeLevelEnd.Add(() => told.Add("end"));
        // The first call starts the change from level 1 to 2. The other two come while it is still
        // running and are dropped, so one begin and one end are told.
        Camera.nextLevel(triggerBySelf: true);
        Camera.nextLevel(triggerBySelf: true);
        Camera.prevLevel(triggerBySelf: true);
        Run(0.5);
        Assert.Equal((2, 2), (Camera.CameraLevel, Camera.WidestLevel));
        Run(1);
        Assert.Equal(["begin True", "end"], told);
        Assert.Equal(Camera.CurrentConfig.Fov, Camera.WorldCamera.FieldOfView, 0.001f);

        // Level 2 is the widest, so this call changes nothing. The next one would lead back to
        // level 1, but a frozen camera ignores it.
        Camera.nextLevel(triggerBySelf: true);
        Camera.WorldCameraMode = CameraMode.FREEZE;
        Camera.prevLevel(triggerBySelf: true);
        Assert.Equal(2, Camera.CameraLevel);
    }

    [Fact]
    public void A_glide_ends_at_its_place_and_calls_back_once()
    {
        var ended = 0;
        Camera.MoveToPosition(middle + new Vector3(400, 0, 0), () => ended++);
        Camera.MoveToPosition(middle, () => ended += 10);
        // The first glide is still running, so neither the second glide nor this jump may replace
        // it. The callbacks add different amounts: a final count of 1 proves that the second one
        // didn't run.
        Camera.FocusToPosition(middle);
        Run(0.25);
        Assert.InRange(Camera.Node.Position.X, 2510, 2890);
        Run(0.5);
        Assert.Equal((2900, 1), (MathF.Round(Camera.Node.Position.X), ended));
    }

    [Fact]
    public void The_camera_follows_the_player_until_somebody_moves_it()
    {
        Camera.WorldCameraMode = CameraMode.FOLLOW_PLAYER;
        Run(0.1);
        Assert.Equal(Camera.GetCameraPosition(WorldManager.Player!.Position, 1), Camera.Node.Position);
        // A requested move ends the following by itself: the mode becomes DRAG_MODE, and the
        // camera stays at the middle.
        Camera.MoveToPosition(middle);
        Run(2);
        Assert.Equal(CameraMode.DRAG_MODE, Camera.WorldCameraMode);
        Assert.Equal(2500, Camera.Node.Position.X, 0.1f);
    }

    [Fact]
    public void Only_the_land_in_sight_is_shown()
    {
        var land = TerrainStreamManager.Instance;
        WorldPreview.Look(0, 1);
        var near = Shown();
        WorldPreview.Look(2, 1);
        var far = Shown();
        Assert.True(near.IsProperSubsetOf(far));
        Assert.InRange(far.Count, 20, 120);
        WorldPreview.Look(0, 9);
        Assert.False(near.Overlaps(Shown()));

        // Copies the names into a new set, so that near keeps its blocks after the next look
        // changes which of them are active.
        HashSet<string> Shown() => [.. land.Node.Children.Where(static block => block.Active).Select(static block => block.Name)];
    }

    [Fact]
    public void Unreadable_lines_of_a_visibility_file_are_ignored()
    {
        // The line for cell 0,0 comes before the size of the grid is known, so its block 5 is
        // dropped. The line without a colon does no harm to those around it.
        var file = PVSConfigFile.Read("pvs:0,0|0|5\nnx:2\nnz:2\nlevel:1\ngrid:100\nmin:0,0,-100\nnote\npvs:0,1|9|12,13\npvs:1,1|0|\npvs:5,5|0|1\n");
        Assert.Empty(file.getBlockIds(0, 0));
        Assert.Equal((1, 100f), (file.Level, file.GridSize));
        file = PVSConfigFile.Read("nx:2\nnz:2\ngrid:100\nmin:0,0,-100\npvs:0,1|9|12,13\npvs:1,1|0|\npvs:5,5|0|1\n");
        Assert.Equal([12, 13], file.getBlockIds(0, 1));
        Assert.Empty(file.getBlockIds(1, 1));
        Assert.Empty(file.getBlockIds(-1, 9));
        // The smallest corner is (0, 0, -100) and a cell is 100 wide. Z gives (20 + 100) / 100 =
        // 1.2, so cell 1. X lies 40 before the grid and is moved into cell 0.
        Assert.Equal((0, 1), file.CellAt(new Vector3(-40, 0, 20)));
    }
}
