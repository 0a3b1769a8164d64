using Hufu.Game.Levels;
using Hufu.Game.Ui;
using Hufu.Game.World;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Guide;

/// <summary>The guide's war can be seen, entered and left without any war on the servers.</summary>
public sealed class SiegeRowTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    /// <summary>Also for those whose first team is away, as the guide itself sends it off before.</summary>
    [Fact]
    public void The_siege_is_explained_played_and_left()
    {
        var player = game.BeginAt(27);
        var steps = 0;
        player.Before = _ => PlayedGame.Keep($"guide-30-{++steps:00}");
        player.UntilDone(30);
        player.Until(static () => MenuManager.Instance.isPageShowed("TutorialWorldWarSceneMove"));
        player.Until(static () => MenuManager.Instance.isPageShowed(PAGE_MAIN) && !LevelLoader.IsLoadingLevel);
        game.Settle();
        Assert.Null(WorldData.Instance.GetWorldWar(Hufu.Game.Sieges.SiegeEntry.SimulatedWar));
    }

    [Fact]
    public void Whoever_declines_the_lesson_keeps_nothing_of_its_war()
    {
        var player = game.BeginAt(30);
        player.Until(static () => MenuManager.Instance.isPageShowed(PAGE_MESSAGEBOX_CONFIRM));
        Assert.NotNull(WorldData.Instance.GetWorldWar(Hufu.Game.Sieges.SiegeEntry.SimulatedWar));
        PlayedGame.Escape();
        game.AwaitGone(PAGE_MESSAGEBOX_CONFIRM);
        player.UntilDone(30);
        game.Tap("EnterBtn");
        game.Await(PAGE_MESSAGEBOX_CONFIRM);
        game.Tap("NoButton");
        game.UntilMainScreen();
        Assert.Null(WorldData.Instance.GetWorldWar(Hufu.Game.Sieges.SiegeEntry.SimulatedWar));
    }
}
