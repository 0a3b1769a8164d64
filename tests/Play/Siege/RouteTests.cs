/*
 * Sends forces over a field with a river, woods and barriers and compares the routes with what the
 * kind of soldier can cross. Paint draws a route block by block for Confirm to send, while SendTo
 * and TapBlock name only the target and leave the way to be found. Route then holds the blocks
 * that are still ahead. The tutorial's siege takes its orders through Controller.FakeServer, which
 * must be gone when a real siege follows.
 */
using System.Numerics;
using Hufu.Game.Core;
using Hufu.Game.Sieges;
using Hufu.Game.Tutorial;
using Hufu.Game.State;
using Hufu.SiegeField;
using Hufu.Tables;

namespace Hufu.Play.Tests.Sieges;

/// <summary>
/// Checks that troops only get routes over ground that they can walk on, whether the player draws the route or only picks the target.
/// </summary>
public sealed class RouteTests : FieldJourney
{
    /// <summary>
    /// In column 7, the river fills rows 8 and 9, between bank in row 7 and farBank in row 10.
    /// </summary>
    private static readonly int bank = At(7, 7), farBank = At(7, 10);
    private static readonly int[] water = [At(7, 8), At(7, 9)];

    [Fact]
    public void Men_on_foot_go_round_by_the_ford_and_stop_half_way()
    {
        EnterAt(bank, River);
        Paint(water[0]);
        Assert.Empty(Route);
        // Touching water adds nothing, but the force must stay selected so that the player can go
        // on drawing.
        Assert.Same(Model, Controller.MySelectedForce);
        Assert.False(Controller.IsPickable(Block(water[0])));

        // Moving the finger back from (10, 7) to (9, 7) removes (10, 7) from the route. The block (8, 9) isn't added, because it is water.
        Paint(At(8, 7), At(9, 7), At(10, 7), At(9, 7), At(9, 8), At(8, 9), At(9, 8), At(9, 9));
        // The second visit to (9, 8) adds nothing either, because the refused water block left (9,
        // 8) as the last one of the route.
        Assert.Equal([At(8, 7), At(9, 7), At(9, 8), At(9, 9)], Route);
        Keep("siege-route-painted");
        Confirm();
        game.Until(() => Model.CurrentBlock.BlockId == At(8, 7));
        // Blocks leave the route at its front as they are reached, so three of the four remain
        // after (8, 7).
        Assert.Equal([At(9, 7), At(9, 8), At(9, 9)], Route);
        Keep("siege-route-walked");

        Tap(Select().StopBtn);
        Tick(2);

        // Soldiers on foot can't go into the water, so the player has to choose another target.
        SendTo(water[0]);
        Assert.True(PlayedGame.Sees(Util._T("LOC_ERROR_CODE_InvalidBlock")));
        // The refusal doesn't end the choice of a target, so a tap alone is enough to name the
        // next one.
        TapBlock(farBank);
        game.Until(() => Own.CurrentBlock == At(9, 9));
        Assert.Equal(farBank, Own.Path[^1]);
        Assert.DoesNotContain(Own.Path, block => Block(block).TerrainType == WorldWarSceneTerrainType.RIVER);
        Tap(Select().StopBtn);
        // This leaves the force time to walk on if the order to stop had no effect. It must still
        // be on (9, 9) afterwards, in defence and without a route.
        Tick(12);
        Assert.Equal((At(9, 9), WorldWarSceneForceState.STATE_DEFENCE), (Own.CurrentBlock, Own.ForceState));
        Assert.Empty(Route);

        Back(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION);
        Assert.Null(Controller.MySelectedForce);
        // With no force selected, water is a block like others and can be looked at.
        TapBlock(water[0]);
        Assert.Equal(water[0], Controller.SelectedBlock!.BlockId);
    }

    [Fact]
    public void Elephants_wade_but_keep_out_of_woods_and_barriers()
    {
        EnterAt(bank, River, SoldierType.SOLDIER_ELEPHANT);
        // Asks the path finder directly, always from bank and for elephants. An empty result means
        // that there is no way, which must also be the answer for the start itself and for the id
        // 0.
        int[] Way(int to) => [.. Controller.PathFinder.GeneratePath(WorldWarScenePath.Instance!, bank, to, Own.AgentSoldierType)];
        Assert.All((int[])[bank, At(13, 6), At(5, 5), At(9, 0), 0], closed => Assert.Empty(Way(closed)));
        Assert.Contains(At(10, 13), Way(At(9, 14)));

        SendTo(farBank);
        Assert.Equal([.. water, farBank], Route);
        game.Until(() => Model.CurrentBlock.BlockId == water[0]);
        Keep("siege-wading");
        game.Until(() => Model.CurrentBlock.BlockId == farBank);
        Assert.Empty(Route);
        Assert.True(Vector3.Distance(Model.Flag.Position, Block(farBank).Position) < 1);
    }

    [Fact]
    public void The_tutorial_is_fought_without_a_battle_server()
    {
        SiegeEntry.EnterSimulated();
        AwaitField();

        // Remove the tutorial's lesson in this siege, so that the test can command freely. The tutorial has its own tests.
        PlayedGame.Find<TutorialControllerBase>("TutorialWorldWarSceneMove").Node.Destroy();
        game.Until(() => !Controller.CameraController.IsTweening);
        Assert.Equal((At(9, 0), Player.TeamSetting[0]!.GetTotalSoldier(), 20_000), (Own.CurrentBlock, Own.Health, War.Force2Soldiers));
        Assert.All(War.BlockStates.Values, static block => Assert.Equal(0, block.TeamNumber));
        Keep("siege-tutorial");
        Paint(At(9, 1), At(9, 2), At(9, 3));
        Confirm();
        game.Until(() => Own.CurrentBlock == At(9, 2));
        var first = Engine.Time.Now;
        // The pause is read on arrival at (9, 2), because it belongs to the wait that begins
        // there. With a pause of 5, the force must reach (9, 3) after 5 + 1 = 6, within 0.1.
        var pause = Own.MoveCdTime;
        game.Until(() => Own.CurrentBlock == At(9, 3));
        Assert.InRange(pause, 3, 7);
        Assert.Equal(pause + 1, Engine.Time.Now - first, tolerance: 0.1);

        // Close the page and send the troop to the next block. The troop's marker on the map must move there too.
        Back(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION);
        Controller.FakeServer!.ReqMyAgentMove([At(9, 4)]);
        game.Until(() => Model.CurrentBlock.BlockId == At(9, 4));
        // Single fails if the old block still shows a marker of the player's troop as well as the
        // new one.
        Assert.Equal(Controller.BlockPanel.MarkerOf(At(9, 4)), Assert.Single(All<WorldWarSceneBlockInfo>(), IsOwn));

        var stronghold = At(10, 10);
        SendTo(stronghold);
        game.Until(() => Model.CurrentBlock.BlockId == stronghold);
        Assert.Equal(WorldWarSceneForceType.FORCE_1, Controller.Buildings[stronghold].ForceType);
        Assert.True(Model.IsBuff);
        // A barn and a barrack change hands when the troop arrives, but a tower stays with the
        // opponent. Each building is looked up among those that FORCE_2 still holds.
        foreach (var (kind, falls) in new[] { (WorldWarSceneBuildingType.BARN, true), (WorldWarSceneBuildingType.BARRACK, true), (WorldWarSceneBuildingType.TOWER, false) })
        {
            var building = War.BuildingStates.Values.First(state => state.BuildingType == kind && state.Occupied == WorldWarSceneForceType.FORCE_2);
            Controller.FakeServer.ReqMyAgentMove([building.BlockId]);
            game.Until(() => Own.CurrentBlock == building.BlockId);
            Assert.Equal(falls, building.Occupied == WorldWarSceneForceType.FORCE_1);
        }

        Assert.Equal((10_000, 20_000), (War.Force1Soldiers, War.Force2Soldiers));
        Assert.InRange(War.LeftTime, 3300, 3590);
        Keep("siege-tutorial-stronghold");

        SiegeEntry.Leave();
        game.UntilMainScreen();
        StageWar();
        EnterSiege();
        Assert.Null(Controller.FakeServer);
        // The stronghold was taken in the tutorial. In the real siege it must belong to nobody
        // again.
        Assert.Equal(WorldWarSceneForceType.FORCE_NONE, Controller.Buildings[stronghold].ForceType);

        // The player's own marker is known by a hero whose team number is shown. Inactive markers
        // don't count.
        static bool IsOwn(WorldWarSceneBlockInfo marker) => marker.Node.ActiveInTree && marker.Heroes.Any(static hero => hero.TeamIndex.Node.Active);
    }
}
