/*
 * Sends taps, drags and wheel steps to a running siege and checks what they do to the camera, the
 * selection and the open pages. EnterAt comes first, because the later steps need the player's
 * force on the field. Where the place of an input matters, the test centres the view on a block,
 * lets a frame pass and asks PlaceOf where the block is on the screen, so that input and
 * expectation use the same camera.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Tutorial;
using Hufu.LocalServer.Sieges;
using Hufu.SiegeField;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;
using static Hufu.Game.Core.Const.TutorialGuide;

namespace Hufu.Play.Tests.Sieges;

/// <summary>Tests how the player controls the map of a siege with taps, drags and the mouse wheel.</summary>
public sealed class FieldTouchTests : FieldJourney
{
    private static readonly int post = At(9, 7), ahead = At(9, 8), beside = At(10, 7), foes = At(9, 10);

    [Fact]
    public void A_slow_hand_moves_the_view_and_no_route_is_painted_through_another_page()
    {
        EnterAt(post);
        View.FocusOnPosition(Block(post).Position);
        PlayedGame.Step();
        var seen = PlaceOf(post);
        PlayedGame.Drag(new Vector2(-300, -100), new Vector2(-240, -100), frames: 20);
        PlayedGame.Step(20);
        // The hand moves 60 in 20 frames, only 3 in each. The block must end up more than 60
        // farther to the right, so the view has to go on a little beyond the hand, while the
        // height stays the same.
        Assert.True(PlaceOf(post).X > seen.X + 60);
        Assert.Equal(seen.Y, PlaceOf(post).Y, tolerance: 1);

        Tap(Select().SoldiersBtn);
        game.Await(PAGE_WORLD_WAR_SCENE_RECOVER);
        // On the open field, a drag from the force to the next block would paint a route. Here the
        // page lies above the field, so neither a route nor the page for choosing a target may
        // result.
        PlayedGame.Drag(PlaceOf(post), PlaceOf(ahead));
        game.Settle();
        Assert.Empty(Route);
        Assert.False(IsUp(PAGE_WORLD_WAR_SCENE_COUNT_DOWN));
    }

    /// <summary>
    /// One block is in the middle, and the others are near the four edges, where the least room is
    /// left for the orders.
    /// </summary>
    [Theory]
    [InlineData(9, 7)]
    [InlineData(9, 1)]
    [InlineData(9, 17)]
    [InlineData(2, 9)]
    [InlineData(16, 9)]
    public void The_orders_stand_around_the_force_and_whole_on_the_screen(int column, int row)
    {
        EnterAt(At(column, row));
        var page = Select();
        PlayedGame.Step(20);
        Keep($"siege-orders-{column}-{row}");
        var force = Controller.CameraController.MainCamera.ToInterface(Model.Flag.Position).AsVector2();
        // The page's root must be 100 above the place where the flag appears on the screen, within
        // a tolerance of 1.
        Assert.InRange(Vector2.Distance(force + new Vector2(0, 100), page.InfoRoot.LocalPosition.AsVector2()), 0, 1);
        Assert.All((Widget[])[page.BtnRoot, page.Teams[0].Node.Get<Widget>()!, page.TeamAgentUI.Node.Get<Widget>()!], piece =>
        {
            var area = Rect.Around(piece.Node.World.Translation.AsVector2(), new Vector2(piece.Width, piece.Height));
            // Two opposite corners are enough: if both are on the screen, so is the whole
            // rectangle. The force itself must stay uncovered.
            Assert.True(Engine.Screen.Shows(new Vector2(area.X, area.Y)) && Engine.Screen.Shows(new Vector2(area.Right, area.Top)));
            Assert.False(area.Contains(force));
        });
    }

    [Fact]
    public void The_wheel_goes_nearer_and_farther_and_neither_the_ground_under_the_mouse_nor_the_soldiers_leave_it()
    {
        EnterAt(post);
        Post(Side.Defender, foes);
        Tick();
        View.FocusOnPosition(Block(post).Position);
        PlayedGame.Step();
        var mouse = PlaceOf(beside);
        // A step of 1 leads to the near view, Level 0, and a step of -1 back to Level 1. The order
        // matters, because the siege opens in the far view.
        foreach (var steps in (int[])[1, -1])
        {
            InputQueue.Post(new WheelEvent(steps, mouse));
            PlayedGame.Step();
            Assert.True(View.IsTweening);
            // The condition also checks the forces each time it is asked, so the test notices
            // troops that vanish only in the middle of the change and are back at its end.
            game.Until(static () =>
            {
                Assert.All((WorldWarSceneForce[])[Model, Controller.Garrisons.Standing[foes]], static force => Assert.True(force.Node.ActiveInTree));
                return !View.IsTweening;
            });
            Assert.Equal(steps > 0 ? 0 : 1, View.Level);
            Assert.All((WorldWarSceneForce[])[Model, Controller.Garrisons.Standing[foes]], force => Assert.Equal(steps > 0, force.Look.IsBottom));
            Assert.InRange(Vector2.Distance(mouse, PlaceOf(beside)), 0, 8);
        }
    }

    /// <summary>
    /// Seen from above, a building's roof or a troop's soldiers can cover the block behind them. A tap there must select the building or the troop,
    /// not the block behind.
    /// </summary>
    [Fact]
    public void A_tap_on_a_siege_s_field_selects_what_is_visible_there_and_not_the_block_behind_it()
    {
        EnterAt(post);
        var tower = Controller.Buildings.Values.First(static building => building.BuildingType == WorldWarSceneBuildingType.TOWER);
        View.FocusOnPosition(tower.Node.Position);
        PlayedGame.Step();
        var roof = Above(tower.Node.Position, 0.9f * tower.SpecialPosition.LocalPosition.Y);
        // This makes sure that the tap can prove something: the ground behind the roof must belong
        // to another block than the tower.
        Assert.NotEqual(tower.BlockId, View.GroundUnder(roof)!.BlockId);
        PlayedGame.Tap(roof.X, roof.Y);
        game.Settle();
        Assert.Equal(tower.BlockId, Controller.SelectedBlock?.BlockId);

        View.FocusOnPosition(Block(post).Position);
        PlayedGame.Step();
        Assert.Equal(post, View.BlockUnder(PlaceOf(post))!.BlockId);
        Assert.Equal(beside, View.BlockUnder(PlaceOf(beside))!.BlockId);

        static Vector2 Above(Vector3 place, float height) => View.MainCamera.ToInterface(place + Vector3.UnitY * height).AsVector2();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_talk_that_opens_during_a_siege_ends_the_choice_of_a_target(int blocksLookedAt)
    {
        EnterAt(post);
        Tap(Select().MoveBtn);
        game.Await(PAGE_WORLD_WAR_SCENE_COUNT_DOWN);
        // The factor works as a switch. With 0 the id is 0, which names no block, and with 1 it is
        // the id of ahead. The check below turns a missing selection into 0 in the same way.
        SiegePreview.Tell(new() { WorldWarId = WarId, Dialogid = { 160 }, Blockid = { (uint)(blocksLookedAt * ahead) } });
        game.Await(PAGE_DIALOG);
        Assert.False(IsUp(PAGE_WORLD_WAR_SCENE_COUNT_DOWN));
        Assert.Equal(blocksLookedAt * ahead, Controller.SelectedBlock?.BlockId ?? 0);
        Assert.Null(Controller.MySelectedForce);
    }

    [Fact]
    public void A_guide_lets_a_tap_through_to_its_block_only()
    {
        EnterAt(post);
        View.FocusOnPosition(Block(post).Position);
        Game.Ui.MenuManager.Instance.showPage(PAGE_WORLD_WAR_SCENE_COLLIDER);
        game.Await(PAGE_WORLD_WAR_SCENE_COLLIDER);
        // Nobody listens to the tutorial's events yet, so nothing allows this tap and it must have
        // no effect.
        TapBlock(post);
        Assert.Null(Controller.MySelectedForce);

        List<string> heard = [];
        TutorialSystem.Instance.OnEvent += Allow;
        TapBlock(beside);
        Assert.Null(Controller.SelectedBlock);
        TapBlock(post);
        // The tutorial system is a shared instance. The handler is removed before the checks, so
        // that it doesn't stay behind if one of them fails.
        TutorialSystem.Instance.OnEvent -= Allow;
        Assert.Same(Model, Controller.MySelectedForce);
        Assert.Contains(EVENT_CLICK_WORLD_WAR_MY_FORCE_BLOCK, heard);

        // The handler answers through the event's arguments: it names post as the allowed block,
        // so the tap on beside is held back and the one on post gets through. Events with other
        // arguments are only noted.
        void Allow(string type, string name, EventArgs args)
        {
            heard.Add(name);
            (args as Const.WorldWarSelectBlockArgs)?.BlockId = post;
        }
    }
}
