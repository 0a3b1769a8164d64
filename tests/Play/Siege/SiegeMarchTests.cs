/*
 * Selects troops, draws or picks their routes, and checks both the march on the battle server and
 * what the screen shows meanwhile. An order passes from a tap or a drag to the controller's Path,
 * then through the page that asks for confirmation to the server, and returns as Own.Path with a
 * status update. That is why the tests call Tick or TickUntil after an order before they read the
 * troop's data. Many checks compare positions on the screen, which hold only for the present
 * camera, so the camera is focused and given some frames to rest first. Draw and Send are the two
 * ways to give a troop its goal.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Sieges;
using Hufu.Game.State;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer.Sieges;
using Hufu.Pages.Siege;
using Hufu.SiegeField;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Sieges;

/// <summary>Tests selecting troops and sending them over the field.</summary>
public sealed class SiegeMarchTests : CommandJourney
{
    /// <summary>
    /// The page that asks the player to confirm or cancel a route. It is also up while a target is
    /// being picked.
    /// </summary>
    private const string Question = PAGE_WORLD_WAR_SCENE_COUNT_DOWN;
    /// <summary>
    /// The block of a barn that belongs to the map, used where a test needs a building with a name.
    /// </summary>
    private const int Granary = 185;

    [Fact]
    public void A_route_is_drawn_confirmed_and_given_up_half_way_and_a_target_is_picked()
    {
        Deploy(Middle, Middle);
        var bars = PlayedGame.Find<WorldWarSceneHealthBarUI>(PAGE_WORLD_WAR_SCENE_HEALTH_BAR);
        Assert.Equal(($"{Own.Health}/{Own.HealthMax}", "2"), (Panel.SoldiersLabel.Text, Screen.PlayerInfo.TeamNum.Text));
        TapBlock(Middle);
        var orders = AwaitOrders();
        // Two troops share the block, and the tap takes the one that isn't Own. The card on the
        // page then switches to Own.
        Assert.NotEqual(Own.UID, Controller.MySelectedForce!.UID);
        Tap(orders.Teams.Single(card => card.Force == Own));
        // A selected troop is shown by its panel, and its sign on the map is hidden meanwhile.
        Assert.Equal((true, false), (Panel.Selected.Active, bars.OverForce(Own.UID)!.Node.Active));
        Keep("siege-orders");
        Refused(orders.AttackBtn.Node, "LOC_UI_WORLD_WAR_SCENE_ATTACL_NO_PLAYER");

        Tap(Draw().CancelBtn);
        Tick();
        // Cancelling must clear the drawn route, send nothing to the server and bring back the
        // page with the commands.
        Assert.Equal((0, 0, true), (Controller.Path.Count, Own.Path.Count, IsUp(Orders)));
        var question = Draw();
        Keep("siege-route");
        Tap(question.MoveBtn);
        TickUntil(static () => Own.CurrentBlock == Middle + 1);
        // While the troop marches, the button for moving is hidden and the one for stopping takes
        // its place.
        Assert.Equal((true, true, false), (Screen.TargetSymbol.Active, Panel.MoveSfx.Active, orders.MoveBtn.Node.Active));
        Keep("siege-marching");
        Tap(orders.StopBtn);
        // The route had three blocks and the troop has done one. Fifteen seconds would let it go
        // on if the order to stop had failed.
        Tick(15);
        game.Until(static () => Panel.DefenceSfx.Active);
        Assert.Equal((Middle + 1, false), (Own.CurrentBlock, Screen.TargetSymbol.Active));

        Tap(orders.MoveBtn);
        Keep("siege-pick");
        Tap(game.Await<WorldWarSceneCountDownUI>(Question).CancelTipBtn);
        // Giving up the choice of a target also drops the selection, so the sign over the troop
        // comes back.
        Assert.Equal((null, true), (Controller.MySelectedForce, bars.OverForce(Own.UID)!.Node.Active));
        Tap(Select().MoveBtn);
        TapBlock(Middle + 21);
        TickUntil(static () => Own.CurrentBlock == Middle + 21);
        Back(Orders);
        Assert.Null(Controller.MySelectedForce);
    }

    [Fact]
    public void Beside_an_empty_enemy_camp_a_force_rests_until_it_marches_in()
    {
        const int Camp = 211;
        Deploy(Camp - 1);
        OnField(static field =>
        {
            var camp = field.WorksOn(Camp)!;
            // Hands the camp to the enemy without putting a troop there, so there is a hostile
            // building nearby but nobody to fight.
            camp.Side = Side.Defender;
            field.News.Works.Add(Camp);
        });
        Tick(5);
        var orders = Select();
        Keep("siege-beside-camp");
        Assert.Equal((true, false), (Panel.DefenceSfx.Active, Panel.BattleSfx.Active));
        Refused(orders.AttackBtn.Node, "LOC_UI_WORLD_WAR_SCENE_ATTACL_NO_PLAYER");
        PlayedGame.Step(60);
        var answer = PlayedGame.Find<Pages.Common.ChatIndicatorPanel>(PAGE_CHAT_INDICATOR).TooFastIndicator;
        // The refusal must be fully visible and share no area with the buttons below it.
        Assert.Equal((1, 0), (answer.Alpha, Bounds.Of(orders.BtnRoot, answer.Node).Shared(answer.Area)));
        Keep("siege-no-attack");
        Send(Camp);
        TickUntil(static () => Own.CurrentBlock == Camp);
        // Nobody defends the camp, so marching in is enough to take it.
        Assert.Equal(WorldWarSceneForceType.FORCE_1, War.GetBuildingState(Camp)!.Occupied);
    }

    [Fact]
    public void The_drawer_of_a_troop_makes_room_for_the_goal_that_is_picked_beside_it()
    {
        Deploy(Middle);
        Select();
        var drawer = Panel.DetailInfo;
        game.Until(() => drawer.Alpha == 1);
        // The place is stored while the panel is still shown. After the command to move, a tap on
        // the same point must reach the map, because the panel makes way.
        var below = drawer.Node.Position.AsVector2();
        Tap(AwaitOrders().MoveBtn);
        PlayedGame.Tap(below.X, below.Y);
        game.Until(() => drawer.Alpha == 0);
        PlayedGame.Step(20);
        Keep("siege-goal-beside-panel");
        Assert.True(Screen.TargetSymbol.Active);
        Tick();
        Tap(AwaitOrders().StopBtn);
        // The panel returns once the troop has been stopped and no goal is left.
        game.Until(() => drawer.Alpha == 1);
    }

    /// <summary>The player can drag the map while a troop is selected.</summary>
    [Fact]
    public void A_drag_looks_around_whatever_is_asked_of_a_troop()
    {
        Deploy(Middle);
        Select();
        LookAround();
        Assert.True(IsUp(Orders));

        // The drag has moved the map away. Draw works with the blocks' places on the screen, so
        // the troop must be brought back into view first.
        Controller.CameraController.FocusOnPosition(Block(Middle).Position);
        PlayedGame.Step(10);
        var question = Draw();
        LookAround();
        // The question has outlived the drag, and confirming it must still start the march.
        Tap(question.MoveBtn);
        TickUntil(static () => Controller.MySelectedForce!.IsMoving);

        // A tap on a marching soldier selects the block that the soldier is going to, not the block that the soldier is leaving.
        var camera = Controller.CameraController;
        var man = Controller.MySelectedForce!.Node.GetInChildren<Engine.Pickable>()!;
        // Projects the middle of the soldier's tappable shape onto the screen, which gives the
        // point where a finger would hit the chest.
        var chest = camera.MainCamera.ToInterface(man.Node.ToWorld(man.Center)).AsVector2();
        Assert.Same(Controller.MySelectedForce!.TargetBlock, camera.BlockUnder(chest));
        LookAround();
        Assert.Equal((Own.UID, true), (Controller.MySelectedForce!.UID, IsUp(Orders)));

        static void LookAround()
        {
            var before = Controller.CameraController.Focus;
            // A drag that begins on the troop's block draws a route. This one begins at a fixed
            // point of the screen and has to move the map instead.
            PlayedGame.Drag(new Vector2(300, 150), new Vector2(300, -150), frames: 12);
            PlayedGame.Step(20);
            Assert.True(Vector3.Distance(before, Controller.CameraController.Focus) > WorldWarScenePath.Instance!.BlockRadius);
        }
    }

    [Fact]
    public void Forces_that_share_a_block_stand_apart_and_the_last_one_takes_its_middle_again()
    {
        Deploy(Middle, Middle, Middle);
        Controller.CameraController.FocusOnPosition(Block(Middle).Position);
        PlayedGame.Step(60);
        Keep("siege-shared-block");
        var places = Flags();
        // Compares each place with the earlier ones only, which covers every pair once. Two flags
        // must be at least half a block's radius apart.
        Assert.All(places, (place, i) => Assert.DoesNotContain(places[..i], other => Vector3.Distance(other, place) < WorldWarScenePath.Instance!.BlockRadius / 2));
        Tap(Screen.SwitchBtn);
        game.Until(static () => Controller.CameraController is { IsTweening: false, Level: 0 });
        Keep("siege-shared-block-near");

        // Teams 1 and 2 go one block on, and team 0 stays behind alone.
        OnField(static field => field.Agents.FindAll(static agent => agent.Team > 0).ForEach(static agent => agent.Path.Add(Middle + 1)));
        TickUntil(static () => War.MyForces.Values.Count(static force => force.CurrentBlock == Middle) == 1);
        PlayedGame.Step(90);
        // The flag must stand exactly in the middle again. Index 0 is the troop that stayed,
        // because Flags sorts by team number.
        Assert.Equal(Block(Middle).Position, Flags()[0]);

        Vector3[] Flags() => [.. War.MyForces.Values.OrderBy(static force => force.LegionIdOrTeamPos).Select(static force => Controller.GetMyForceByUid(force.UID)!.Flag.Position)];
    }

    [Fact]
    public void Buildings_that_stand_close_together_keep_their_names_readable()
    {
        // Two signs are in each other's way when they are closer than both numbers at once. Signs
        // 100 apart sideways and 50 apart in height are fine, because 50 is more than 45.
        const int BarWidth = 136, BarHeight = 45;
        Deploy(Granary);
        Controller.CameraController.FocusOnPosition(Block(Granary).Position);
        PlayedGame.Step(60);
        Keep("siege-names");
        var bars = PlayedGame.Find<WorldWarSceneHealthBarUI>(PAGE_WORLD_WAR_SCENE_HEALTH_BAR);
        // Buildings without a sign and signs that are hidden at the moment are left out.
        var places = War.BuildingStates.Keys.Select(bars.OverBuilding).Where(static bar => bar?.Background.ActiveInTree == true)
            .Select(static bar => bar!.Background.LocalPosition).ToArray();
        // Makes sure that there are enough names in view for the comparison to mean something.
        Assert.True(places.Length > 3);
        Assert.All(places, (place, i) => Assert.DoesNotContain(
            places[..i], other => Math.Abs(other.X - place.X) < BarWidth && Math.Abs(other.Y - place.Y) < BarHeight));

        // A tap on a building's name acts like a tap on the hexagon where the building stands, even if the name is shown over another hexagon.
        var name = bars.OverBuilding(Granary)!.NameLabel.Node.World.Translation;
        Assert.Equal(Granary, Controller.CameraController.BlockUnder(name.AsVector2())!.BlockId);

        // A troop stands on the granary's block. The troop's name must be completely below the granary's name, so that both can be read.
        Assert.True(bars.OverForce(Own.UID)!.Background.LocalPosition.Y < bars.OverBuilding(Granary)!.Background.LocalPosition.Y - BarHeight);
    }

    /// <summary>
    /// When the player commands a troop, panels open over the map. The names of buildings move away from these panels, but must not cover each other.
    /// </summary>
    [Fact]
    public void Names_that_take_other_places_never_lie_over_each_other()
    {
        // A sign that is fainter than this counts as hidden, so two names may cross while one of
        // them fades.
        const float Readable = 0.5f;
        Deploy(Middle);
        var bars = PlayedGame.Find<WorldWarSceneHealthBarUI>(PAGE_WORLD_WAR_SCENE_HEALTH_BAR);
        var signs = War.BuildingStates.Keys.Select(bars.OverBuilding).OfType<WorldWarSceneHealthBarBuilding>().ToArray();
        // Moves the view in seven small steps, so that the panels come to lie over different names
        // each time.
        for (var row = -3; row <= 3; row++)
        {
            Select();
            Controller.CameraController.FocusOnPosition(Block(Middle + row).Position);
            Watch();
            Draw(PlaceOf(Middle + 2));
            Watch();
            Back(Question);
        }

        // Checks that names don't cover each other for more than a few frames. A name that finds no free space needs this time to fade out.
        void Watch()
        {
            const int LongestFade = 3;
            var covered = 0;
            // Watches 240 frames in a row, because an overlap may show up only while the names are
            // moving.
            for (var frame = 0; frame < 60 * 4; frame++)
            {
                PlayedGame.Step();
                var seen = signs.Where(static sign => sign.Background.ActiveInTree && sign.Background.Get<Engine.Widget>()!.Alpha > Readable)
                    .Select(static sign => Engine.Rect.Around(sign.NameLabel.Node.World.Translation.AsVector2(), new Vector2(120, 30))).ToArray();
                // Counts frames in a row in which any two names overlap, and starts again at 0
                // after a frame without an overlap. Three such frames are allowed, and the fourth
                // fails the test.
                covered = seen.Index().Any(name => Array.Exists(seen[..name.Index], name.Item.Overlaps)) ? covered + 1 : 0;
                Assert.True(covered <= LongestFade);
            }
        }
    }

    [Theory]
    [InlineData(-230, 290)]
    [InlineData(-140, 325)]
    [InlineData(100, 330)]
    [InlineData(500, 300)]
    public void A_target_below_the_head_of_the_screen_is_named_and_confirmed_beside_the_panels(float x, float y)
    {
        Deploy(Middle);
        Select();
        Controller.CameraController.FocusOnPosition(Block(Middle).Position);
        PlayedGame.Step(10);
        // The end is a point on the screen and not a block, so the route may have any length.
        var question = Draw(new Vector2(x, y));
        PlayedGame.Step(10);
        Keep("siege-target-high");
        // A visibility of 1 means that no panel covers any of the area of 100 by 30 around the
        // middle of each of the three.
        Assert.All([Screen.TargetTeamIndex.Node, question.MoveBtn.Node, question.CancelBtn.Node], static node =>
            Assert.Equal(1, NameCover.Visibility(Engine.Rect.Around(node.World.Translation.AsVector2(), new Vector2(100, 30)))));
    }

    /// <summary>
    /// Two buttons let the player confirm or cancel a march. They move aside when a report appears. They must not move back when the report closes,
    /// because the player may be about to tap one of them.
    /// </summary>
    [Fact]
    public void The_question_for_a_target_makes_room_for_a_report_and_stays_there_for_the_finger()
    {
        Deploy(Middle);
        Select();
        Controller.CameraController.FocusOnPosition(Block(Middle).Position);
        PlayedGame.Step(10);
        var question = Draw(new Vector2(460, 220));
        PlayedGame.Step(10);
        // The place is stored before the report appears, as the one that the buttons have to
        // leave.
        var before = question.InfoRoot.LocalPosition;
        // Raises the client's own event, so the report appears without a fight on the server that
        // could disturb the march.
        WorldData.Instance.OnReceiveMultiKillInfo.Raise(new("Zhao Lin", "Wu Ke", KillerHero: 1, DeathHero: 2, KillNum: 1, DeathKillNum: 0, IsPlayerForce: true, IsKill: true));
        PlayedGame.Step(60);
        var aside = question.InfoRoot.LocalPosition;
        Assert.NotEqual(before, aside);
        // Waits long enough for the report to close by itself, which the next line makes sure of.
        PlayedGame.Step(60 * 6);
        Assert.False(Screen.Report.InfoRoot.Active);
        Assert.Equal(aside, question.InfoRoot.LocalPosition);
        Tap(question.MoveBtn);
        // The buttons must not just stand still but also work at their new place.
        TickUntil(static () => Own.CurrentBlock != Middle, mostSeconds: 20);
    }

    /// <summary>
    /// The player draws a new route for a marching troop, and a window asks them to confirm the route. The troop may march on for several blocks
    /// before the player answers. The window and the camera must not move meanwhile, and the troop must then follow the drawn route.
    /// </summary>
    [Fact]
    public void While_a_marching_force_gets_another_order_the_map_and_the_question_rest_and_it_takes_the_way_that_was_drawn()
    {
        Deploy(Middle);
        Send(Middle + 8);
        TickUntil(static () => Controller.MySelectedForce!.IsMoving);
        // A new route starts at the block that the troop is about to reach, so this block is
        // brought into view, and not the one that it is leaving.
        Controller.CameraController.FocusOnPosition(Controller.MySelectedForce!.TargetBlock.Position);
        PlayedGame.Step(10);
        var start = Controller.MySelectedForce.TargetBlock.BlockId;
        var question = Draw(PlaceOf(start - 60));
        // The ids are copied now, because the controller's path may change while the troop marches
        // on.
        var drawn = Controller.Path.Select(static block => block.BlockId).ToArray();
        PlayedGame.Step(10);
        var (button, view) = (question.MoveBtn.Node.World.Translation, Controller.CameraController.Focus);
        // Waits until the troop is at least two blocks away from where the drawn route begins.
        TickUntil(() => !Present.Map.AreNeighbours(Block(start), Block(Own.CurrentBlock)) && Own.CurrentBlock != start);
        PlayedGame.Step(60);
        Keep("siege-route-renewed");
        Assert.Equal((button, view), (question.MoveBtn.Node.World.Translation, Controller.CameraController.Focus));
        // Only the end of the path is compared. The part before it leads from the troop to the
        // start of the drawn route and depends on how far the troop has come.
        Assert.Equal(drawn, Controller.Path.Select(static block => block.BlockId).TakeLast(drawn.Length));

        // The new route only arrives with the next status update, so the test waits up to 3 seconds for it after the tap.
        PlayedGame.Tap(button.X, button.Y);
        TickUntil(() => Own.Path.TakeLast(drawn.Length).SequenceEqual(drawn), mostSeconds: 3);
    }

    [Fact]
    public void Who_is_asked_about_one_troop_takes_up_another_with_one_tap()
    {
        Deploy(Middle, Middle + 20);
        Select();
        Draw();
        PlayedGame.Step(10);
        // Own is the troop with the lowest team number, so this is the second of the two.
        var other = War.MyForces.Values.Single(static force => force != Own);
        Select(other);
        // One tap must both select the other troop and close the open question about the first.
        Assert.Equal((other.UID, false), (Controller.MySelectedForce?.UID, IsUp(Question)));
    }

    /// <summary>
    /// After a player has left a siege, their troop must still carry out its last order and then stay there. The game promises this to players who
    /// leave.
    /// </summary>
    [Fact]
    public void A_troop_carries_out_its_last_order_without_him_and_then_holds()
    {
        const int Goal = Middle + 4;
        Deploy(Middle);
        Send(Goal);
        Tick();
        // Makes sure that the server has the order before the player leaves, or the rest would
        // prove nothing.
        Assert.Equal(Goal, Own.Path[^1]);
        LeaveSiege();
        // The first 3 minutes are for the march, and the 10 after them show that the troop doesn't
        // wander off.
        foreach (var minutes in new[] { 3, 10 })
        {
            Pass(TimeSpan.FromMinutes(minutes));
            // The client has left the siege and holds no current data about it, so the block is
            // read from the server's field.
            OnField(static field => Assert.Equal(Goal, field.Agents.Single(static agent => agent.Duty == Duty.Led).Block));
        }
    }

    /// <summary>Checks in every frame that the names of a troop and of the buildings that it passes move smoothly.</summary>
    [Fact]
    public void Signs_glide_with_a_march_and_never_jump()
    {
        // The longest way, in units of the screen, that a sign may move within one frame.
        const int Start = Granary + 20, LongestStep = 18;
        Deploy(Start);
        Controller.CameraController.FocusOnPosition(Block(Start + 2).Position);
        PlayedGame.Step(60);
        var bars = PlayedGame.Find<WorldWarSceneHealthBarUI>(PAGE_WORLD_WAR_SCENE_HEALTH_BAR);
        FieldBar[] signs = [bars.OverForce(Own.UID)!, .. War.BuildingStates.Keys.Select(bars.OverBuilding).OfType<FieldBar>()];
        // The route is given to the server directly. An order through the pages would open panels,
        // which push the signs aside.
        OnField(static field => field.Agents.Find(static agent => agent.Team == 0 && agent.Duty == Duty.Led)!.Path.AddRange([Start + 1, Start + 2, Start + 3]));
        var lastPositions = signs.ToDictionary(static sign => sign, static sign => sign.Background.LocalPosition);
        // Gives up after 2400 frames, which are 40 seconds on the server, if the troop doesn't
        // arrive.
        for (var frame = 0; frame < 60 * 40 && Own.CurrentBlock != Start + 3; frame++)
        {
            // Advance the server by one second every 60 frames. Tick can't be used for this, because it also runs frames of the game, which the test
            // then couldn't check.
            if (frame % 60 == 0)
                game.World.Pass(TimeSpan.FromSeconds(1));
            PlayedGame.Step();
            foreach (var sign in signs)
            {
                var position = sign.Background.LocalPosition;
                // A sign that was hidden in the last frame has no stored position, so its step
                // counts as 0. It may therefore reappear anywhere: hidden at 0 and back at 100 is
                // not a jump.
                var step = position - lastPositions.GetValueOrDefault(sign, position);
                Assert.True(step.Length() < LongestStep, $"A sign jumped by {step}.");
                // Forgets the old position first and stores the new one only for a visible sign,
                // so a hidden sign starts afresh.
                lastPositions.Remove(sign);
                if (sign.Background.ActiveInTree)
                    lastPositions.Add(sign, position);
            }
        }

        // The loop also ends when its frames run out, so the arrival has to be checked here.
        Assert.Equal(Start + 3, Own.CurrentBlock);
        game.Settle();
    }

    [Fact]
    public void A_tap_shows_the_block_that_it_hits_also_while_a_force_is_selected()
    {
        Deploy(Middle);
        Select();

        // The first tap only closes the page with the troop's commands.
        TapBlock(Middle + 4);
        game.AwaitGone(Orders);
        Assert.Equal((null, null), (Controller.MySelectedForce, Controller.SelectedBlock));
        // Selects the troop through the controller instead of by a tap. With a selection made this
        // way, the next tap must show the block at once.
        Controller.SelectMyForce(Own.UID, init: true);
        TapBlock(Middle + 4);
        var orders = AwaitOrders();
        // Showing a block drops the selected troop, and an empty block has no building to
        // describe.
        Assert.Equal((Middle + 4, null, false), (Controller.SelectedBlock!.BlockId, Controller.MySelectedForce, orders.BuildingInfo.Node.Active));
        Back(Orders);

        Controller.CameraController.FocusOnPosition(Block(Granary).Position);
        PlayedGame.Step(60);
        var sign = PlayedGame.Find<WorldWarSceneHealthBarUI>(PAGE_WORLD_WAR_SCENE_HEALTH_BAR).OverBuilding(Granary)!.Background.World.Translation;
        // Taps the sign and not the hexagon, and must still get the barn's block.
        PlayedGame.Tap(sign.X, sign.Y);
        AwaitOrders();
        Assert.Equal((Granary, Util.GetBuildingName(WorldWarSceneBuildingType.BARN)), (Controller.SelectedBlock!.BlockId, orders.BuildingInfo.InfoTitle.Text));
        Back(Orders);
        TapBlock(Middle);
        AwaitOrders();
        Assert.Equal(Own.UID, Controller.MySelectedForce!.UID);
    }

    /// <summary>The player's troops face a line of enemies, so there is hardly any free space for the markers.</summary>
    [Fact]
    public void No_troop_s_marker_covers_another_even_in_a_crowd()
    {
        Deploy(Middle, Middle, Middle + 20);
        var near = WorldWarScenePath.Instance!.BlockConnection;
        // Gathers the neighbours of three blocks, each of them once, and leaves out the two blocks
        // where the player's own troops stand.
        var front = near[Middle].Concat(near[Middle + 20]).Concat(near[Middle + 1]).Distinct().Except([Middle, Middle + 20]).ToArray();
        foreach (var (place, block) in front.Index())
        {
            // Puts one, two or three enemies on a block in turn: places 0, 1 and 2 get 1, 2 and 3,
            // and place 3 starts again with 1.
            for (var i = 0; i <= place % 3; i++)
                PutEnemy(block, soldiers: 900);
        }

        Controller.CameraController.FocusOnPosition(Block(Middle).Position);
        PlayedGame.Step(60);
        Keep("siege-crowd");
        Check();
        // The other distance of the camera changes how much room the markers have, so everything
        // is checked a second time.
        Tap(Screen.SwitchBtn);
        game.Until(static () => Controller.CameraController is { IsTweening: false, Level: 0 });
        PlayedGame.Step(60);
        Keep("siege-crowd-near");
        Check();

        void Check()
        {
            var markers = front.Append(Middle).Append(Middle + 20).Select(Controller.BlockPanel.MarkerOf).ToArray();
            Assert.DoesNotContain(null, markers);
            var faces = markers.SelectMany(static marker => marker!.Heroes).Select(hero => AreaOf(hero.Frame)).ToArray();
            // Without faces the comparison below would pass for nothing, so there must be at least
            // as many of them as markers.
            Assert.True(faces.Length >= markers.Length);
            // Enemies that share a block may share a marker, but none may be missing: a block with
            // three teams needs three bars.
            Assert.All(front, static block => Assert.Equal(War.GetBlockState(block)!.TeamNumber, BarsOn(block)));
            Assert.All(faces, (face, i) => Assert.DoesNotContain(faces[..i], face.Overlaps));
        }

        // Counts the strength bars on a block's marker. Each bar stands for one team.
        static int BarsOn(int block) => Controller.BlockPanel.MarkerOf(block)!.Heroes.Sum(static hero => hero.Node.AllBelow<Engine.ProgressBar>().Count);

        static Engine.Rect AreaOf(Engine.Widget widget)
        {
            var middle = widget.Node.World.Translation;
            // Scales the size as the widget is drawn, then takes off one unit so that faces that
            // merely touch don't count as overlapping. A width of 40 at a scale of 0.5 becomes 19.
            return Engine.Rect.Around(middle.AsVector2(), widget.Size * widget.Node.World.M11 - Vector2.One);
        }
    }

    [Fact]
    public void The_player_can_call_his_own_teams_and_allies_to_one_place()
    {
        const int Meeting = Middle - 38;
        Deploy(Middle, Middle + 20, Middle + 1);
        // The text is made very long so that its box is large and could easily reach the buttons.
        MenuHelper.ShowChatTooFastIndicator(string.Join(' ', Enumerable.Repeat("The wagons are late.", 12)));
        var orders = Convene();
        PlayedGame.Step(30);
        Keep("siege-convene");
        var message = PlayedGame.Find<Pages.Common.ChatIndicatorPanel>(PAGE_CHAT_INDICATOR).TooFastIndicator;
        // A message that had already faded couldn't cover anything, so it must still be visible
        // for the next check.
        Assert.True(message.Alpha > 0);
        Assert.All([orders.SignBtn, orders.ConveneAllBtn], button => Assert.Equal(0, Bounds.Of(button.Node.Get<Widget>()!, message.Node).Shared(message.Area)));
        Tap(orders.ConveeTeams.Single(card => card.Force == Own));
        Tick();
        // Exactly one troop may have set out. A troop that has already arrived has no path left,
        // so its block is checked as well.
        Assert.Equal([Own], War.MyForces.Values.Where(static force => force.Path.Count > 0 || force.CurrentBlock == Meeting));

        // A team that has been called already is greyed out when the page is opened again.
        Assert.True(Convene().ConveeTeams.Single(card => card.Force == Own).HeroIcon.Gray);
        PlayedGame.Tap(orders.SignBtn.Node);
        game.AwaitGone(Orders);
        // Allies learn of the meeting through the army's sign, which is read on the server because
        // it isn't one of the player's own troops.
        OnField(static field => Assert.Equal(Meeting, field.Army(Side.Attacker).Sign));
        PlayedGame.Tap(PlaceOf(Meeting).X, PlaceOf(Meeting).Y);
        game.Until(static () => IsUp(Orders));
        PlayedGame.Step(8);
        PlayedGame.Tap(orders.ConveneBtn.Node);
        Tap(orders.SignBtn);
        // A sign was set just before, so the second attempt gets only a hint.
        Assert.True(PlayedGame.Sees(Util._T("LOC_UI_WORLD_WAR_SCENE_CONVENE_TIP")));
        Tap(orders.ConveneAllBtn);
        TickUntil(static () => War.MyForces.Values.All(static force => force.CurrentBlock == Meeting));

        WorldWarSceneBlockOperationUI Convene()
        {
            TapBlock(Meeting);
            var page = AwaitOrders();
            // There is no enemy at the meeting place, so the button for attacking must be hidden.
            Assert.False(page.AttackBtn.Node.Active);
            Tap(page.ConveneBtn);
            return page;
        }
    }

    [Fact]
    public void When_all_are_called_over_a_river_only_the_elephants_wade()
    {
        const int Bank = 148, FarBank = 151;
        StageWar(River, teams: 2);
        ClearField();
        OnField(static field =>
        {
            // The loop takes agents out of the list and puts new ones in, so it runs over a copy.
            foreach (var team in field.Agents.ToArray())
            {
                field.Withdraw(team);
                // Replaces each team with one of the same lord, number, hero and strength that
                // stands on the bank. Team 0 gets elephants and the others infantry, so one call
                // covers both kinds.
                field.Enlist(new Agent
                {
                    Lord = team.Lord, Team = team.Team, Side = team.Side, Hero = team.Hero, Block = Bank, Soldiers = team.Soldiers, FullStrength = team.FullStrength,
                    Kind = team.Team == 0 ? SoldierType.SOLDIER_ELEPHANT : SoldierType.SOLDIER_INFANTRY,
                });
            }
        });
        EnterFromWarPage();
        TapBlock(FarBank);
        Tap(AwaitOrders().ConveneBtn);
        Tap(AwaitOrders().ConveneAllBtn);
        HashSet<SoldierType> waders = [];
        TickUntil(() =>
        {
            var forces = War.MyForces.Values;
            // Notes at each check which kinds of soldiers stand in the river right now. The set
            // keeps them until all have arrived.
            waders.UnionWith(forces.Where(static one => Block(one.CurrentBlock).TerrainType == WorldWarSceneTerrainType.RIVER).Select(static one => one.AgentSoldierType));
            return forces.All(static one => one.CurrentBlock == FarBank);
        });
        // The infantry has reached the far bank too, so it must have found a way round the water.
        Assert.Equal([SoldierType.SOLDIER_ELEPHANT], waders);
    }

    [Fact]
    public void A_route_to_the_edge_of_the_screen_is_confirmed_within_it()
    {
        Deploy(Middle);
        Select();
        PlayedGame.Drag(PlaceOf(Middle), PlaceOf(Middle - 6), frames: 20);
        var question = game.Await<WorldWarSceneCountDownUI>(Question);
        Keep("siege-route-far");
        // The question must stand above the goal so that it doesn't hide it, and yet remain on the
        // screen.
        Assert.True(PlaceOf(Controller.Path[^1].BlockId).Y < question.MoveBtn.Node.World.Translation.Y);
        Assert.InRange(question.MoveBtn.Node.World.Translation.Y, -300, 300);
        Tap(question.MoveBtn);
        Tick();
        Assert.NotEmpty(Own.Path);
    }

    [Fact]
    public void A_team_that_is_left_to_an_adviser_marches_by_itself_until_an_order_offers_to_recall_him()
    {
        Deploy(Middle);
        var orders = Select();
        Tap(orders.TeamAgentUI.StartAgentButton);
        var seats = game.Await<Pages.Advisers.MilitaryAgencyFieldPanelUI>(PAGE_MILITARY_AGENCY_FIELD);
        // The steps build on each other: a seat is chosen, the first candidate is appointed to it,
        // and only then can the team be entrusted to him.
        Tap(seats.Seats[0].SeatButton);
        Tap(Rows<Pages.Advisers.AdviserCandidate>(seats.Choice.CandidateWrapContent)[0].AppointButton);
        Tap(seats.Seats[0].TrustButton!);
        var plan = game.Await<Pages.Advisers.MilitaryAgentDetailUI>(PAGE_MILITARY_AGENT_DETAIL_UI);
        Keep("siege-adviser");
        Tap(plan.SendButton);
        Keep("siege-adviser-leads");
        game.See(Util._T("LOC_UI_COUNTRYWAR_AGENT_AGENTING"));
        TickUntil(static () => Own.CurrentBlock != Middle);

        // Any command of the player's own clashes with the adviser's, so even this button first
        // asks whether to recall him.
        Tap(orders.SoldiersBtn);
        Assert.True(PlayedGame.Sees(Util.Fill("LOC_UI_COUNTRYWAR_AGENT_ISDETAIL", 1)));
        Confirm();
        Assert.Empty(Player.AgentData);
        // Lets a step that has already begun come to its end. After that the troop must stay where
        // it is for 30 seconds.
        Tick(5);
        var block = Own.CurrentBlock;
        Tick(30);
        Assert.Equal(block, Own.CurrentBlock);
    }

    [Fact]
    public void The_orders_for_one_force_alone_lead_to_the_same_commands()
    {
        const string Card = PAGE_WORLD_WAR_MY_FORCE_OPERATION;
        Deploy(Middle);
        Controller.SelectMyForce(Own.UID, init: true);
        Pages.Debug.DebugCommandManager.Start();
        // Opens the card for a single troop with a debug command. The troop is selected
        // beforehand, because the card's commands are meant for it.
        Pages.Debug.DebugCommandManager.Exec("force");
        var card = game.Await<WorldWarSceneMyForceOperationUI>(Card);
        Keep("siege-force-card");
        PlayedGame.Step(10);
        Refused(card.AttackBtn.Node, "LOC_UI_WORLD_WAR_SCENE_ATTACL_NO_PLAYER");
        Tap(card.MoveButton);
        TapBlock(Middle + 2);
        Tick();
        Assert.Equal((WorldWarSceneForceState.STATE_MOVE, Util._T("LOC_UI_FONT_SERIF_TEAM_NAME_STRING_1")), (Own.ForceState, Screen.TargetTeamIndex.Text));
    }

    private WorldWarSceneCountDownUI Draw()
    {
        var question = Draw(PlaceOf(Middle + 3));
        // The path leaves out the block where the troop stands and lists the three after it. The
        // troop must therefore be at Middle when this is called.
        Assert.Equal([Middle + 1, Middle + 2, Middle + 3], Controller.Path.Select(static block => block.BlockId));
        return question;
    }

    /// <summary>Draws a route from the selected troop to a point on the screen.</summary>
    private WorldWarSceneCountDownUI Draw(Vector2 end)
    {
        // Starts at the block that the troop is going to, which for a resting troop is expected to
        // be where it stands. A troop must be selected, and both points must be in view.
        PlayedGame.Drag(PlaceOf(Controller.MySelectedForce!.TargetBlock.BlockId), end, frames: 12);
        return game.Await<WorldWarSceneCountDownUI>(Question);
    }

    /// <summary>Picks a target for the player's first troop.</summary>
    private void Send(int goal)
    {
        // Returns before the server has the order, so callers must advance the time before they
        // look at the path.
        Tap(Select().MoveBtn);
        TapBlock(goal);
    }
}
