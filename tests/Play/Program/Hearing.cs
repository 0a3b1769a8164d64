/*
 * Each public method plays one stretch of the game: it calls KeepPace first, then creates a played
 * game or a nested class that drives one, and disposes of it at the end. The nested classes build
 * on the journeys of other tests for their steps, and switch off LooksAtScreen before they play.
 * Hear wraps a stretch in two calls of Mark, which print how many seconds of sound the output file
 * holds at that moment. The pace matters because the printed positions and the stretches' lengths
 * are meant in real seconds.
 */
using System.Diagnostics;
using Hufu.Engine;
using Hufu.Game.Startup;
using Hufu.Pages.Camp;
using Hufu.Pages.Duel;
using Hufu.Pages.Main;
using Hufu.Play.Tests.Battle;
using Hufu.Play.Tests.City;
using Hufu.Play.Tests.Duel;
using Hufu.Play.Tests.Sieges;
using Hufu.SiegeField;
using Hufu.Tables;
using static Hufu.Play.Tests.Duel.PlayedDuel;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests;

/// <summary>
/// Plays parts of the game in the real program at normal speed, so that its audio output can be recorded. Set SDL_AUDIO_DRIVER=disk to write the
/// audio to SDL_AUDIO_DISK_OUTPUT_FILE. The position of each part in that file is written to the console.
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

    /// <summary>Visits the world, a town and the camp.</summary>
    public static void Places()
    {
        KeepPace();
        using var places = new HeardPlaces();
        places.Play();
    }

    public static void Duel()
    {
        KeepPace();
        using var duel = new HeardDuel();
        duel.Play();
    }

    /// <summary>
    /// Makes the game run at normal speed instead of as fast as possible. After a slow frame, the game doesn't speed up to catch up.
    /// </summary>
    private static void KeepPace()
    {
        // This is the clock's reading at which the game's time would have been zero. With the
        // clock at 5 s and the game at 2 s, it is 3.
        var start = clock.Elapsed.TotalSeconds - Time.RealNow;
        // The handler stays subscribed for the rest of the process and keeps its own start from
        // frame to frame.
        Frame.End += () =>
        {
            // With start 3, the game at 2.5 s and the clock at 5.4 s, the frame is 0.1 s early and
            // the thread sleeps that long.
            var early = start + Time.RealNow - clock.Elapsed.TotalSeconds;
            // After a late frame, early is negative, so subtracting it moves start forward. The
            // delay is then forgotten, and the next frame is measured from here.
            if (early > 0)
                Thread.Sleep(TimeSpan.FromSeconds(early));
            else
                start -= early;
        };
    }

    private static void Mark(string name)
    {
        // The variable must be set, because FileInfo doesn't accept null, and the file must exist,
        // because Length throws otherwise.
        var file = new FileInfo(Environment.GetEnvironmentVariable("SDL_AUDIO_DISK_OUTPUT_FILE")!);
        // At a rate of 48000, a file of 3,840,000 bytes gives 10.00. The divisor is a double, so
        // that fractions of a second survive.
        Console.WriteLine($"{name}\t{file.Length / 8.0 / Audio.Rate:0.00}");
    }

    /// <summary>
    /// Counts 30 steps as one second, so 40 seconds are 1200 steps.
    /// </summary>
    private static void Hear(string name, int seconds) => Hear(name, () => PlayedGame.Step(seconds * 30));

    /// <summary>
    /// If play throws, the end mark is missing from the output.
    /// </summary>
    private static void Hear(string name, Action play)
    {
        Mark(name);
        play();
        Mark(name + " end");
    }

    private sealed class HeardBattle : PlayedBattle
    {
        public void Play()
        {
            game.LooksAtScreen = false;
            Hear("world", 15);
            // This mark has no end of its own: loading lasts until the mark for the formation.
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
            Hear("siege", Fight);
            // Must come before the second Fight, which is to be heard with the changed weather.
            // The search includes inactive nodes, so it also finds the lightning while it is
            // switched off.
            Controller.Node.GetInChildren<WorldWarSceneLightning>(includeInactive: true)!.UntilChange = 0;
            Hear("siege in rain", Fight);
        }

        /// <summary>
        /// Alternates one Tick with 30 steps, so that the siege goes on while it is heard: 40
        /// rounds, 1200 steps.
        /// </summary>
        private void Fight()
        {
            for (var second = 0; second < 40; second++)
            {
                Tick();
                PlayedGame.Step(30);
            }
        }
    }

    private sealed class HeardPlaces : CityJourney
    {
        public void Play()
        {
            game.LooksAtScreen = false;
            Hear("world", 40);
            EnterCity();
            Hear("town", 40);
            LeaveByTheGate();
            Tap(PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewCampBtn);
            var camp = game.Await<CampUI>(PAGE_CAMP);
            // The recording starts only once the squad is loud, or its first seconds could lack
            // the recruits.
            game.Until(() => camp.Drill.Squad.IsLoud);
            Hear("camp with recruits", 40);
        }
    }

    private sealed class HeardDuel : DuelJourney
    {
        public void Play()
        {
            game.LooksAtScreen = false;
            ChooseTrainer(static trainers => trainers.EasyButton);
            game.PickChampion();
            game.RideOut();
            // Fills every round up to MaxRound with an attack, so that no round is left without a
            // plan.
            Plan([.. Enumerable.Repeat(VSInputType.ATTACK, VSController2.MaxRound)]);
            // Lasts until the result is there, so this stretch has no fixed length.
            Hear("duel", () => game.AwaitResult());
        }
    }
}
