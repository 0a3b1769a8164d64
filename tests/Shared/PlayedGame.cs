using System.Diagnostics;
using System.Numerics;
using System.Text;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Levels;
using Hufu.Game.Net;
using Hufu.Game.Platform;
using Hufu.Game.Startup;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Tables;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Tests.Shared;

/// <summary>
/// The whole game without a window, played against servers of its own: start it, wait until something is seen, and tap. With
/// HUFU_PICTURES=en or zh it plays in that language and draws into .build/pictures each page the first time that it settles on
/// top, and what <see cref="Keep"/> asks for. Date and chance are always the same, unless HUFU_SEED names another number.
/// </summary>
public class PlayedGame : IDisposable
{
    private const double FrameSeconds = 1 / 30.0;

    /// <summary>Questions, answers and loading take next to none of the game's time.</summary>
    private const double WaitingFrameSeconds = 1 / 1000.0;

    private const int MostFrames = 30_000;
    private const int MostWaitingSeconds = 4;

    /// <summary>Seconds in which he is out of a town and in the next one.</summary>
    private const int LongestWay = 20;

    private const int QuietFrames = 6;
    private const int QuietSpells = 4;

    /// <summary>A minute, or the seconds of HUFU_PATIENCE for whoever would rather see a failure soon.</summary>
    private static readonly TimeSpan mostTime =
        TimeSpan.FromSeconds(int.TryParse(Environment.GetEnvironmentVariable("HUFU_PATIENCE"), out var seconds) ? seconds : 60);

    private static readonly string? pictures = Environment.GetEnvironmentVariable("HUFU_PICTURES");

    private static readonly int seed = int.TryParse(Environment.GetEnvironmentVariable("HUFU_SEED"), out var wished) ? wished : 1;

    private readonly PlayedTime time = new();
    private readonly List<string> faults = [];
    private bool isStarted;

    static PlayedGame() => Rooms.Open();

    /// <param name="contentVersions">Content that the servers offer, the newest last; the player has the first.</param>
    public PlayedGame(params string[] contentVersions)
    {
        Log.Written += Note;
        if (Host != null)
        {
            World = Host;
            isStarted = true;
            World.Interference.KeepsPeace = true;
            Lockstep.Begin(World);
            return;
        }

        World = LocalWorld.Start(new LocalWorldOptions
        {
            Tables = Path.Combine(ProjectFolder.Path, "content", "tables"),
            ContentVersions = contentVersions,
            Language = pictures == "zh" ? Language.Chinese : Language.English,
            Time = time,
            Seed = seed,
        });
        World.Interference.KeepsPeace = true;
        Chance.Any = new Random(seed);
        TableRandom.Range = Chance.Any.Next;
        Lockstep.Begin(World);
        Machine.DataFolder = EmptyFolder();
        Machine.KnownReachability = Reachability.Local;
        Utility.PackageFolder = contentVersions.FirstOrDefault(Content);
    }

    /// <summary>The servers of the real program, if a test plays in that.</summary>
    public static LocalWorld? Host { get; set; }

    /// <summary>The built content.</summary>
    public static string Content { get; } = ProjectFolder.Content;

    /// <summary>The game draws what is played.</summary>
    public static bool IsDrawn => pictures != null;

    public LocalWorld World { get; }

    /// <summary>The configuration of servers in another process, if it plays on those. Then it doesn't take turns with them.</summary>
    public string? Servers
    {
        get;
        init
        {
            field = value;
            Lockstep.End();
        }
    }

    /// <summary>What nobody should see counts as a fault.</summary>
    public bool LooksAtScreen { get; set; } = true;

    /// <summary>All that has gone wrong so far, in the client and on the servers.</summary>
    public IEnumerable<string> Faults => faults.Concat(World.Log.Faults).Concat(World.Log.UnansweredRequests.Select(static type => $"Nobody answers {type}."));

    public string ShownTexts => string.Join(" | ", Texts());

    public static void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Lockstep.Step(FrameSeconds);
    }

    /// <summary>
    /// From here on the servers work while the game draws, as they do for players. Voices need it: they aren't asked for in turns.
    /// </summary>
    public static void GoOnInRealTime() => Lockstep.End();

    /// <summary>One frame takes so long: the machine has slept, and the servers on it too.</summary>
    public static void Sleep(TimeSpan span) => Lockstep.Step(span.TotalSeconds);

    /// <summary>A piece of a page that is up.</summary>
    public static T Find<T>(string page)
        where T : Component => MenuManager.Instance.ShowPanels.Single(panel => panel.PageName == page).Node.GetInChildren<T>(includeInactive: true)!;

    /// <summary>A finger comes down on an object and goes up again.</summary>
    public static void Tap(Node node) => Tap(node.World.Translation.X, node.World.Translation.Y);

    public static void Tap(float x, float y)
    {
        // Whoever plays here sees at once what has come up.
        UiInput.UnseenSeconds = 0;
        TapOn(x, y);
    }

    /// <summary>He taps without looking.</summary>
    public static void TapOn(float x, float y)
    {
        foreach (var phase in (ReadOnlySpan<TouchPhase>)[TouchPhase.Began, TouchPhase.Ended])
        {
            InputQueue.Post(new TouchEvent(0, phase, new Vector2(x, y)));
            Step();
        }
    }

    /// <summary>A finger comes down, goes its way in some frames, and goes up.</summary>
    public static void Drag(Vector2 from, Vector2 to, int frames = 6)
    {
        for (var i = 0; i <= frames + 1; i++)
        {
            InputQueue.Post(new TouchEvent(0, PhaseOf(i, last: frames + 1), Vector2.Lerp(from, to, Math.Min(1, (float)i / frames))));
            Step();
        }
    }

    /// <summary>What a finger does in one of the frames of its way.</summary>
    public static TouchPhase PhaseOf(int frame, int last)
    {
        if (frame == 0)
            return TouchPhase.Began;
        return frame < last ? TouchPhase.Moved : TouchPhase.Ended;
    }

    /// <summary>A finger stays on an object for a while.</summary>
    public static void Hold(Node node, int frames)
    {
        var place = new Vector2(node.World.Translation.X, node.World.Translation.Y);
        InputQueue.Post(new TouchEvent(0, TouchPhase.Began, place));
        Step(frames);
        InputQueue.Post(new TouchEvent(0, TouchPhase.Ended, place));
        Step();
    }

    /// <summary>The back key.</summary>
    public static void Escape()
    {
        InputQueue.Post(new KeyEvent("Escape", IsDown: true));
        InputQueue.Post(new KeyEvent("Escape", IsDown: false));
        Step();
    }

    /// <summary>The back key follows a tap in the same frame, before any server can have answered.</summary>
    public static void TapAndEscape(Node node)
    {
        var place = new Vector2(node.World.Translation.X, node.World.Translation.Y);
        InputQueue.Post(new TouchEvent(0, TouchPhase.Began, place));
        Step();
        InputQueue.Post(new TouchEvent(0, TouchPhase.Ended, place));
        Escape();
    }

    public static bool Sees(string text) => Texts().Any(shown => shown.Contains(text));

    public static void Keep(string name)
    {
        if (pictures == null)
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(PictureOf(name))!);
        using var screen = new Offscreen();
        screen.Draw();
        Screenshot.Save(PictureOf(name));
    }

    /// <summary>A data folder that goes with the process, which writes there as long as it lives.</summary>
    public static string EmptyFolder()
    {
        var folder = Directory.CreateTempSubdirectory("hufu-played-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        return folder;
    }

    /// <summary>Starts the program, or starts it again on the same machine.</summary>
    /// <param name="account">The account to sign in with; empty to be asked.</param>
    public void Start(string account = "")
    {
        if (Host != null)
            return;
        BuildConfig.Instance = new BuildConfig
        {
            BuildCode = 1,
            BuildVersion = "1.0.0",
            Lang = pictures == "zh" ? LocalizationManager.Language.CHS : LocalizationManager.Language.ENGLISH,
            RemoteConfigUrl = Servers ?? World.ConfigurationAddress,
        };
        LoginMemory.Visitor = account;
        OwnRealm.Current = Servers == null ? new OwnRealm(World.LoginAddress, World.HouseKey, World.FindGuest) : null;
        if (isStarted)
            Stop();
        isStarted = true;
        new Node(nameof(Startup)).Add<Startup>();
    }

    /// <summary>Enters the game, as soon as the login screen lets the player in.</summary>
    public void Enter()
    {
        Until(static () => LoginUI.Instance is { InfoUI.Active: true, WorldButton.Disabled: false });
        Tap("WorldButton");
    }

    public void UntilMainScreen()
    {
        Until(static () => MenuManager.Instance.isPageShowed(PAGE_MINI_MAP) && !LevelLoader.IsLoadingLevel);
        Settle();
    }

    /// <summary>The link breaks, and the player wants it back.</summary>
    public void LoseLink()
    {
        World.DropClients();
        See(Util._T("LOC_NET_CONNECTION_BREAK"));
        Tap("ButtonOK");
        Forgive("link lost");
    }

    /// <summary>Wherever nothing would be lost by it, he enters the game anew.</summary>
    public void LoseLinkInWorld()
    {
        var before = Game.State.PlayerData.Instance;
        LoseLink();
        Until(() => Game.State.PlayerData.Instance != before);
        UntilMainScreen();
    }

    /// <summary>Plays on until the servers have answered everything, the client has taken it in and the screen stands. Then it looks at it.</summary>
    public void Settle()
    {
        AwaitQuiet();
        for (var second = 0; second < (ScreenChange.IsUnderWay ? LongestWay : MostWaitingSeconds) && (IsWaiting() || ScreenChange.IsUnderWay); second++)
        {
            Step(30);
            AwaitQuiet();
        }

        if (IsWaiting())
            faults.Add("The waiting page stays although everything is answered.");
        if (ScreenChange.IsUnderWay && !LevelLoader.IsLoadingLevel)
            faults.Add("The next screen never comes, and nothing hears the player.");
        foreach (var flaw in LooksAtScreen ? ScreenCheck.Flaws(Widgets()).Except(faults).ToArray() : [])
            faults.Add(flaw);
        if (IsDrawn && MenuManager.Existing?.ShowPanels.LastOrDefault() is { PageName: var page } && !File.Exists(PictureOf(page)))
            Keep(page);

        // The notice of a lost link lies above it, and leads on.
        static bool IsWaiting() => MenuManager.Existing is { } pages && pages.isPageShowed(PAGE_WAITING) && !pages.isPageShowed(PAGE_NET_NOTIFY);
    }

    /// <summary>Plays on until something is so. What goes by the clock on the wall may need longer than the frames take.</summary>
    public void Until(Func<bool> isSo)
    {
        var start = Stopwatch.GetTimestamp();
        for (var frame = 0; !isSo(); frame++)
        {
            if (frame > MostFrames || Servers != null)
            {
                if (Stopwatch.GetElapsedTime(start) > mostTime)
                    Assert.Fail(Tell());
                Thread.Sleep(1);
            }

            StepOnce();
        }
    }

    /// <summary>Waits until a text is on the screen.</summary>
    public void See(string text) => Until(() => Sees(text));

    /// <summary>Waits until a page stands, and has what it asked the servers for.</summary>
    public TPage Await<TPage>(string page)
        where TPage : Component
    {
        Await(page);
        return Find<TPage>(page);
    }

    public void Await(string page)
    {
        Until(() => MenuManager.Instance.getPageState(page) == MenuPanel.Status.SHOW);
        Settle();
    }

    public void AwaitGone(string page) => Until(() => MenuManager.Instance.getPageState(page) is MenuPanel.Status.READY or MenuPanel.Status.NONE);

    /// <summary>Waits for an award, and takes it when all of it is there.</summary>
    public void TakeAward()
    {
        Await(PAGE_BAG_USE_ITEM);
        Step(45);
        Tap("TakeButton");
        AwaitGone(PAGE_BAG_USE_ITEM);
        Settle();
    }

    /// <summary>Leaves whatever is open over the main screen, awards and new levels included.</summary>
    public void CloseAll() => Until(() =>
    {
        Settle();
        var isFree = !MenuManager.Instance.ShowPanels.Any(static page => page.Layer > 1 && page.PageName is not (PAGE_HINT or PAGE_CHAT_INDICATOR));
        if (!isFree)
            Escape();
        return isFree;
    });

    /// <summary>Touches the object in its middle, as soon as it is there and has come to rest.</summary>
    public void Tap(string name)
    {
        Node? node = null;
        Until(() => (node = Seen().LastOrDefault(found => found.Name == name)) != null);
        Step(12);
        Tap(node!);
    }

    /// <summary>Touches an object that must be on the screen, and plays on until that has led wherever it leads.</summary>
    public void TapAndSettle(Node node)
    {
        Assert.True(node.ActiveInTree, $"{node} is not on the screen.");
        Tap(node);
        Settle();
    }

    /// <summary>Touches the place where a text is written.</summary>
    public void TapText(string text)
    {
        See(text);
        Step(12);
        Tap(Seen().Last(node => node.Get<Label>()?.Text.Contains(text) == true));
    }

    /// <summary>Takes back the errors that the test has made the game write; there must be one.</summary>
    public void Forgive(string text) => Assert.True(faults.RemoveAll(fault => fault.Contains(text)) > 0, $"Nothing like '{text}' went wrong.");

    public void Dispose()
    {
        // A level that is still loading would come up in the next game.
        for (var frame = 0; LevelLoader.IsLoadingLevel && frame < LongestWay * 30; frame++)
            Step();
        Log.Written -= Note;
        Stop();
        MenuManager.Instance.release();
        AwaitQuiet();
        Lockstep.End();
        World.Dispose();
        time.Dispose();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.Empty(World.Log.Faults);
        Assert.Empty(World.Log.UnansweredRequests);
        GC.SuppressFinalize(this);
    }

    private static void Stop()
    {
        NetManager.Instance.disconnectAll();
        NetRestoreManager.DestroySelf();
        Scenes.FindComponent<UpdaterUI>()?.Node.Destroy();
        Scenes.Load("Empty");
        DynamicSceneLoader.UnloadScenes();
    }

    private static string PictureOf(string name) => Path.Combine(ProjectFolder.Path, ".build", "pictures", $"{name}-{pictures}.png");

    private static IEnumerable<string> Texts() =>
        Seen().Select(static node => node.Get<Label>()).Where(static label => label is { Text.Length: > 0 }).Select(static label => label!.Text);

    private static IEnumerable<Node> Seen() => Widgets().Select(static widget => widget.Node);

    private static List<Widget> Widgets()
    {
        var found = Scenes.Loaded.SelectMany(static scene => scene.Roots).SelectMany(static root => root.AllBelow<Widget>()).ToList();
        if (Scenes.FindComponent<UpdaterUI>() is { } updater)
            updater.Node.CollectInChildren(found);
        return found;
    }

    private static void AwaitQuiet()
    {
        for (var spell = 0; spell < QuietSpells; spell++)
        {
            for (var quiet = 0; quiet < QuietFrames;)
                quiet = StepOnce() ? quiet + 1 : 0;
        }
    }

    /// <summary>One frame; false when something was under way that the game waits for.</summary>
    private static bool StepOnce()
    {
        Lockstep.Step(Lockstep.IsQuiet ? FrameSeconds : WaitingFrameSeconds);
        return Lockstep.IsQuiet;
    }

    private string Tell()
    {
        var told = new StringBuilder($"It took too long.\nOn the screen: {ShownTexts}\n");
        return told.AppendJoin('\n', faults).Append('\n').AppendJoin('\n', World.Log.Faults).ToString();
    }

    private void Note(LogLine line)
    {
        if (line.Level >= LogLevel.Error)
            faults.Add($"{line.Text}\n{line.Stack}");
    }
}
