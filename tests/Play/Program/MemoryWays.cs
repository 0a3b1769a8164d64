using System.Diagnostics;
using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Play.Tests.Career;
using Hufu.Play.Tests.Guide;

namespace Hufu.Play.Tests;

/// <summary>Plays parts of the game in the real program, with its window and servers, and measures its memory use.</summary>
internal static class MemoryWays
{
    /// <summary>
    /// Number of seconds that <see cref="Newcomer"/> plays. The test doesn't read the game's texts, so it gets as far in this time as a person does
    /// in ten minutes.
    /// </summary>
    private const int NewcomerSeconds = 200;

    private const int SecondsBetweenLooks = 10;
    private const int MostOpeningFrames = 60;
    private const int PageFrames = 12;

    /// <summary>Plays a new player's first minutes: the login, the prologue, the choice of a country, and the first steps in the world.</summary>
    public static void Newcomer()
    {
        using var game = new PlayedGame { LooksAtScreen = false };
        var player = new FollowTheFinger(game);
        for (var second = SecondsBetweenLooks; second <= NewcomerSeconds; second += SecondsBetweenLooks)
        {
            var moment = Time.RealNow + SecondsBetweenLooks;
            player.Until(() => Time.RealNow >= moment);
            Scales.Weigh($"After {second} s");
        }
    }

    /// <summary>Plays a new player's first hour: the tutorial, and then the goals.</summary>
    public static void FirstHour(string account)
    {
        using var game = new PlayedGame { LooksAtScreen = false };
        var start = Time.RealNow;
        var next = start;
        Frame.End += () =>
        {
            if (Time.RealNow < next)
                return;
            next = Time.RealNow + SecondsBetweenLooks;
            Scales.Weigh($"After {Time.RealNow - start:F0} s");
        };
        var career = Career.Career.AfterGuide(game, account, new Chronicle(file: null));
        Scales.Weigh("The guide's end");
        career.Play(TimeSpan.FromHours(1) - career.Age);
        Scales.Weigh("The hour's end");
    }

    /// <summary>
    /// Opens and closes the game's pages one after the other and prints the memory use after each page. Then does the same a second time.
    /// </summary>
    /// <param name="step">1 to open every page, 2 to open every second one, and so on.</param>
    public static void Pages(int step)
    {
        using var game = new PlayedGame { LooksAtScreen = false };
        game.Enter();
        game.UntilMainScreen();
        Scales.WeighWhatIsHeld("Main screen");
        var ground = MenuManager.Instance.ShowPanels.Select(static page => page.PageName).ToHashSet();
        var names = Directory.EnumerateFiles(Path.Combine(ProjectFolder.Path, "content", "pages"), "*.ui").Select(static file => Path.GetFileNameWithoutExtension(file))
            .Where(name => !name.StartsWith("Tutorial", StringComparison.Ordinal) && !ground.Contains(name)).Order(StringComparer.Ordinal)
            .Where((_, place) => place % step == 0).ToArray();
        for (var round = 1; round <= 2; round++)
        {
            foreach (var name in names)
            {
                OpenAndClose(name, ground);
                Scales.WeighWhatIsHeld($"Round {round}, {name}");
            }
        }

        // This test opens all pages without data, so many of them log errors. Ignore these errors.
        if (game.Faults.Any())
            game.Forgive("");
    }

    private static void OpenAndClose(string name, HashSet<string> ground)
    {
        var wallClock = Stopwatch.StartNew();
        var begun = Time.RealNow;
        var isOpen = false;
        Guard.Run(() => MenuManager.Instance.showPage(name, _ => isOpen = true));
        for (var frame = 0; frame < MostOpeningFrames && !isOpen; frame++)
            PlayedGame.Step();
        PlayedGame.Step(PageFrames);

        // Closes the page, and others that have opened with it.
        foreach (var page in MenuManager.Instance.ShowPanels.Select(static page => page.PageName).Append(name).Where(page => !ground.Contains(page)).ToArray())
            MenuManager.Instance.hidePage(page);
        PlayedGame.Step(PageFrames);

        // The test can run faster than a real game. If so, wait here, so that the system has as much time to free memory as in a real game.
        if (TimeSpan.FromSeconds(Time.RealNow - begun) - wallClock.Elapsed is { Ticks: > 0 } ahead)
            Thread.Sleep(ahead);
    }
}
