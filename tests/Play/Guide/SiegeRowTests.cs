using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.Sieges;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Pages.Teams;
using Hufu.Pages.Tutorial;
using Hufu.SiegeField;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>
/// Tests the part of the tutorial that explains sieges. It contains a practice siege, which the client simulates without the servers.
/// </summary>
public sealed class SiegeRowTests : IDisposable
{
    private const string Drill = "TutorialWorldWarSceneMove";
    private const string Again = "TutorialWorldWar";

    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_siege_is_explained_played_and_left()
    {
        var player = game.BeginAt(30);
        var steps = 0;
        player.Before = _ => PlayedGame.Keep($"guide-30-{++steps:00}");
        player.UntilDone(30);
        Assert.NotNull(WorldData.Instance.Drill);
        player.Until(static () => MenuManager.Instance.isPageShowed(Drill));

        var war = WorldData.Instance.WorldWarScene;
        var own = war.MyForces.Values.Single();
        var start = own.CurrentBlock;
        Assert.All(war.BlockStates.Values, static block => Assert.Equal(0, block.TeamNumber));
        player.Until(() => own.Path.Count > 0);
        var route = own.Path.ToList();
        game.Until(() => own.CurrentBlock == route[^1]);
        PlayedGame.Keep("guide-30-taken");
        Assert.NotEqual(start, own.CurrentBlock);
        Assert.Equal(WorldWarSceneForceType.FORCE_1, war.BuildingStates[own.CurrentBlock].Occupied);

        player.Until(static () => MenuManager.Instance.isPageShowed(PAGE_MAIN) && !LevelLoader.IsLoadingLevel);
        game.Await("TutorialFarewell");
        Assert.Null(WorldData.Instance.Drill);
    }

    [Fact]
    public void The_siege_lesson_offers_only_the_first_troop_and_leads_the_player_in_although_he_says_no()
    {
        game.BeginAt(31);
        game.UntilMainScreen();
        MenuManager.Instance.showPage(Again);
        var player = new FollowTheFinger(game);
        player.Until(static () => MenuManager.Instance.getPageState(PAGE_PLAYER_RESOURCE_CHOOSE) == MenuPanel.Status.SHOW);
        player.Until(static () => !Chooser.ChooseButton.LooksDisabled);

        // In this lesson, the player can only choose the first troop. A tap on the second troop has no effect.
        PlayedGame.Tap(Chooser.TeamWrapContent.Items[1].trans);
        game.Settle();
        Assert.Equal(Util.Fill("LOC_UI_TEAM_CHOOSE_TIP_1", 1), Chooser.ChooseNum.Text);
        player.Until(static () => Scenes.FindComponent<WorldWarActionEnterScene>() is { Choice.Node.ActiveInTree: true });

        // The player has just chosen the first troop for the tutorial's war. In a real war, the chosen troop would leave its city now. The tutorial's
        // war is only an exercise, so the troop must still be in the city.
        Assert.True(Util.CanTeamMove(0));
        PlayedGame.Keep("drill-question");
        game.Tap("NoButton");
        game.Until(static () => WorldWarSceneController.Instance is { IsLoadingDone: true } && !LevelLoader.IsLoadingLevel);
        game.Await(Drill);
    }

    [Fact]
    public void Declining_the_siege_lesson_removes_its_war()
    {
        var player = game.BeginAt(30);
        player.Until(static () => MenuManager.Instance.isPageShowed(PAGE_MESSAGEBOX_CONFIRM));
        game.Await(PAGE_MESSAGEBOX_CONFIRM);

        // The server's list of wars doesn't contain the tutorial's war. The client must keep that war when it receives the list.
        NetHelper.reqWorldWar();
        game.Settle();
        Assert.NotNull(WorldData.Instance.Drill);
        game.Tap("NoButton");
        game.AwaitGone(PAGE_WORLD_WAR);
        game.Await("TutorialFarewell");
        Assert.Null(WorldData.Instance.Drill);
    }

    private static PlayerResourceChooseUI Chooser => PlayedGame.Find<PlayerResourceChooseUI>(PAGE_PLAYER_RESOURCE_CHOOSE);
}
