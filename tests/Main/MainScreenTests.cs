using Hufu.Game.Core;

namespace Hufu.Main.Tests;

/// <summary>The main screen as the ruler sees it.</summary>
public sealed class MainScreenTests(PlayedGame game) : IClassFixture<PlayedGame>
{
    [Fact]
    public void It_shows_the_player()
    {
        PlayedGame.Step(30);
        PlayedGame.Keep("main");
        Assert.Equal([], game.Faults);
    }
}
