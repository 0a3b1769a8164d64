/*
 * Plays sieges through the client and checks that the picture, light, markers and chat agree with
 * the state of the fight. A test enters with EnterAt, or with StageWar and EnterSiege. It then
 * changes the field through OnField and Post or hands the client a status message through
 * SiegePreview.Tell, and lets time pass before it checks the result. Steps within a test depend on
 * their order, because later ones go on from the position, selection and camera that earlier ones
 * left behind.
 */
using System.Numerics;
using Hufu.BattleView;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Settings;
using Hufu.Game.Sieges;
using Hufu.Game.World;
using Hufu.LocalServer.Sieges;
using Hufu.SiegeField;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Sieges;

/// <summary>Tests how the field of a siege shows the fight.</summary>
public sealed class FieldTests : FieldJourney
{
    /// <summary>
    /// At makes a block's id from its column and row. underFire is one row from the barn and
    /// touches the tower's block only at a corner.
    /// </summary>
    private static readonly int barn = At(14, 14), tower = At(15, 16), underFire = At(14, 15);
    private const int SpawnRow = 0;

    [Fact]
    public void A_barn_is_taken_under_fire_a_tower_falls_and_a_beaten_force_returns()
    {
        EnterAt(underFire);
        View.FocusOnPosition(Block(barn).Position);
        // Waits for an arrow to be gone and then for one to appear, so that the picture is taken
        // at a known time after the shot began. An arrow that was already flying on entry could be
        // anywhere on its way.
        game.Until(() => !Shows("WorldWarSceneTowerArrow"));
        game.Until(() => Shows("WorldWarSceneTowerArrow"));
        PlayedGame.Step(30);
        PlayedGame.Keep("siege-tower-arrow");
        // The expected damage is read from the tower's state, so the test follows a changed value.
        // Single also fails if the tower has no effect or more than one.
        game.See($"-{War.BuildingStates[tower].Effects.Single()}");
        Assert.False(Shows("WorldWarSceneTowerArrow"));

        SendTo(barn);
        game.Until(() => Model.CurrentBlock.BlockId == barn);
        Assert.Equal(WorldWarSceneForceType.FORCE_1, Controller.Buildings[barn].ForceType);
        Assert.True(Model.IsRecoverFood && !Model.IsRecoverSoldier && Shows("effect_gz_huifu_pfb"));
        // The chat line is built in two steps: the barn's name goes into a text that adds its
        // flank, and the result goes into the message about the occupation. The barn in column 14
        // counts as being on the right.
        var name = Util.Fill("LOC_WORLD_WAR_SCENE_BUILDING_ON_FLANK", Util.GetBuildingName(WorldWarSceneBuildingType.BARN), Util._T("LOC_WORLD_WAR_SCENE_RIGHT"));
        Assert.True(IsInChat(Util.Fill("LOC_WORLD_WAR_SCENE_OPPONENT_BUILDING_OCCUPIED", name)));
        Assert.True(War.MyScore > 0);
        Keep("siege-barn-taken");

        // Block (15, 15) is next to the tower at (15, 16). Arriving there must start the attack,
        // since the test gives no separate order for it.
        SendTo(At(15, 15));
        game.Until(() => Model.IsAttacking);
        game.See(Util._T("LOC_UI_SIEGE_COUNSEL_BREAK"));
        Assert.True(Shows("effect_guozhan_kexuanmubiao_pfb"));

        var place = Model.CurrentBlock.Position;
        WorldWarSceneDamage? loss = null;
        // Numbers can also appear over other blocks, so the one over the player's own block is
        // found by its anchor. Only X and Z are compared, so the height of the anchor doesn't
        // matter.
        game.Until(() => (loss = All<WorldWarSceneDamage>().Find(number => (number.Anchor.X, number.Anchor.Z) == (place.X, place.Z))) != null);
        PlayedGame.Step(5);
        Keep("siege-tower-attacked");

        // The number of lost soldiers must not be hidden behind the portrait of the troop's leader.
        var leftEdgeOfNumber = loss!.Damage.Node.Position.X - loss.Damage.PrintedWidth / 2;
        var middleOfPortrait = Controller.BlockPanel.StartToMove.Node.Position.X;
        // The label's position is its middle, so half of the printed width is taken off to get the
        // left edge. For example, a number at 100 that is 60 wide begins at 70, and the middle of
        // the portrait may then be at 40 at most.
        Assert.InRange(leftEdgeOfNumber, middleOfPortrait + 30, float.MaxValue);

        // With a health of 1, the tower falls at the next blow, so the test doesn't have to sit
        // through the whole fight.
        OnField(field => field.WorksOn(tower)!.Health = 1);
        game.Until(() => Controller.Buildings[tower].IsRuined);
        PlayedGame.Step(45);
        Keep("siege-tower-falls");
        Assert.False(Model.IsAttacking);

        Post(Side.Defender, At(15, 14), strength: 100);
        // BirthTime rises above 0 when the player's force has been beaten and waits for its
        // rebirth. The force must then already be back in the spawn row, and no longer selected.
        game.Until(() => Own.BirthTime > 0);
        Assert.Equal(SpawnRow, Model.CurrentBlock.Z);
        Assert.Null(Controller.MySelectedForce);
        PlayedGame.Step(150);
        Keep("siege-tower-ruin");
        Assert.All(Figures(Model), figure => Assert.True(figure.Alpha < 1));
        // Ends the wait at once instead of letting the two minutes named in the chat message pass.
        // The figures, which were partly transparent during the wait, must then be fully opaque
        // again.
        OnField(field => field.Revive(field.Agents[0]));
        Tick();
        View.FocusOnPosition(Model.Flag.Position);
        Keep("siege-rebirth");
        Assert.All(Figures(Model), figure => Assert.Equal(1, figure.Alpha));
        Assert.True(IsInChat(Util.Fill("LOC_WORLD_WAR_SCENE_AGENT_BIRTH", Model.ForceName, "2" + Util._T("LOC_UI_COMMON_MINUTE"))));
    }

    [Fact]
    public void Who_marches_through_a_gate_keeps_off_its_walls()
    {
        // Both are measured from the middle of the gate. Figures less than 3 away along Z count as
        // being in the gateway, and there they must stay within 7 along X.
        const float HalfDepth = 3, HalfOpening = 7;
        var gate = At(5, 13);
        var beyond = gate + 1;
        EnterAt(gate - 1);
        SwitchView();
        // The route is written straight into the field's agent, so no painting or path finding
        // takes part. The ids gate - 1, gate and gate + 1 follow each other in the line of march.
        OnField(field => field.Agents[0].Path.AddRange([gate, beyond]));
        var wall = Controller.Buildings[gate].Node.Position;
        var passed = 0;
        // The march gets at most 60 * 40 = 2400 frames. If that isn't enough, the loop just ends,
        // and the check of the block after it fails.
        for (var frame = 0; frame < 60 * 40 && Model.CurrentBlock.BlockId != beyond; frame++)
        {
            // The test moves the world's clock itself, one second for 60 frames, so that it can
            // look at the figures after each frame.
            if (frame % 60 == 0)
                game.World.Pass(TimeSpan.FromSeconds(1));
            PlayedGame.Step();
            var inGateway = Figures(Model).Select(figure => figure.Node.Position - wall).Where(static place => MathF.Abs(place.Z) < HalfDepth).ToArray();
            // A figure at X 6 and Z 2 from the gate's middle is fine, and one at X 8 and Z 2
            // stands in the wall. One at X 8 and Z 4 isn't looked at, because it is outside the
            // gateway.
            Assert.All(inGateway, static place => Assert.InRange(place.X, -HalfOpening, HalfOpening));
            passed += inGateway.Length;
            if (frame % 120 == 0)
                PlayedGame.Keep("siege-gate");
        }

        Assert.Equal(beyond, Model.CurrentBlock.BlockId);
        // Assert.All accepts an empty array. Without this count, the test would also pass if no
        // figure had ever been seen in the gateway.
        Assert.True(passed > 0);
        game.Settle();
    }

    [Fact]
    public void A_siege_opens_with_the_view_of_the_front_and_a_hint_that_stays_until_it_is_followed()
    {
        var front = At(10, 14);
        var distant = At(4, 18);
        EnterAt(front);
        Post(Side.Defender, At(10, 15));
        Post(Side.Defender, distant);
        Enter(Util._T("LOC_UI_SIEGE_TIP_CHOOSE"));
        // One defender stands next to the troop and another far away at (4, 18). The distant one
        // must not draw the view away from the front.
        Assert.InRange(Vector3.Distance(View.Focus, Block(front).Position), 0, 40);
        Keep("siege-first-look");
        Select();
        Assert.False(Hud.Tip.Active);
        Back(PAGE_WORLD_WAR_BLOCK_OPERATION);
        Controller.UnSelectMyForce();
        PlayedGame.Step(2);
        Assert.False(Hud.Tip.Active);

        // Now the player's troop is far away from the enemies. When the siege opens, the camera must still show this troop, in the lower part of the
        // screen.
        var home = At(10, 2);
        OnField(field => field.Agents[0].Block = home);
        Enter(null);
        Assert.InRange(PlaceOf(home).Y, -470, -200);
        // The focus is ahead of the troop along Z, which is what moves the troop below the middle
        // of the picture.
        Assert.True(View.Focus.Z > Block(home).Position.Z);
        Keep("siege-first-look-home");

        // The first view and the hint are made on entry, so the siege is left and entered again.
        // The label's text counts only while the hint is active, and null stands for no hint.
        void Enter(string? tip)
        {
            LeaveSiege();
            EnterSiege();
            game.Until(static () => !View.IsTweening);
            game.Settle();
            Assert.Equal(tip, Hud.Tip.Active ? Hud.TipLabel.Text : null);
        }
    }

    [Fact]
    public void Garrisons_show_side_kind_and_number_in_both_views_and_follow_their_marches()
    {
        var post = At(10, 7);
        var next = At(10, 8);
        var foes = At(10, 9);
        EnterAt(At(10, 6), Pass3);
        Post(Side.Attacker, post, kind: SoldierType.SOLDIER_CAVALRY);
        for (var i = 0; i < 7; i++)
            Post(Side.Defender, foes, kind: SoldierType.SOLDIER_ARCHER);
        // No blow falls with NextBlow this high, so the garrisons keep their numbers during the
        // checks. The streaks are chosen so that 6 must show a kill icon on the marker and 2 must
        // not.
        OnField(static field => field.Agents.ForEach(static agent =>
        {
            agent.NextBlow = int.MaxValue;
            agent.Streak = agent.Side == Side.Defender ? 6 : 2;
        }));
        TapBlock(Own.CurrentBlock);
        Tick();
        // This dictionary has the block's id as its key and leaves out the player's own force. The
        // test reads the same object again after the march, so the client has to update it in
        // place.
        var standing = Controller.Garrisons.Standing;
        Assert.Equal([post, foes], standing.Keys.Order());
        Assert.All(Figures(standing[post]), figure => Assert.Equal((true, "Cavalry"), (figure.IsPlayer, figure.CharacterName)));
        Assert.All(Figures(standing[foes]), figure => Assert.Equal((false, "Archer"), (figure.IsPlayer, figure.CharacterName)));
        var marker = Controller.BlockPanel.MarkerOf(foes)!;
        // All seven defenders count in the number, but the marker shows only five heroes for them.
        Assert.Equal((WorldWarSceneForceModel.MODEL_2, "7", 5), (standing[foes].Look.Size, marker.NumberLabel.Text, marker.Heroes.Count()));
        Assert.Empty(Controller.BlockPanel.MarkerOf(Own.CurrentBlock)!.Heroes);
        Assert.Equal(("Kill_5", "x6", false), (marker.KillIcon.SpriteName, marker.KillNum.Text, Controller.BlockPanel.MarkerOf(post)!.KillIcon.Node.Active));
        Keep("siege-garrisons");

        // Agents[0] is the player's own force, so Agents[1] is the first one posted, the cavalry.
        OnField(field => field.Agents[1].Path.Add(next));
        game.Until(() => Controller.Garrisons.Moving.Count > 0);
        // A marching garrison belongs to Moving and must be missing from Standing at both ends of
        // its way. Otherwise, it would be shown twice.
        Assert.Equal((next, false), (Assert.Single(Controller.Garrisons.Moving).TargetBlock.BlockId, standing.ContainsKey(next) || standing.ContainsKey(post)));
        game.Until(() => standing.TryGetValue(next, out var arrived) && arrived.IsAttacking);
        Assert.Empty(Controller.Garrisons.Moving);

        var above = Figures(Model).Count;
        SwitchView();
        // Level 0 is the near view and 1 the far one. The focus lies on the ground, so the height
        // of the flag is set to 0 before the comparison.
        Assert.Equal((0, Model.Flag.Position with { Y = 0 }), (View.Level, View.Focus));
        Assert.Same(Model, Controller.MySelectedForce);
        Assert.True(Figures(Model).Count > above && standing[foes].Look.IsBottom && !View.Seeable(Block(tower).Position));
        View.FocusOnPosition(Block(next).Position - WorldWarScenePath.Instance!.FrontOf(War.WorldWarSceneForceType) * 14);
        Keep("siege-from-near");

        // Start a camera movement. The client must not apply the next status update until the camera has stopped.
        View.Tween();
        SiegePreview.Tell(new() { WorldWarId = WarId, MyKill = 777 });
        game.Until(() => View.Level == 1);
        // The message has been sent by now but must not be applied yet. That 777 arrives
        // afterwards shows that it was held back and not lost.
        Assert.NotEqual(777, War.MyKill);
        game.Until(() => War.MyKill == 777);

        // Close the page with the commands. Then check that the player can drag the map, and that the camera stops before the map's edge.
        Back(PAGE_WORLD_WAR_BLOCK_OPERATION);
        var seen = PlaceOf(next);
        PlayedGame.Drag(new Vector2(-300, 100), new Vector2(-100, 100), frames: 12);
        PlayedGame.Step(20);
        // The drag goes 200 to the right, and the map must follow by more than half of that. Such
        // a movement must not count as a tap that selects a block.
        Assert.True(PlaceOf(next).X > seen.X + 100);
        Assert.Null(Controller.SelectedBlock);
        View.FocusOnPosition(new Vector3(-500, 0, 0));
        // X is asked for far outside the map, and Z 0 is too near the edge as well. Both are
        // therefore held at the margin, whose Y applies to the field's Z.
        Assert.Equal(new Vector3(View.Margin.X, 0, View.Margin.Y), View.Focus);
        Keep("siege-edge");
    }

    [Fact]
    public void A_defender_sits_out_a_storm()
    {
        var before = WorldLight.Current;
        StageWar(attacks: false);
        EnterSiege();
        Tick(40);
        var weather = Controller.Surroundings.Weather;
        var calm = WorldLight.Current.Sun;
        // The dot product is above 0 when two directions are less than 90 degrees apart. A
        // defender therefore looks from row 18 towards row 1.
        Assert.True(Vector3.Dot(Block(At(10, 1)).Position - Block(At(10, 18)).Position, View.MainCamera.Forward) > 0);
        Keep("siege-defender");
        Assert.InRange(weather.UntilChange, 250, 600);
        // Setting the remaining time to 0 brings on the next change of weather at once. The same
        // step ends the storm later.
        weather.UntilChange = 0;
        PlayedGame.Step(6 * 30);
        Assert.True(Shows("RainNear") && WorldLight.Current.Sun.X < calm.X / 3);
        Keep("siege-storm");
        // The storm's light was just found to be below a third of the calm value, so a sun
        // brighter than in calm weather can only come from a flash.
        game.Until(() => WorldLight.Current.Sun.X > calm.X);
        PlayedGame.Keep("siege-lightning");

        // End the storm during a flash of lightning. The flash must still end, so that the sunlight becomes normal again.
        weather.UntilChange = 0;
        PlayedGame.Step(6 * 30);
        Assert.Equal((false, calm), (Shows("RainNear"), WorldLight.Current.Sun));
        LeaveSiege();
        Assert.Equal(before.Sun, WorldLight.Current.Sun);
    }

    [Fact]
    public void A_refused_entry_can_be_tried_again_and_nothing_of_a_visit_is_left_for_the_next()
    {
        // A war that was only just declared can't be entered yet. The refusal must call failed,
        // show a message and leave no open battle connection, so that the next entry starts
        // afresh.
        var early = game.World.DeclareWar(Enemy).Id;
        var isRefused = false;
        game.Settle();
        SiegeEntry.Enter(early, failed: () => isRefused = true);
        game.Await(PAGE_MESSAGEBOX);
        Assert.True(isRefused && !NetManager.Instance.GetConnection(Const.Server.BattleServer)!.IsConnected);
        Back(PAGE_MESSAGEBOX);

        EnterAt(At(9, 6), River);
        View.FocusOnPosition(Block(At(1, 9)).Position);
        // EffectIdAdd and EffectBlockAdd belong together by position, so effect 1 goes to (3, 7)
        // and effect 5 to (4, 11). Of the two signs, the name in Block1 must appear and the one in
        // Block2 must not.
        SiegePreview.Tell(new()
        {
            WorldWarId = WarId, EnvironmentChangeId = { 4, 6, 1 }, EffectIdAdd = { 1, 5, 999 }, EffectBlockAdd = { (uint)At(3, 7), (uint)At(4, 11), 1 },
            Block1 = { new NetMsg.SignPointBlock { SignPointBlockId = (uint)At(2, 7), SignPointName = "Caller" } },
            Block2 = { new NetMsg.SignPointBlock { SignPointBlockId = (uint)At(2, 6), SignPointName = "Spy" } },
        });
        PlayedGame.Step(40);
        Assert.True(Shows("effect_rain") && Shows("effect_arrows") && Shows("Burning") && PlayedGame.Sees("Caller") && !PlayedGame.Sees("Spy"));
        Keep("siege-effects");
        SiegePreview.Tell(new() { WorldWarId = WarId, EffectIdDrop = { 1 }, EffectBlockDrop = { (uint)At(3, 7) } });
        PlayedGame.Step(5 * 30);
        Assert.False(Shows("effect_rain") || Shows("effect_arrows") || PlayedGame.Sees("Caller"));
        Assert.True(WorldLight.Current.Sun is { X: > 0.5f, Z: 0 });
        Keep("siege-red-sky");

        // Remove a rock and build a wall. The rock must fade out and the wall must fade in, instead of changing at once.
        var rock = At(4, 11);
        var open = At(3, 6);
        // The node is kept here because the controller drops the rock from Buildings at once,
        // while the node lives on until it has faded out.
        var leaving = Controller.Buildings[rock].Node;
        // A state with a block id but no type means that nothing stands on that block any more.
        SiegePreview.Tell(new()
        {
            WorldWarId = WarId,
            Buildings = { new NetMsg.WorldWarSceneBuildingState[] { new() { BlockId = (uint)rock }, new() { BlockId = (uint)open, Type = NetMsg.WorldWarSceneBuildingType.MuQiang1 } } },
        });
        PlayedGame.Step(10);
        Assert.Equal((false, false, 2), (Controller.Buildings.ContainsKey(rock), leaving.IsDestroyed, All<GameObjectFadeEffect>().Count));
        PlayedGame.Step(30);
        // After 40 frames, both fades are over: the rock's node is gone, and the wall has the
        // Still material in place of the one for fading.
        Assert.Equal((true, Material.Still), (leaving.IsDestroyed, Controller.Buildings[open].Node.GetInChildren<MeshRenderer>()!.Material));
        TapBlock(open);
        Assert.Null(Controller.SelectedBlock);

        // Send a request just before leaving the siege. The reply never arrives, because leaving closes the connection. The client must then forget
        // the request. Otherwise, it would mistake a later message of the same type for the reply.
        WorldData.Instance.ReqAllWorldWarStatus();
        War.NpcDialogs.Add(new WorldWarSceneNpcDialogInfo(160, 0));
        SiegeEntry.Leave();
        game.UntilMainScreen();
        EnterSiege();
        // The war itself goes on, so the force still stands where it was. The waiting dialog and
        // the three environment changes belonged to the last visit and must be gone.
        Assert.Equal((At(9, 6), 0, 0), (Model.CurrentBlock.BlockId, War.NpcDialogs.Count, War.EnvironmentChangeId.Count));
        Assert.False(IsUp(PAGE_DIALOG));
    }

    [Theory]
    [InlineData(QualityPlan.PLAN_LOW, false, false)]
    [InlineData(QualityPlan.PLAN_HIGH, true, true)]
    public void The_field_is_adorned_by_the_plan_of_quality(QualityPlan plan, bool hasEffects, bool hasLights)
    {
        var before = SettingManager.Instance.QualityPlanSetting;
        SettingManager.Instance.UseQualityPlan(plan);
        EnterAt(underFire);
        // The plan is set back before the checks, so a failed check doesn't leave it changed for
        // other tests. The adornment must still be the one that the plan asked for on entry.
        SettingManager.Instance.UseQualityPlan(before);
        var adornment = Controller.Node.GetInChildren<WorldWarSceneLightController>()!;
        Assert.Equal((hasEffects, hasLights), (adornment.Sfx.Active, adornment.Lights.Active));
    }

    /// <summary>
    /// The near view draws more characters for a force than the far one, so a count holds only for
    /// the view in which it was taken.
    /// </summary>
    private static List<SpriteCharacter> Figures(WorldWarSceneForce force) => force.Node.AllBelow<SpriteCharacter>();
}
