/*
 * Hooks into the start of the local servers, waits until they and the game's startup component
 * exist, and then runs the chosen test within a frame of the program. Wait sets up the hooks,
 * TakeWorld hands over the started servers, and Play checks at the end of each frame whether it
 * can begin. The process ends with code 0 after success and 1 after an exception.
 */
using System.Reflection;
using HarmonyLib;
using Hufu.Engine;
using Hufu.Game.Platform;
using Hufu.LocalServer;

namespace Hufu.Play.Tests;

/// <summary>
/// Runs a test inside the real program, and then ends the program. The test starts when the program's servers are running. The environment variable
/// HUFU_GUEST selects the test.
/// </summary>
internal static class Guest
{
    /// <summary>
    /// Has to run before the servers start, because the patch affects only later calls. StepClock
    /// changes the options before the start, and TakeWorld receives the result after it.
    /// </summary>
    public static void Wait()
    {
        var start = typeof(LocalWorld).GetMethod(nameof(LocalWorld.Start))!;
        new Harmony(nameof(Guest)).Patch(start, new HarmonyMethod(StepClock), new HarmonyMethod(TakeWorld));
        Frame.End += Play;
    }

    /// <summary>Advances the servers' clock with the frames, so that the test doesn't have to wait in real time.</summary>
    private static void StepClock(ref LocalWorldOptions options) => options = options with { Time = new PlayedTime(), Seed = 1 };

    /// <summary>
    /// Harmony recognizes the return value by the parameter name __result, so it can't be renamed.
    /// </summary>
    private static void TakeWorld(LocalWorld __result) => PlayedGame.Host = __result;

    private static void Play()
    {
        if (PlayedGame.Host == null || Scenes.FindComponent<Game.Startup.Startup>() == null)
            return;
        // Removed first, so that frames that end during the test don't start it a second time.
        Frame.End -= Play;
        // Draws only every eighth frame to save time.
        var drawing = typeof(Frame).GetField("Draw", BindingFlags.NonPublic | BindingFlags.Static)!;
        // The delegate is kept before the field is replaced, since the new one calls it for frames
        // 0, 8, 16 and so on.
        var draw = (Action)drawing.GetValue(null)!;
        var frame = 0;
        drawing.SetValue(null, () =>
        {
            if (frame++ % 8 == 0)
                draw();
        });
        Frame.End += typeof(GameWindow).GetMethod("Repaint", BindingFlags.NonPublic | BindingFlags.Static)!.CreateDelegate<Action>();
        try
        {
            switch (Environment.GetEnvironmentVariable("HUFU_GUEST"))
            {
                case "newcomer":
                    MemoryWays.Newcomer();
                    break;
                case "hour":
                    MemoryWays.FirstHour(LoginMemory.Visitor);
                    break;
                case "pages":
                    MemoryWays.Pages(step: 1);
                    break;
                case "few-pages":
                    MemoryWays.Pages(step: 20);
                    break;
                case "hear-login":
                    Hearing.Login();
                    break;
                case "hear-battle":
                    Hearing.Battle();
                    break;
                case "hear-siege":
                    Hearing.Siege();
                    break;
                case "hear-places":
                    Hearing.Places();
                    break;
                case "hear-duel":
                    Hearing.Duel();
                    break;
                default:
                    // Also runs when the variable is missing or unknown.
                    GoRound();
                    break;
            }
        }
        catch (Exception fault)
        {
            Console.WriteLine(fault);
            // Exit doesn't return, so the code 0 below is reached only after a test without an
            // exception.
            Environment.Exit(1);
        }

        Environment.Exit(0);
    }

    private static void GoRound()
    {
        using var test = new RoundTripTests(new Teller());
        test.Visiting_all_places_again_and_again_needs_no_more_memory();
    }

    /// <summary>
    /// Sends the test's output straight to the console, as no test runner is there to collect it.
    /// That is why Output stays empty.
    /// </summary>
    private sealed class Teller : ITestOutputHelper
    {
        public string Output => "";

        public void Write(string message) => Console.Write(message);

        public void Write(string format, params object[] args) => Console.Write(format, args);

        public void WriteLine(string message) => Console.WriteLine(message);

        public void WriteLine(string format, params object[] args) => Console.WriteLine(format, args);
    }
}
