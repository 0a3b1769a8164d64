using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Ui;
using Hufu.Game.World;

namespace Hufu.Play.Tests.Guide;

/// <summary>The guide's war can be seen, entered and left without any war on the servers.</summary>
public sealed class SiegeRowTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_siege_is_explained_played_and_left()
    {
        var player = game.BeginAt(30);
        var steps = 0;
        player.Before = _ => PlayedGame.Keep($"guide-30-{++steps:00}");
        player.UntilDone(30);
        player.Until(static () => MenuManager.Instance.isPageShowed("TutorialWorldWarSceneMove"));
        player.Until(static () => MenuManager.Instance.isPageShowed(Const.Menu.PAGE_MAIN) && !LevelLoader.IsLoadingLevel);
        game.Settle();
        Assert.Null(WorldData.Instance.GetWorldWar(Hufu.Game.Sieges.SiegeEntry.SimulatedWar));
    }
}
