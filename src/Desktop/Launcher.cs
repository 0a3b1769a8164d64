/*
 * Run sets up the log and the folders, and then chooses between the harness list, a picture and
 * the game. For the game, Play opens the window while a background task prepares the rooms, the
 * language and the servers. Begin runs as a coroutine in that window, waits for the task and only
 * then adds Startup. The task is what both sides share: its failure closes the window and becomes
 * exit code 1.
 */
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Platform;
using Hufu.Game.Startup;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Debug;
using Language = Hufu.Game.Core.LocalizationManager.Language;

namespace Hufu.Desktop;

/// <summary>Does what the command line asks for: starts the game, saves a picture of a single page, or lists the test harnesses.</summary>
internal static class Launcher
{
    private static readonly RepeatedLines printed = new();

    public static int Run(Options options)
    {
        Log.Written += Print;
        Machine.DataFolder = Machine.PlayersFolder;
        if (options.Content is { } content)
            Utility.PackageFolder = Path.GetFullPath(content);
        // An empty name and an unknown one both lead to the list. This comes before the check for
        // a picture, so it applies there too.
        if (options.Harness is { } harness && !Harnesses.Has(harness))
            return ListHarnesses();
        if (options.Shot == null)
            return Play(options);
        Prepare(options);
        return Shot.Take(options);
    }

    /// <summary>Opens the window at once. Everything that needs no window is prepared in the background, including the local servers.</summary>
    private static int Play(Options options)
    {
        DataFolderCheck.Run();
        // Disposed only after the finally block below, so a signal that arrives while the servers
        // close is still handled.
        using var signals = new EndSignals();
        var servers = new OwnServers(options.IsForDevelopers);
        var starting = Task.Run(() =>
        {
            // Has to come before TryStart, which hands the chosen language to the servers.
            Prepare(options);
            if (options.Server != null)
                BuildConfig.Instance.RemoteConfigUrl = options.Server;
            else if (servers.TryStart() != null)
                MachineNotices.Obstacle = servers;
        });
        // A harness opened without --user gets the sample ruler's account.
        LoginMemory.Visitor = options.User.Length == 0 && options.Harness != null ? SampleNames.Ruler : options.User;
        try
        {
            GameWindow.Run(
                new WindowSettings("虎符 Hufu", options.Width ?? 1280, options.Height ?? 720, options.IsFullScreen),
                () => GameApp.StartCoroutine(Begin(options, starting)));
            return starting.IsFaulted ? 1 : 0;
        }
        catch (InvalidOperationException fault)
        {
            Console.Error.WriteLine(fault.Message);
            return 1;
        }
        finally
        {
            Audio.Close();
            // While the task is still running, TryStart may be about to set the world that Dispose
            // would close, so the servers are disposed only after it has ended.
            if (starting.IsCompleted)
                servers.Dispose();
        }
    }

    private static void Prepare(Options options)
    {
        Rooms.Open();
        BuildConfig.Instance.Lang = options.Language ?? LanguageOfSystem();
    }

    private static IEnumerator<Wait> Begin(Options options, Task starting)
    {
        // Checks the task from the coroutine instead of blocking, so the window keeps running
        // meanwhile. A failed task counts as completed too.
        yield return Wait.Until(() => starting.IsCompleted);
        if (starting.Exception is { } fault)
        {
            // The task wraps its fault in an AggregateException, so the innermost cause is logged.
            Log.Error(fault.GetBaseException());
            GameWindow.Close();
            yield break;
        }

        if (StreamingAssets.GetTexture("Icon.png") is { } icon)
            GameWindow.Icon = icon;
        Audio.Open();
        if (options.Server == null)
            Machine.KnownReachability = Reachability.Local;
        new Node(nameof(Startup)).Add<Startup>();
        if (options.Harness is { } harness)
            yield return Wait.For(Harnesses.Open(harness));
    }

    private static int ListHarnesses()
    {
        foreach (var harness in Harnesses.All)
            Console.WriteLine($"{harness.Name,-12} {harness.Purpose}");
        return 0;
    }

    private static Language LanguageOfSystem() =>
        Machine.Language.StartsWith("Chinese", StringComparison.Ordinal) ? Language.CHS : Language.ENGLISH;

    private static void Print(LogLine line)
    {
        // If the filter returns null, the pattern doesn't match and nothing is printed.
        if (line.Level > LogLevel.Info && printed.Filter(line) is var (_, text, stack))
            Console.Error.WriteLine(stack.Length > 0 ? $"{text}\n{stack}" : text);
    }
}
