using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Startup;
using Hufu.Game.Startup.Accounts;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Play.Tests.Guide;
using Hufu.Tables;

namespace Hufu.Play.Tests;

/// <summary>
/// A simulated player who taps, drags, scrolls and goes back at random, while connections break and the clock jumps. Widgets that were rarely touched
/// are preferred. From time to time, the wanderer checks that the main screen can still be reached.
/// </summary>
/// <param name="meetsImpostors">Whether an <see cref="Impostor"/> sends false replies at times.</param>
/// <param name="diary">Receives every step, and each page when it is first seen.</param>
public sealed class Wanderer(PlayedGame game, int seed, bool meetsImpostors, TextWriter diary) : IDisposable
{
    private const int StepsBetweenHomecomings = 150;
    private const int StepsWithImpostor = 50;
    private const int LongestWayHome = 600;
    private const int RememberedSteps = 40;
    private const int MostHurriedActions = 11;
    private const int MostFramesBetweenHurriedActions = 3;

    /// <summary>How random the choice of the next widget is. With 0, the wanderer would always tap the widget that has been tapped least.</summary>
    private const double Whim = 1.5;

    /// <summary>
    /// A tap that closes a page is counted as this many taps. The simulated player prefers widgets with few counted taps, so pages are closed less
    /// often.
    /// </summary>
    private const int ClosingTapWeight = 4;

    /// <summary>Errors that the game logs when it loses its connection.</summary>
    public static readonly string[] LinkTroubles = ["link lost", "HeartBeat timeout", "Send before Connected"];

    private static readonly GoalType[] goals = Enum.GetValues<GoalType>();

    private readonly Random chance = new(seed);
    private readonly FollowTheFinger led = new(game);
    private readonly Forger forger = new(game.World, new Random(seed));
    private readonly Dictionary<string, int> touches = [];
    private readonly Dictionary<string, int> touchesOnWayHome = [];
    private readonly Impostor impostor = new(game, new Random(seed));
    private readonly List<string> steps = [];
    private int lastOuting;
    private bool isObedient;

    public int Steps => steps.Count;

    public SortedSet<string> SeenPages { get; } = [];

    private static bool IsHome =>
        !LevelLoader.IsLoadingLevel && MenuManager.Instance.isPageShowed(Const.Menu.PAGE_MAIN)
        && PlayedGame.Find<Pages.Main.PlaceButtons>(Const.Menu.PAGE_MAIN).NewCampBtn.Node is var way && HitTest.At(Middle(way)) == way;

    private static int StandingPages => MenuManager.Instance.ShowPanels.Count(static page => page.PageStatus == MenuPanel.Status.SHOW);

    private static MenuPanel? TopPage =>
        MenuManager.Instance.ShowPanels.Where(static page => page.PageName is not (Const.Menu.PAGE_HINT or Const.Menu.PAGE_CHAT_INDICATOR)).MaxBy(static page => page.Depth);

    public void Walk(int length)
    {
        for (var step = 1; step <= length; step++)
        {
            if (meetsImpostors && impostor.IsLying != (step - 1) % StepsBetweenHomecomings < StepsWithImpostor)
                Do(impostor.IsLying ? ("the servers return", Unmask) : ("somebody answers for the servers", () => impostor.IsLying = true));
            Do(AnyDeed());
            if (step % StepsBetweenHomecomings != 0 && step != length)
                continue;
            GoHome();
            if (IsHome && !meetsImpostors && TutorialSystem.Instance.CurrentId > 0)
                BeLedOn();
            isObedient = chance.Next(2) == 0;
        }
    }

    public void Dispose()
    {
        forger.Dispose();
        impostor.Dispose();
    }

    /// <summary>
    /// Stops the <see cref="Impostor"/>, which sends false replies to the client. Cuts the connection first, so that the client loads the correct
    /// data again.
    /// </summary>
    private void Unmask()
    {
        game.World.DropClients();
        game.Settle();
        impostor.IsLying = false;
    }

    private static Vector2 Middle(Node node) =>
        Vector3.Transform(new Vector3(node.Get<HitArea>()?.Area.Center ?? default, 0), node.World) is var place ? new Vector2(place.X, place.Y) : default;

    private static bool IsSeen(Node? node) => node == null || (node.Get<Widget>()?.Alpha != 0 && node.Get<Panel>()?.Alpha != 0 && IsSeen(node.Parent));

    /// <summary>
    /// Picks a random action. If <c>isObedient</c> is set and the tutorial is active, the action is mostly the one that the tutorial asks for.
    /// </summary>
    private (string Name, Action Act) AnyDeed() => chance.Next(200) switch
    {
        >= 60 when isObedient && TutorialSystem.Instance.CurrentId > 0 => ("do as he is shown", () => led.Act()),
        0 => ("the link breaks", game.World.DropClients),
        < 3 when TimeSpan.FromMinutes(chance.Next(1, 600)) is var span => ($"the machine sleeps for {span}", () => PlayedGame.Sleep(span)),
        < 13 => ("Escape", PlayedGame.Escape),
        < 23 when (AnyPlace(), AnyPlace()) is var (from, to) => ($"drag {from} to {to}", () => PlayedGame.Drag(from, to)),
        < 29 when (AnyPlace(), chance.Next(-4, 5)) is var (place, turns) => ($"wheel {turns} at {place}", () => InputQueue.Post(new WheelEvent(turns, place))),
        < 35 => ("wait", static () => PlayedGame.Step(150)),
        < 45 => ("do as he is shown", () => led.Act()),
        < 49 when IsHome && chance.GetItems(goals, 1)[0] is var goal && GoalRoutes.Leads(goal) => ($"go for {goal}", () => GoalRoutes.Go(goal)),
        < 55 when AnyPlace() is var place => ($"tap {place}", () => PlayedGame.Tap(place.X, place.Y)),
        _ => AnyTap(touches),
    };

    private Vector2 AnyPlace() => new(chance.Next(-940, 940), chance.Next(-520, 520));

    /// <summary>Picks a widget to tap, preferably one that has rarely been tapped.</summary>
    private (string Name, Action Act) AnyTap(Dictionary<string, int> touches)
    {
        // Tap each row of a long list less often than a single button. Otherwise, most taps would go to long lists.
        var ways = from same in Reachable().GroupBy(static way => way.Name)
                   let alike = same.ToArray()
                   from way in alike.Select((way, i) => (Name: alike.Length == 1 ? way.Name : $"{way.Name}#{i + 1}", way.Place))
                   orderby touches.GetValueOrDefault(way.Name) * Math.Sqrt(alike.Length) + Whim * chance.NextDouble()
                   select way;
        if (ways.FirstOrDefault() is not { Name: not null } chosen)
            return ("wait", static () => PlayedGame.Step(30));
        return ($"tap {chosen.Name}", Touch);

        void Touch()
        {
            var pages = StandingPages;
            if (HitTest.At(chosen.Place) is { } touched && !IsSeen(touched))
                Fail($"{ScreenCheck.PathOf(touched)} takes touches although nobody sees it.");
            PlayedGame.Tap(chosen.Place.X, chosen.Place.Y);
            touches[chosen.Name] = touches.GetValueOrDefault(chosen.Name) + (StandingPages < pages ? ClosingTapWeight : 1);
        }
    }

    /// <summary>
    /// Returns all widgets that can be tapped, each with a position where a tap reaches it. Leaves out the button that logs out, because the game
    /// would go on with another account.
    /// </summary>
    private IEnumerable<(string Name, Vector2 Place)> Reachable() =>
        from root in Scenes.Loaded.SelectMany(static scene => scene.Roots)
        from area in root.AllBelow<HitArea>()
        where area.IsRunning && area.Node.Name != "DiscardAccountButton"
        let middle = Middle(area.Node)
        let place = HitTest.At(middle) == area.Node ? middle : AnyPlace()
        where Math.Abs(place.X) < Screen.Width / 2 && Math.Abs(place.Y) < Screen.Height / 2 && HitTest.At(place) == area.Node
        select (ScreenCheck.PathOf(area.Node), place);

    /// <summary>
    /// Does what the tutorial asks for, until the next lesson begins or the player can command freely in the tutorial's mini war. If the tutorial
    /// isn't guiding the player at the moment, this method first breaks the connection. After the next login, the tutorial guides the player again.
    /// </summary>
    private void BeLedOn()
    {
        var row = TutorialSystem.Instance.CurrentId;
        Note($"be led through row {row}");
        if (!TutorialSystem.Instance.IsLeading)
            game.World.DropClients();
        led.Until(() => TutorialSystem.Instance.CurrentId != row || GuidedPlayer.CommandsAlone == true);
    }

    private void GoHome()
    {
        var row = TutorialSystem.Instance.CurrentId;
        lastOuting = steps.Count;
        touchesOnWayHome.Clear();

        // Try to reach the main screen. Also stop if another lesson of the tutorial begins, because this shows that the player isn't stuck.
        for (var tries = 0; !IsHome && row == TutorialSystem.Instance.CurrentId; tries++)
        {
            if (tries == LongestWayHome)
                Fail($"The main screen can't be reached from {string.Join(", ", MenuManager.Instance.ShowPanels.Select(static page => page.PageName))}.");

            // Don't always try to enter the selected server, because it may refuse the player.
            if (chance.Next(4) > 0 && LoginUI.Instance is { InfoUI.Active: true, WorldButton.Node: var enter } && HitTest.At(Middle(enter)) == enter)
                Do(("enter", () => PlayedGame.Tap(enter)));
            else
                Do(WayBack());
        }
    }

    private (string Name, Action Act) WayBack() => chance.Next(6) switch
    {
        // Playing as a guest must be confirmed with a second tap.
        _ when FakeSDK.Instance?.Account.FirstLogin is { IsRunning: true, GuestButton.Node: var guest } && HitTest.At(Middle(guest)) == guest =>
            ("play as a guest", () => Array.ForEach([guest, guest], PlayedGame.Tap)),
        0 when GuidedPlayer.CommandsAlone == true => ("others decide his war", () => game.EndMiniWar(isWon: chance.Next(3) > 0)),
        0 => ("do as he is shown", () => led.Act()),
        1 => ("wait", static () => PlayedGame.Step(150)),
        2 when TopPage is { } page && FollowTheFinger.MainButton(page) is { } yes => ($"agree to {page.PageName}", () => PlayedGame.Tap(yes)),
        < 4 => AnyTap(touchesOnWayHome),
        _ => ("Escape", PlayedGame.Escape),
    };

    /// <summary>Acts again without waiting for the last action: taps or goes back while the screen is still changing.</summary>
    private void Hurry()
    {
        for (var haste = chance.Next(1, MostHurriedActions + 1); haste > 0; haste--)
        {
            PlayedGame.Step(chance.Next(MostFramesBetweenHurriedActions + 1));
            var (name, act) = chance.Next(4) == 0 ? ("Escape", PlayedGame.Escape) : AnyTap(touches);
            Note($"at once {name}");
            act();
        }
    }

    private void Note(string deed)
    {
        steps.Add(deed);
        diary.WriteLine($"{steps.Count} {deed}");
    }

    private void Do((string Name, Action Act) deed)
    {
        Note(deed.Name);
        deed.Act();
        if (chance.Next(4) == 0)
            Hurry();
        if (chance.Next(4) > 0)
            game.Settle();
        foreach (var page in MenuManager.Instance.ShowPanels.Select(static page => page.PageName).Where(SeenPages.Add))
            diary.WriteLine($"  sees {page}");
        if (meetsImpostors)
        {
            foreach (var complaint in game.Faults.Where(Impostor.IsComplaint).Distinct().ToArray())
                game.Forgive(complaint);
        }

        foreach (var trouble in LinkTroubles.Where(text => game.Faults.Any(fault => fault.Contains(text))))
            game.Forgive(trouble);
        if (game.Faults.Concat(forger.Try()).ToArray() is { Length: > 0 } faults)
            Fail(string.Join('\n', faults));
    }

    private void Fail(string why) => Assert.Fail(
        $"""
        Seed {seed}, step {steps.Count}: {why}
        Level "{LevelLoader.Instance.LevelName}"{(LevelLoader.IsLoadingLevel ? ", loading" : "")}, row {TutorialSystem.Instance.CurrentId} of the guide, pages: {string.Join(", ", MenuManager.Instance.ShowPanels.Select(static page => page.PageName))}
        On the screen: {game.ShownTexts}
        The way there:
          {string.Join("\n  ", steps.Take(lastOuting).TakeLast(RememberedSteps))}
        And towards home:
          {string.Join("\n  ", steps.Skip(lastOuting).TakeLast(RememberedSteps))}
        """);
}
