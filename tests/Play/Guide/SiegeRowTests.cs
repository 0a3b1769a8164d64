using System.Numerics;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.Sieges;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.LocalServer.Teams;
using Hufu.Pages.Siege;
using Hufu.Pages.Wars;
using Hufu.SiegeField;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>The guide's war can be seen, entered and left without any war on the servers.</summary>
public sealed class SiegeRowTests : IDisposable
{
    private const string Drill = "TutorialWorldWarSceneMove";
    private const string Again = "TutorialWorldWar";

    /// <summary>The way to the wars, the picture, and his yes.</summary>
    private const int MostTapsToTheField = 3;

    /// <summary>So far over the field the player sees more than a step of his troop.</summary>
    private const float LeastDrag = 20;

    /// <summary>The ring lies around the building with its name, so its middle may stand so much higher than the block.</summary>
    private const float HalfBuilding = 60;

    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Also for those whose first team is away, as the guide itself sends it off before.</summary>
    [Fact]
    public void The_siege_is_explained_played_and_left()
    {
        var player = game.BeginAt(27);
        var steps = 0;
        var taps = 0;
        var areFiguresLit = false;
        player.Before = what =>
        {
            if (what.Contains(Util._T("LOC_GUIDE_FIELD_SIDES")))
                areFiguresLit |= IsLitWhileSpoken();
            PlayedGame.Keep($"guide-30-{++steps:00}");
            taps++;
        };
        player.UntilDone(28);
        var before = taps;
        player.Until(static () => MenuManager.Instance.getPageState(PAGE_ASSISTANT) == MenuPanel.Status.SHOW);
        Assert.Equal(Util._T("LOC_WAR_DRILL"), PlayedGame.Find<AssistantUI>(PAGE_ASSISTANT).WorldWarButtonLabel.Text);
        player.UntilDone(30);
        player.Until(static () => MenuManager.Instance.isPageShowed(Drill));
        Assert.InRange(taps - before, 1, MostTapsToTheField);
        player.Until(static () => IsAskedFor("LOC_GUIDE_FIELD_ROUTE"));
        ChooseAnother(player);
        player.Until(static () => PlayedGame.Find<TutorialControllerBase>(Drill).HasLetGo);
        Assert.True(areFiguresLit, "What the words speak of is lit while they are read.");
        AssertCrowded();
        LookAround();
        AwaitArrival();
        LeadOn();
        PlayedGame.Escape();
        game.Until(static () => WorldWarSceneController.Instance!.MySelectedForce == null);
        AskAndStay(PlayedGame.Escape);
        DriveOff();
        game.Tap("LeaveBtn");
        player.Until(static () => MenuManager.Instance.isPageShowed(PAGE_MAIN) && !LevelLoader.IsLoadingLevel);
        game.Settle();
        Assert.Null(WorldData.Instance.Drill);
    }

    /// <summary>The light comes and goes.</summary>
    private bool IsLitWhileSpoken()
    {
        var lesson = PlayedGame.Find<TutorialControllerBase>(Drill);
        game.Until(() => lesson.QuadHint.Target != null || !lesson.DialogObject.Node.ActiveInTree);
        return lesson.DialogObject.Node.ActiveInTree;
    }

    /// <summary>The hand shows what the player is to tap on the field.</summary>
    private static bool IsAskedFor(string line) => PlayedGame.Find<TutorialControllerBase>(Drill) is { FingerObject.ActiveInTree: true } lesson && LastLine(lesson) == Util._T(line);

    private static bool IsSaid(string line) => IsSpoken(Util._T(line));

    private static bool IsSpoken(string text) => PlayedGame.Find<TutorialControllerBase>(Drill) is { DialogObject.Node.ActiveInTree: true } lesson && LastLine(lesson) == text;

    private static string LastLine(TutorialControllerBase lesson) => lesson.DialogObject.Dialog.Text;

    /// <summary>Any stronghold will do, and the guide goes on with the one that he has named, also when he names yet another.</summary>
    private void ChooseAnother(FollowTheFinger player)
    {
        var lesson = PlayedGame.Find<TutorialControllerBase>(Drill);
        var view = WorldWarSceneController.Instance!.CameraController;
        var strongholds = WorldWarScenePath.Instance!.Blocks.Where(static block => block.BuildingType == WorldWarSceneBuildingType.STRONGHOLD).ToList();

        // A tap beside the question takes it back, and means nothing below it.
        TakeSelectionBack();
        Ask();
        TapOn(strongholds[0]);
        game.AwaitGone(PAGE_MESSAGEBOX_CONFIRM);
        Assert.Empty(WorldWarSceneController.Instance!.Path);
        player.Until(static () => IsAskedFor("LOC_GUIDE_FIELD_ROUTE"));

        foreach (var chosen in new[] { strongholds[1], strongholds[2], strongholds[1] })
        {
            TapOn(chosen);
            game.Until(static () => IsAskedFor("LOC_GUIDE_FIELD_MARCH"));
            game.Settle();
            Assert.Equal(chosen, WorldWarSceneController.Instance!.Path[^1]);
            Assert.InRange(Vector2.Distance(PlaceOf(chosen), lesson.FingerObject.Position.AsVector2()), 0, 1);
            var ring = lesson.CircleHint.Node.Position.AsVector2() - PlaceOf(chosen);
            Assert.Equal(0, ring.X, tolerance: 1);
            Assert.InRange(ring.Y, 10, HalfBuilding);
        }

        // The back key takes the way off the field, and he draws it again.
        PutLineAway();
        PlayedGame.Escape();
        game.Until(static () => IsAskedFor("LOC_GUIDE_FIELD_ROUTE"));
        Assert.Empty(WorldWarSceneController.Instance!.Path);
        TapOn(strongholds[1]);
        game.Until(static () => IsAskedFor("LOC_GUIDE_FIELD_MARCH"));
        game.Settle();

        PlayedGame.Keep("guide-30-another");
        Assert.Empty(WorldData.Instance.WorldWarScene.MyForces.Values.Single().Path);

        Vector2 PlaceOf(WorldWarSceneBlock block) => view.MainCamera.ToInterface(block.Position).AsVector2();

        void TapOn(WorldWarSceneBlock block)
        {
            var place = PlaceOf(block);
            PlayedGame.Tap(place.X, place.Y);
        }
    }

    /// <summary>All of whom the bars tell are on the field, and both sides are heard at blows.</summary>
    private static void AssertCrowded()
    {
        foreach (var side in new[] { WorldWarSceneForceType.FORCE_1, WorldWarSceneForceType.FORCE_2 })
        {
            var troops = WorldData.Instance.WorldWarScene.BlockStates.Values.Where(block => block.Occupied == side).Sum(static block => block.TeamNumber);
            Assert.Equal(DrillFigures.TroopsOfSide, troops);
            Assert.Contains(WorldWarSceneController.Instance!.Garrisons.Standing.Values, force => force.Force == side && force.IsAttacking);
        }

        Assert.True(WorldWarSceneController.Instance!.Din.IsHeard);
    }

    /// <summary>The view follows the hand.</summary>
    private void LookAround()
    {
        var view = WorldWarSceneController.Instance!.CameraController;
        game.Until(() => !view.IsTweening && WorldData.Instance.WorldWarScene.MyForces.Values.Single().Path.Count > 0);
        var before = view.Focus;
        PlayedGame.Drag(new Vector2(-300, 100), new Vector2(-300, -300), 12);
        game.Settle();
        Assert.InRange(Vector3.Distance(before, view.Focus), LeastDrag, float.PositiveInfinity);
        PlayedGame.Keep("guide-30-dragged");
    }

    /// <summary>The guide speaks now and then on the way. Only when the troop is there it shows the way out.</summary>
    private void AwaitArrival()
    {
        var lesson = PlayedGame.Find<TutorialControllerBase>(Drill);
        var force = WorldData.Instance.WorldWarScene.MyForces.Values.Single();
        foreach (var line in (string[])["LOC_GUIDE_FIELD_NEAR", "LOC_GUIDE_FIELD_FOES"])
        {
            game.Until(() => IsSaid(line));
            PlayedGame.Keep(line);
            Assert.NotEmpty(force.Path);
            Assert.Null(lesson.CircleHint.Target);
        }

        PutLineAway();

        game.Until(static () => IsSaid("LOC_GUIDE_FIELD_TAKEN"));
        PlayedGame.Keep("guide-30-taken");
        Assert.Equal(WorldWarSceneForceType.FORCE_1, WorldData.Instance.WorldWarScene.BuildingStates[force.CurrentBlock].Occupied);
        Assert.NotNull(lesson.CircleHint.Target);
    }

    /// <summary>Foes flee before the player's troop, and gather again.</summary>
    private void DriveOff()
    {
        var war = WorldData.Instance.WorldWarScene;
        var post = war.BlockStates.Values.First(static block => block is { Occupied: WorldWarSceneForceType.FORCE_2, TeamNumber: > 0 });
        WorldWarSceneController.Instance!.FakeServer!.ReqMyAgentMove([post.BlockId]);
        game.Until(() => war.MyForces.Values.Single().CurrentBlock == post.BlockId && post.Occupied == WorldWarSceneForceType.FORCE_1);
        AssertCrowded();
    }

    /// <summary>As the guide has said: by breaking the enemy's base.</summary>
    [Fact]
    public void A_drill_is_won_and_the_guide_says_farewell()
    {
        const uint Men = 60;
        var player = game.BeginAt(30);
        game.World.Arrange(GuidedPlayer.Account, static ruler => new Troop(ruler, 0).Stand((int)Men));
        player.Until(static () => MenuManager.Instance.isPageShowed(Drill) && PlayedGame.Find<TutorialControllerBase>(Drill).HasLetGo);
        var war = WorldData.Instance.WorldWarScene;
        var own = war.MyForces.Values.Single();
        var works = war.BuildingStates.Values.Single(static works => works is { BuildingType: WorldWarSceneBuildingType.BASE, Occupied: WorldWarSceneForceType.FORCE_2 });
        Assert.Equal((int)Men, own.Health);
        WorldWarSceneController.Instance!.FakeServer!.ReqMyAgentMove(
            new WorldWarScenePathFinder().GeneratePath(WorldWarScenePath.Instance!, own.CurrentBlock, works.BlockId, own.AgentSoldierType));
        game.Until(() => works.CurrentHealth < works.TotalHealth / 2);
        PlayedGame.Keep("guide-30-storm");
        Assert.NotEqual(works.BlockId, own.CurrentBlock);

        var result = game.Await<WorldWarSceneResultUI>(PAGE_WORLD_WAR_SCENE_RESULT);
        game.Until(() => result.HintNode.Active);
        PlayedGame.Keep("guide-30-won");
        Assert.Equal((true, Util._T("LOC_GUIDE_FIELD_WON")), (result.Win.Active, result.Fate.Text));
        Assert.Equal($"{Men - own.Health}", result.DeathLabel.Text);
        Assert.DoesNotContain("0", new[] { result.ScoreLabel.Text, result.KillLabel.Text, result.DeathLabel.Text });
        PlayedGame.Tap(0, 0);
        game.UntilMainScreen();
        game.Await("TutorialFarewell");
        Assert.Null(WorldData.Instance.Drill);
    }

    /// <summary>The field of the drill obeys the same taps as any other.</summary>
    private void LeadOn()
    {
        var force = WorldData.Instance.WorldWarScene.MyForces.Values.Single();
        var field = WorldWarSceneController.Instance!;
        var goal = WorldWarScenePath.Instance!.Blocks.Last(static block => block.BuildingType == WorldWarSceneBuildingType.STRONGHOLD);
        for (var tap = 0; tap < 2; tap++)
        {
            field.CameraController.FocusOnPosition(goal.Position);
            PlayedGame.Step();
            var place = field.CameraController.MainCamera.ToInterface(goal.Position);
            PlayedGame.Tap(place.X, place.Y);
            game.Settle();
        }

        PlayedGame.Keep("guide-30-free");
        game.Until(() => force.Path.LastOrDefault() == goal.BlockId);
    }

    /// <summary>The back key puts the guide's line away, and then asks what it asks on any field. A troop that is at home is sent first.</summary>
    [Fact]
    public void The_back_key_leads_out_of_the_lesson_on_the_field()
    {
        var player = game.BeginAt(30);
        player.Until(static () => MenuManager.Instance.isPageShowed(PAGE_MESSAGEBOX_CONFIRM));
        Assert.Equal(0, WorldData.Instance.Drill!.DrillTeam);
        PlayedGame.Keep("guide-30-sent");

        // Behind the clouds on the way in nothing hears it.
        game.Tap("YesButton");
        game.Until(static () =>
        {
            if (UILoadingCloud.Instance is { Mask.Active: true })
                PlayedGame.Escape();
            return LevelLoader.IsLoadingLevel;
        });
        player.Until(static () => MenuManager.Instance.isPageShowed(Drill) && PlayedGame.Find<TutorialControllerBase>(Drill).DialogObject.Node.ActiveInTree);
        Assert.Equal(0, WorldData.Instance.Drill?.DrillTeam);
        var line = LastLine(PlayedGame.Find<TutorialControllerBase>(Drill));
        PlayedGame.Escape();
        game.Until(() => !IsSpoken(line));
        Assert.False(MenuManager.Instance.isPageShowed(PAGE_MESSAGEBOX_CONFIRM));
        player.Until(static () => IsAskedFor("LOC_GUIDE_FIELD_SELECT"));
        AskAndStay(() => game.Tap("NoButton"));
        AskAndStay(PlayedGame.Escape);

        // The troop itself does as well as its card.
        var troop = WorldWarScenePath.Instance!.GetBlockById(WorldData.Instance.WorldWarScene.MyForces.Values.Single().CurrentBlock)!;
        var place = WorldWarSceneController.Instance!.CameraController.MainCamera.ToInterface(troop.Position);
        PlayedGame.Tap(place.X, place.Y);
        player.Until(static () => IsAskedFor("LOC_GUIDE_FIELD_ROUTE"));
        TakeSelectionBack();
        Ask();
        game.Tap("YesButton");
        player.Until(static () => MenuManager.Instance.isPageShowed(PAGE_MAIN) && !LevelLoader.IsLoadingLevel);
        game.Settle();
        Assert.False(MenuManager.Instance.isPageShowed(Drill));
        Assert.Null(WorldData.Instance.Drill);
    }

    /// <summary>Before it asks whether to leave, the back key takes back what he has just done.</summary>
    private void TakeSelectionBack()
    {
        Assert.NotNull(WorldWarSceneController.Instance!.MySelectedForce);
        PutLineAway();
        PlayedGame.Escape();
        game.Until(static () => IsAskedFor("LOC_GUIDE_FIELD_SELECT"));
        Assert.Null(WorldWarSceneController.Instance!.MySelectedForce);
    }

    private void Ask()
    {
        PutLineAway();
        PlayedGame.Escape();
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
    }

    /// <summary>The guide's box makes room first.</summary>
    private void PutLineAway()
    {
        var line = PlayedGame.Find<TutorialControllerBase>(Drill).DialogObject.Node;
        if (!line.ActiveInTree)
            return;
        PlayedGame.Escape();
        game.Until(() => !line.ActiveInTree);
        Assert.False(MenuManager.Instance.isPageShowed(PAGE_MESSAGEBOX_CONFIRM));
    }

    /// <summary>The back key asks whether to leave, and he stays.</summary>
    private void AskAndStay(Action stay)
    {
        Ask();
        game.See(Util._T("LOC_UI_WORLD_WAR_LEAVE_TIP_2"));
        PlayedGame.Keep("guide-30-escape");
        stay();
        game.AwaitGone(PAGE_MESSAGEBOX_CONFIRM);
        Assert.True(MenuManager.Instance.isPageShowed(Drill));
    }

    /// <summary>Nobody has led him there, so nobody holds him.</summary>
    [Fact]
    public void A_drill_that_he_has_asked_for_is_left_like_any_page_or_entered_at_once()
    {
        game.BeginAt(31);
        game.UntilMainScreen();
        foreach (var leave in new[] { PlayedGame.Escape, () => PlayedGame.Tap(PlayedGame.Find<WorldWarUI>(PAGE_WORLD_WAR).CloseBtn) })
        {
            OpenAgain();
            PlayedGame.Keep("drill-again");
            leave();
            game.AwaitGone(PAGE_WORLD_WAR);
            game.AwaitGone(Again);
            Assert.Equal((null, false), (WorldData.Instance.Drill, MenuManager.Instance.isPageShowed(PAGE_QUIT)));
        }

        OpenAgain();
        game.Tap("EnterBtn");
        game.Until(static () => WorldWarSceneController.Instance is { IsLoadingDone: true } && !LevelLoader.IsLoadingLevel);
        game.Await(Drill);

        void OpenAgain()
        {
            MenuManager.Instance.showPage(Again);
            var lesson = game.Await<TutorialControllerBase>(Again);
            game.Until(() => lesson.QuadHint.Target != null);
        }
    }

    [Fact]
    public void Whoever_declines_the_lesson_keeps_nothing_of_its_war()
    {
        var player = game.BeginAt(30);
        player.Until(static () => MenuManager.Instance.isPageShowed(PAGE_MESSAGEBOX_CONFIRM));
        game.Await(PAGE_MESSAGEBOX_CONFIRM);

        // Real wars begin meanwhile.
        NetHelper.reqWorldWar();
        game.Settle();
        Assert.NotNull(WorldData.Instance.Drill);
        PlayedGame.Escape();
        game.AwaitGone(PAGE_MESSAGEBOX_CONFIRM);
        player.UntilDone(30);
        AwaitOffer();
        game.Tap("EnterBtn");
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
        game.Tap("NoButton");
        game.AwaitGone(PAGE_MESSAGEBOX_CONFIRM);
        AwaitOffer();
        game.Settle();
        Assert.True(MenuManager.Instance.isPageShowed(PAGE_WORLD_WAR));

        // One press too many doesn't take the drill from him.
        PlayedGame.Escape();
        game.AwaitGone(PAGE_WORLD_WAR);
        game.UntilMainScreen();
        Assert.Null(WorldData.Instance.Drill);
        AwaitOffer();
        Assert.False(MenuManager.Instance.isPageShowed("TutorialFarewell"));
        PlayedGame.Escape();
        game.AwaitGone(PAGE_WORLD_WAR);
        game.Await("TutorialFarewell");
        Assert.Null(WorldData.Instance.Drill);

        void AwaitOffer()
        {
            var lesson = game.Await<TutorialControllerBase>("TutorialSiegeOffer");
            game.Until(() => lesson.Hand.ActiveInTree);
            PlayedGame.Keep("drill-offered");
        }
    }
}
