using System.Diagnostics;
using Hufu.Engine;
using Hufu.Game.Startup;
using Hufu.Play.Tests.Battle;
using Hufu.Play.Tests.Sieges;

namespace Hufu.Play.Tests;

/// <summary>
/// Plays a place in the real program as fast as a player would, so that what its device gets can be recorded: SDL_AUDIO_DRIVER=disk
/// writes it into SDL_AUDIO_DISK_OUTPUT_FILE. It tells where in that file each part begins.
/// </summary>
internal static class Hearing
{
    private static readonly Stopwatch clock = Stopwatch.StartNew();

    public static void Login()
    {
        KeepPace();
        using var game = new PlayedGame { LooksAtScreen = false };
        game.Until(static () => LoginUI.Instance is { InfoUI.Active: true, WorldButton.Disabled: false });
        Hear("login", 40);
    }

    public static void Battle()
    {
        KeepPace();
        using var battle = new HeardBattle();
        battle.Play();
    }

    public static void Siege()
    {
        KeepPace();
        using var siege = new HeardSiege();
        siege.Play();
    }

    /// <summary>Frames come no faster than time passes; those that are late aren't made up for.</summary>
    private static void KeepPace()
    {
        var start = clock.Elapsed.TotalSeconds - Time.RealNow;
        Frame.End += () =>
        {
            var early = start + Time.RealNow - clock.Elapsed.TotalSeconds;
            if (early > 0)
                Thread.Sleep(TimeSpan.FromSeconds(early));
            else
                start -= early;
        };
    }

    private static void Mark(string name)
    {
        var file = new FileInfo(Environment.GetEnvironmentVariable("SDL_AUDIO_DISK_OUTPUT_FILE")!);
        Console.WriteLine($"{name}\t{file.Length / 8.0 / Audio.Rate:0.00}");
    }

    private static void Hear(string name, int seconds)
    {
        Mark(name);
        PlayedGame.Step(seconds * 30);
        Mark(name + " end");
    }

    private sealed class HeardBattle : PlayedBattle
    {
        public void Play()
        {
            game.LooksAtScreen = false;
            Hear("world", 15);
            Mark("loading battle");
            Meet(Champions);
            MarchOut();
            Hear("formation", 10);
            Charge();
            Hear("battle", 40);
        }
    }

    private sealed class HeardSiege : SiegeJourney
    {
        public void Play()
        {
            game.LooksAtScreen = false;
            StageWar(teams: 2);
            Mark("loading siege");
            EnterSiege();
            Mark("siege");
            for (var second = 0; second < 40; second++)
            {
                Tick();
                PlayedGame.Step(30);
            }

            Mark("siege end");
        }
    }
}
