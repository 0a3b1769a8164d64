using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Startup;
using Hufu.Game.Ui;

namespace Hufu.Play.Tests;

/// <summary>
/// A player without a plan: he taps, drags, scrolls and goes back by chance on whatever he can reach, while links break and the
/// clock jumps. He prefers what he has seldom touched, and from time to time must find the main screen again.
/// </summary>
public sealed class Wanderer(PlayedGame game, int seed)
{
    private const int StepsBetweenHomecomings = 150;
    private const int LongestWayHome = 600;
    private const int RememberedSteps = 40;

    /// <summary>What a broken link writes into the log.</summary>
    public static readonly string[] LinkTroubles = ["link lost", "Send before Connected"];

    private readonly Random chance = new(seed);
    private readonly Dictionary<string, int> touches = [];
    private readonly List<string> steps = [];

    public SortedSet<string> SeenPages { get; } = [];

    private static bool IsHome =>
        !LevelLoader.IsLoadingLevel && MenuManager.Instance.isPageShowed(Const.Menu.PAGE_MAIN)
        && PlayedGame.Find<Pages.Main.PlaceButtons>(Const.Menu.PAGE_MAIN).NewCampBtn.Node is var way && HitTest.At(Middle(way)) == way;

    public void Walk(int length)
    {
        for (var step = 1; step <= length; step++)
        {
            Do(AnyDeed());
            if (step % StepsBetweenHomecomings == 0 || step == length)
                GoHome();
        }
    }

    private static Vector2 Middle(Node node) =>
        Vector3.Transform(new Vector3(node.Get<HitArea>()?.Area.Center ?? default, 0), node.World) is var place ? new Vector2(place.X, place.Y) : default;

    private (string Name, Action Act) AnyDeed() => chance.Next(200) switch
    {
        0 => ("the link breaks", game.World.DropClients),
        < 3 when TimeSpan.FromMinutes(chance.Next(1, 600)) is var span => ($"{span} pass", () => game.World.Pass(span)),
        < 13 => ("Escape", PlayedGame.Escape),
        < 23 when (AnyPlace(), AnyPlace()) is var (from, to) => ($"drag {from} to {to}", () => PlayedGame.Drag(from, to)),
        < 29 when (AnyPlace(), chance.Next(-4, 5)) is var (place, turns) => ($"wheel {turns} at {place}", () => InputQueue.Post(new WheelEvent(turns, place))),
        < 35 => ("wait", static () => PlayedGame.Step(150)),
        < 50 when AnyPlace() is var place => ($"tap {place}", () => PlayedGame.Tap(place.X, place.Y)),
        _ => AnyTap(),
    };

    private Vector2 AnyPlace() => new(chance.Next(-940, 940), chance.Next(-520, 520));

    private (string Name, Action Act) AnyTap()
    {
        if (Reachable().DefaultIfEmpty().MinBy(way => touches.GetValueOrDefault(way.Name ?? "") + 1.5 * chance.NextDouble()) is not { Name: not null } chosen)
            return ("wait", static () => PlayedGame.Step(30));
        touches[chosen.Name] = touches.GetValueOrDefault(chosen.Name) + 1;
        return ($"tap {chosen.Name}", () => PlayedGame.Tap(chosen.Place.X, chosen.Place.Y));
    }

    /// <summary>What can be touched, each at a place where a finger really meets it.</summary>
    private IEnumerable<(string Name, Vector2 Place)> Reachable()
    {
        var areas = new List<HitArea>();
        foreach (var root in Scenes.Loaded.SelectMany(static scene => scene.Roots))
            root.CollectInChildren(areas);
        return from area in areas
               where area.IsRunning
               let middle = Middle(area.Node)
               let place = HitTest.At(middle) == area.Node ? middle : AnyPlace()
               where Math.Abs(place.X) < Screen.Width / 2 && Math.Abs(place.Y) < Screen.Height / 2 && HitTest.At(place) == area.Node
               select (ScreenCheck.PathOf(area.Node), place);
    }

    private void GoHome()
    {
        for (var tries = 0; !IsHome; tries++)
        {
            if (tries == LongestWayHome)
                Fail($"The main screen can't be reached from {string.Join(", ", MenuManager.Instance.ShowPanels.Select(static page => page.PageName))}.");
            if (LoginUI.Instance is { InfoUI.Active: true, WorldButton.Node: var enter } && HitTest.At(Middle(enter)) == enter)
                Do(("enter", () => PlayedGame.Tap(enter)));
            else
                Do(chance.Next(3) == 0 ? AnyTap() : chance.Next(4) == 0 ? ("wait", static () => PlayedGame.Step(150)) : ("Escape", PlayedGame.Escape));
        }
    }

    private void Do((string Name, Action Act) deed)
    {
        steps.Add(deed.Name);
        deed.Act();

        // Often he acts again while things still move.
        if (chance.Next(4) == 0)
            PlayedGame.Step(chance.Next(1, 8));
        else
            game.Settle();
        SeenPages.UnionWith(MenuManager.Instance.ShowPanels.Select(static page => page.PageName));
        foreach (var trouble in LinkTroubles.Where(text => game.Faults.Any(fault => fault.Contains(text))))
            game.Forgive(trouble);
        if (game.Faults.Any())
            Fail(string.Join('\n', game.Faults));
    }

    private void Fail(string why) =>
        Assert.Fail($"Seed {seed}, step {steps.Count}: {why}\nThe way there:\n  {string.Join("\n  ", steps.TakeLast(RememberedSteps))}");
}
