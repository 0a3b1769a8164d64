using System.Diagnostics;
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Levels;
using Hufu.Game.Startup;
using Hufu.Game.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>Measures how long the real program takes to reach the login and the main screen, and then ends it.</summary>
internal static class Arrival
{
    private static TimeSpan entered;
    private static double enteredWork;
    private static bool isEntering;

    private static TimeSpan Age => DateTime.Now - Process.GetCurrentProcess().StartTime;

    /// <summary>CPU time of the main thread in seconds. Unlike elapsed time it doesn't depend on other load on the machine.</summary>
    private static double Work => Processor.Milliseconds / 1000;

    public static void Watch()
    {
        var frames = 0;
        var tapped = -2;
        var place = Vector2.Zero;
        Frame.End += () =>
        {
            if (++frames == 1)
                Console.WriteLine($"First frame: {Age.TotalSeconds:F2} s, of which the main thread worked {Work:F2} s");
            if (frames == tapped + 1)
                InputQueue.Post(new TouchEvent(0, TouchPhase.Ended, place));
            if (!isEntering && LoginUI.Instance is { InfoUI.Active: true, WorldButton: { Disabled: false } button })
            {
                Console.WriteLine($"Login: {Age.TotalSeconds:F2} s, worked {Work:F2} s");
                isEntering = true;
                entered = Age;
                enteredWork = Work;
                tapped = frames;
                place = button.Node.World.Translation.AsVector2();
                InputQueue.Post(new TouchEvent(0, TouchPhase.Began, place));
            }

            if (!isEntering || MenuManager.Existing?.isPageShowed(PAGE_MINI_MAP) != true || LevelLoader.IsLoadingLevel)
                return;
            Console.WriteLine($"Entering: {(Age - entered).TotalSeconds:F2} s, worked {Work - enteredWork:F2} s, all threads {Environment.CpuUsage.TotalTime.TotalSeconds:F2} s");
            Environment.Exit(0);
        };
    }
}
