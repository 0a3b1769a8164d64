using Hufu.Game.Levels;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Play.Tests.Guide;

namespace Hufu.Play.Tests;

/// <summary>Lets a simulated player take 150 random steps, to find errors in the game. Writes the steps to .build/wanderer-SEED.txt.</summary>
/// <remarks>To change the test, set the environment variable HUFU_WANDER. Its value has up to four parts, separated by commas: the random seed, the
/// number of steps, the name of the account, and "impostors" if the servers should sometimes send false replies. For example, "7,500" means 500 steps
/// with the random seed 7. To test the tutorial, use the account "newcomer:VARIANT:LESSON". VARIANT is the number of the tutorial's variant, and
/// LESSON is the id of the first lesson.</remarks>
public sealed class WanderTests(ITestOutputHelper output)
{
    [Fact]
    public void A_long_random_walk_through_the_game_causes_no_error_and_can_always_return()
    {
        var wish = Environment.GetEnvironmentVariable("HUFU_WANDER")?.Split(',') ?? [];
        var account = (wish.ElementAtOrDefault(2) ?? SampleNames.Ruler).Split(':');
        using var game = new PlayedGame();
        if (account.Length > 1)
            game.World.Interference.Configuration["ExamineUseTutorialType"] = int.Parse(account[1]);
        if (account.Length > 2)
        {
            game.BeginAt(uint.Parse(account[2]), uint.Parse(account[1]));
        }
        else
        {
            game.Start(account[0]);
            game.Enter();
        }

        game.World.Interference.KeepsPeace = false;
        game.Until(static () => !LevelLoader.IsLoadingLevel && MenuManager.Instance.ShowPanels.Any());

        var seed = int.Parse(wish.ElementAtOrDefault(0) ?? "1");
        using var diary = new StreamWriter(Path.Combine(ProjectFolder.Path, ".build", $"wanderer-{seed}.txt")) { AutoFlush = true };
        using var wanderer = new Wanderer(game, seed, meetsImpostors: wish.Length > 3, diary);
        try
        {
            wanderer.Walk(int.Parse(wish.ElementAtOrDefault(1) ?? "150"));
        }
        catch (Xunit.Sdk.FailException fault)
        {
            // Write the error to the test's output. Disposing of the game can throw another exception, and the test would then report only that one.
            output.WriteLine(fault.Message);
            throw;
        }
        finally
        {
            output.WriteLine($"In {wanderer.Steps} steps he saw {wanderer.SeenPages.Count} pages: {string.Join(' ', wanderer.SeenPages)}");
        }
    }
}
