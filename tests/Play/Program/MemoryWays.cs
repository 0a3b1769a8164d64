using System.Diagnostics;
using Hufu.Engine;
using Hufu.Game.Ui;
using Hufu.Play.Tests.Career;
using Hufu.Play.Tests.Guide;

namespace Hufu.Play.Tests;

/// <summary>Ways of play on which the memory of the real program is weighed, with its window and its servers.</summary>
internal static class MemoryWays
{
    /// <summary>Ten minutes of somebody who reads what he is told: whoever only follows the finger is three times as fast.</summary>
    private const int NewcomerSeconds = 200;

    private const int SecondsBetweenLooks = 10;
    private const int MostOpeningFrames = 60;
    private const int PageFrames = 12;

    /// <summary>From the login through the prologue and the map into the world.</summary>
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

    /// <summary>The whole guide, and then what the goals say until an hour is over.</summary>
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

    /// <summary>A ruler opens every page, or one of so many, and then the same ones once more.</summary>
    public static void Pages(int step)
    {
        using var game = new PlayedGame { LooksAtScreen = false };
        game.Enter();
        game.UntilMainScreen();
        Scales.Weigh("Main screen");
        var ground = MenuManager.Instance.ShowPanels.Select(static page => page.PageName).ToHashSet();
        var names = Directory.EnumerateFiles(Path.Combine(ProjectFolder.Path, "content", "pages"), "*.ui").Select(static file => Path.GetFileNameWithoutExtension(file))
            .Where(name => !name.StartsWith("Tutorial", StringComparison.Ordinal) && !ground.Contains(name)).Order(StringComparer.Ordinal)
            .Where((_, place) => place % step == 0).ToArray();
        for (var round = 1; round <= 2; round++)
        {
            foreach (var name in names)
            {
                OpenAndClose(name, ground);
                Scales.Weigh($"Round {round}, {name}");
            }
        }

        // Many pages want to be told what to show, and say so.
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

        // Also what has opened with it.
        foreach (var page in MenuManager.Instance.ShowPanels.Select(static page => page.PageName).Append(name).Where(page => !ground.Contains(page)).ToArray())
            MenuManager.Instance.hidePage(page);
        PlayedGame.Step(PageFrames);

        // Memory goes back to the system by the time that really passes, and the frames were faster than that.
        if (TimeSpan.FromSeconds(Time.RealNow - begun) - wallClock.Elapsed is { Ticks: > 0 } ahead)
            Thread.Sleep(ahead);
    }
}
