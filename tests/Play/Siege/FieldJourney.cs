using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.LocalServer.Sieges;
using Hufu.Pages.Siege;
using Hufu.SiegeField;
using Hufu.Tables;

namespace Hufu.Play.Tests.Sieges;

/// <summary>Base of tests that look at the field of a siege. The player's troop is where the test puts it, and no other troop moves.</summary>
public abstract class FieldJourney : SiegeJourney
{
    protected static WorldWarSceneForce Model => Controller.MyForces[Own.UID];

    protected static WorldWarSceneCameraController View => Controller.CameraController;

    protected static WorldWarSceneUI Hud => PlayedGame.Find<WorldWarSceneUI>(Const.Menu.PAGE_WORLD_WAR_SCENE);

    protected static IEnumerable<int> Route => Controller.Path.Select(static block => block.BlockId);

    /// <summary>Returns the id of a block.</summary>
    protected static int At(int column, int row) => column * 20 + row + 1;

    /// <summary>Returns whether an effect with this name is on the field.</summary>
    protected static bool Shows(string name) => All<Effect>().Exists(effect => effect.Node.Name == name);

    protected static bool IsInChat(string text) =>
        Player.GetChannelMessages(NetMsg.ChatType.SystemChat).Any(line => line.Message.Contains(text));

    protected static List<T> All<T>()
        where T : Component => Controller.Node.AllBelow<T>();

    /// <summary>Enters a siege in which the player has a single troop.</summary>
    /// <param name="block">Id of the hexagon of the map where the troop stands.</param>
    /// <param name="kind">Kind of the troop's soldiers.</param>
    protected void EnterAt(int block, uint map = Plain, SoldierType kind = SoldierType.SOLDIER_INFANTRY)
    {
        StageWar(map);
        ClearField();
        OnField(field =>
        {
            var team = field.Agents.Single();
            field.Withdraw(team);
            field.Enlist(new Agent
            {
                Lord = team.Lord, Side = team.Side, Hero = team.Hero, Kind = kind, Block = block,
                Soldiers = team.FullStrength, Brought = team.Brought, FullStrength = team.FullStrength,
            });
        });
        EnterSiege();
        AssertMapIsTheTable();
    }

    /// <summary>Adds a troop that never moves.</summary>
    /// <param name="strength">Number of soldiers, as a multiple of the player's troop.</param>
    private protected void Post(Side side, int block, int strength = 1, SoldierType kind = SoldierType.SOLDIER_INFANTRY) => OnField(field => field.Enlist(new Agent
    {
        Side = side, Duty = Duty.Stand, Block = block, Kind = kind, Hero = field.Agents[0].Hero, Soldiers = strength * field.Par, FullStrength = strength * field.Par,
        Lord = field.Fighters.FindIndex(fighter => fighter.Side == side),
    }));

    /// <summary>Selects the player's troop and draws a route over the given blocks.</summary>
    protected void Paint(params int[] blocks)
    {
        Select();
        Touch(TouchPhase.Began, Own.CurrentBlock);
        foreach (var block in blocks)
            Touch(TouchPhase.Moved, block);
        Touch(TouchPhase.Ended, blocks[^1]);
        game.Settle();

        static void Touch(TouchPhase phase, int block)
        {
            InputQueue.Post(new TouchEvent(0, phase, PlaceOf(block)));
            PlayedGame.Step();
        }
    }

    protected void Confirm() => Tap(game.Await<WorldWarSceneCountDownUI>(Const.Menu.PAGE_WORLD_WAR_SCENE_COUNT_DOWN).MoveBtn);

    /// <summary>Selects the player's troop by tapping its card.</summary>
    protected WorldWarSceneBlockOperationUI Select()
    {
        if (IsUp(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION))
            Back(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION);
        Tap(Hud.GetAgent(Own.UID)!);
        var orders = game.Await<WorldWarSceneBlockOperationUI>(Const.Menu.PAGE_WORLD_WAR_BLOCK_OPERATION);
        PlayedGame.Step(10);
        return orders;
    }

    /// <summary>Selects the player's troop and picks its target.</summary>
    protected void SendTo(int block)
    {
        Tap(Select().MoveBtn);
        TapBlock(block);
    }

    protected void SwitchView()
    {
        Tap(Hud.SwitchBtn);
        game.Until(static () => !View.IsTweening);
        game.Settle();
    }

    private static void AssertMapIsTheTable()
    {
        var map = WorldWarScenePath.Instance!;
        var rows = WorldWarScenePathPathTable.Instance.filter(row => row.SceneID == War.WorldWarSceneId);
        Assert.Equal(rows.Count, map.Blocks.Count);
        Assert.All(rows, row =>
        {
            Assert.Equal(row.Connection.Order(), map.BlockConnection[row.ID].Order());
            Assert.Equal((row.TerrainType, row.BuildingType != 0), ((int)Block(row.ID).TerrainType, Controller.Buildings.ContainsKey(row.ID)));
            Assert.Same(Block(row.ID), map.BlockAt(Block(row.ID).Position + new Vector3(9, 0, -9)));
        });

        // The camera must look from the player's side of the map (row 1) towards the enemy's side (row 18).
        Assert.True(Vector3.Dot(Block(At(10, 18)).Position - Block(At(10, 1)).Position, View.MainCamera.Forward) > 0);
    }
}
