/*
 * Plays the whole game up to the main screen through PlayedGame, runs 30 more frames, keeps a
 * picture if pictures are wanted, and fails if the client logged errors.
 */
using Hufu.Game.Core;

namespace Hufu.Main.Tests;

/// <summary>The main screen as the ruler sees it.</summary>
public sealed class MainScreenTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void It_shows_the_player()
    {
        game.Enter("ruler", Environment.GetEnvironmentVariable("HUFU_LANG") == "zh" ? LocalizationManager.Language.CHS : LocalizationManager.Language.ENGLISH);
        PlayedGame.Step(30);
        PlayedGame.Keep("main");
        Assert.Equal([], game.Faults);
    }
}
