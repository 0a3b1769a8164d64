using Hufu.Game.Levels;
using Hufu.Game.Ui;
using Hufu.LocalServer;

namespace Hufu.Play.Tests;

/// <summary>A short walk by chance. HUFU_WANDER=seed,length,account lets the wanderer take a long one, with ",impostors" behind it among false servers.</summary>
public sealed class WanderTests(ITestOutputHelper output)
{
    [Fact]
    public void A_wanderer_meets_no_fault_and_always_finds_home()
    {
        var wish = Environment.GetEnvironmentVariable("HUFU_WANDER")?.Split(',') ?? [];
        using var game = new PlayedGame();
        game.Start(wish.ElementAtOrDefault(2) ?? SampleNames.Ruler);
        game.Enter();
        game.World.Interference.KeepsPeace = false;
        game.Until(static () => !LevelLoader.IsLoadingLevel && MenuManager.Instance.ShowPanels.Any());

        using var wanderer = new Wanderer(game, int.Parse(wish.ElementAtOrDefault(0) ?? "1"), meetsImpostors: wish.Length > 3);
        try
        {
            wanderer.Walk(int.Parse(wish.ElementAtOrDefault(1) ?? "150"));
        }
        catch (Xunit.Sdk.FailException fault)
        {
            // The game fails for the same fault when it is put away, and would have the last word.
            output.WriteLine(fault.Message);
            throw;
        }
        finally
        {
            output.WriteLine($"In {wanderer.Steps} steps he saw {wanderer.SeenPages.Count} pages: {string.Join(' ', wanderer.SeenPages)}");
        }
    }
}
