using System.Diagnostics;

namespace Hufu.Window.Tests;

/// <summary>Tests the real program in a real window, using only its pixels, mouse and log.</summary>
public sealed class WindowTests : IDisposable
{
    private static readonly TimeSpan patience = TimeSpan.FromMinutes(4);

    private readonly string folder = Directory.CreateTempSubdirectory("hufu-window-").FullName;

    private string Log => Path.Combine(folder, "Hufu", "log.txt") is var file && File.Exists(file) ? File.ReadAllText(file) : "";

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_ruler_clicks_his_way_to_the_main_screen()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "The virtual screen is one of Linux.");
        using var screen = new VirtualScreen(folder);
        using var game = Process.Start(screen.Game("ruler"))!;
        try
        {
            Until(game, () =>
            {
                screen.Click(20, 540); // Closes the page with the news by clicking beside it.
                screen.Click(470, 822);
                return Log.Contains("initialized");
            });

            // The main screen is open when the red button of the camp appears in the lower right corner.
            Until(game, () => Log.Contains("Level World2 stands") && screen.ColorAt(1756, 940) is { Red: > 150, Green: < 110, Blue: < 90 });
            Assert.DoesNotContain(Log.Split('\n'), static line => line.StartsWith("Error") || line.StartsWith("Exception"));
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
        }
    }

    private void Until(Process game, Func<bool> isSo)
    {
        var clock = Stopwatch.StartNew();
        while (!isSo())
        {
            Assert.False(game.HasExited || clock.Elapsed > patience, $"The game got no further:\n{Log}");
            Thread.Sleep(300);
        }
    }
}
