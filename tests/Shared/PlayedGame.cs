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
/// Runs the whole game without a window, on its own servers. Tests start it, wait until something is visible, and tap. Date and random numbers are
/// always the same, unless HUFU_SEED sets another seed.
/// </summary>
/// <remarks>
/// Set HUFU_PICTURES=en or zh to play in that language and to save pictures to .build/pictures: one of each page, and those from <see cref="Keep"/>.
/// </remarks>
public class PlayedGame : IDisposable
{
    private const double FrameSeconds = 1 / 30.0;

    /// <summary>
    /// Length of a frame while the game waits for a reply or loads something. These frames are short, so that little game time passes during the
    /// wait.
    /// </summary>
    private const double WaitingFrameSeconds = 1 / 1000.0;

    private const int MostFrames = 30_000;
    private const int MostWaitingSeconds = 4;

    /// <summary>Seconds that a change of scene can take at most, for example from one town to another.</summary>
    private const int LongestWay = 20;

    private const int QuietFrames = 6;
    private const int QuietSpells = 4;

    /// <summary>Longest time to wait for anything: a minute, or the number of seconds in HUFU_PATIENCE.</summary>
    private static readonly TimeSpan mostTime =
        TimeSpan.FromSeconds(int.TryParse(Environment.GetEnvironmentVariable("HUFU_PATIENCE"), out var seconds) ? seconds : 60);

    private static readonly string? pictures = Environment.GetEnvironmentVariable("HUFU_PICTURES");

    private static readonly int seed = int.TryParse(Environment.GetEnvironmentVariable("HUFU_SEED"), out var wished) ? wished : 1;

    private readonly PlayedTime time = new();
    private readonly List<string> faults = [];
    private bool isStarted;

    static PlayedGame() => Rooms.Open();

    /// <param name="contentVersions">Versions of the content that the servers offer, from old to new. The client starts with the first.</param>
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

    /// <summary>
    /// The servers of the real program, if the test runs inside that program. Otherwise null: the test then starts its own servers.
    /// </summary>
    public static LocalWorld? Host { get; set; }

    /// <summary>Folder of the built content.</summary>
    public static string Content { get; } = ProjectFolder.Content;

    /// <summary>Whether the tests save pictures of the game's pages.</summary>
    public static bool IsDrawn => pictures != null;

    public LocalWorld World { get; }

    /// <summary>Configuration URL of the servers to use instead of <see cref="World"/>.</summary>
    public string? Servers
    {
        get;
        init
        {
            field = value;
            Lockstep.End();
        }
    }

    /// <summary>Whether flaws on the screen, such as unreadable texts, are added to <see cref="Faults"/>.</summary>
    public bool LooksAtScreen { get; set; } = true;

    /// <summary>All errors so far, in the client and on the servers.</summary>
    public IEnumerable<string> Faults => faults.Concat(World.Log.Faults).Concat(World.Log.UnansweredRequests.Select(static type => $"Nobody answers {type}."));

    public string ShownTexts => string.Join(" | ", Texts());

    public static void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Lockstep.Step(FrameSeconds);
    }

    /// <summary>
    /// Lets the game and the servers run at the same time from now on, as they do for players. Normally, they take turns in tests. Tests of voice
    /// chat need this method, because voices can arrive at any time.
    /// </summary>
    public static void GoOnInRealTime() => Lockstep.End();

    /// <summary>Runs a single frame of this length, as if the machine had been asleep. The servers' clock jumps too.</summary>
    public static void Sleep(TimeSpan span) => Lockstep.Step(span.TotalSeconds);

    /// <summary>Returns a component of an open page.</summary>
    public static T Find<T>(string page)
        where T : Component => MenuManager.Instance.ShowPanels.Single(panel => panel.PageName == page).Node.GetInChildren<T>(includeInactive: true)!;

    /// <summary>Taps a node.</summary>
    public static void Tap(Node node) => Tap(node.World.Translation.X, node.World.Translation.Y);

    public static void Tap(float x, float y)
    {
        // Normally, a widget that has just appeared ignores taps for a moment, because the player hasn't noticed it yet. Tests don't need this.
        UiInput.UnseenSeconds = 0;
        TapOn(x, y);
    }

    /// <summary>Taps a position. Widgets that have just appeared may ignore the tap if <see cref="UiInput.UnseenSeconds"/> is set.</summary>
    public static void TapOn(float x, float y)
    {
        foreach (var phase in (ReadOnlySpan<TouchPhase>)[TouchPhase.Began, TouchPhase.Ended])
        {
            InputQueue.Post(new TouchEvent(0, phase, new Vector2(x, y)));
            Step();
        }
    }

    /// <summary>Drags from one position to another.</summary>
    public static void Drag(Vector2 from, Vector2 to, int frames = 6)
    {
        for (var i = 0; i <= frames + 1; i++)
        {
            InputQueue.Post(new TouchEvent(0, PhaseOf(i, last: frames + 1), Vector2.Lerp(from, to, Math.Min(1, (float)i / frames))));
            Step();
        }
    }

    /// <summary>Returns whether a touch begins, moves or ends in the given frame of a drag.</summary>
    /// <param name="frame">Number of the frame. The drag starts in frame 0.</param>
    /// <param name="last">Number of the frame in which the finger is lifted.</param>
    public static TouchPhase PhaseOf(int frame, int last)
    {
        if (frame == 0)
            return TouchPhase.Began;
        return frame < last ? TouchPhase.Moved : TouchPhase.Ended;
    }

    /// <summary>Presses a node for a number of frames.</summary>
    public static void Hold(Node node, int frames)
    {
        var place = new Vector2(node.World.Translation.X, node.World.Translation.Y);
        InputQueue.Post(new TouchEvent(0, TouchPhase.Began, place));
        Step(frames);
        InputQueue.Post(new TouchEvent(0, TouchPhase.Ended, place));
        Step();
    }

    /// <summary>Presses the back key.</summary>
    public static void Escape()
    {
        InputQueue.Post(new KeyEvent("Escape", IsDown: true));
        InputQueue.Post(new KeyEvent("Escape", IsDown: false));
        Step();
    }

    /// <summary>Taps a node and presses the back key in the same frame, before the servers can reply.</summary>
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

    /// <summary>
    /// Creates an empty data folder and returns its path. The folder isn't deleted before the process ends, because the game may still write to it.
    /// </summary>
    public static string EmptyFolder()
    {
        var folder = Directory.CreateTempSubdirectory("hufu-played-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        return folder;
    }

    /// <summary>
    /// Starts the client, or restarts it if it is already running. A restarted client uses the same data folder as before. Does nothing if <see
    /// cref="Host"/> is set, because the test then runs inside a program whose client is already running.
    /// </summary>
    /// <param name="account">The account to sign in with. If empty, the client uses the last account that it has stored, or asks for one.</param>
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

    /// <summary>Enters the game as soon as the login page allows it.</summary>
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

    /// <summary>Cuts the connection and confirms the message that offers to reconnect.</summary>
    public void LoseLink()
    {
        World.DropClients();
        See(Util._T("LOC_NET_CONNECTION_BREAK"));
        Tap("ButtonOK");
        Forgive("link lost");
    }

    /// <summary>Cuts the connection, reconnects, and waits for the main screen.</summary>
    public void LoseLinkInWorld()
    {
        var before = Game.State.PlayerData.Instance;
        LoseLink();
        Until(() => Game.State.PlayerData.Instance != before);
        UntilMainScreen();
    }

    /// <summary>Runs frames until all requests are answered and the screen doesn't change any more. Then checks the screen for flaws.</summary>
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

        // Returns whether the waiting page is open and no message about the connection covers it.
        static bool IsWaiting() => MenuManager.Existing is { } pages && pages.isPageShowed(PAGE_WAITING) && !pages.isPageShowed(PAGE_NET_NOTIFY);
    }

    /// <summary>Runs frames until a condition is met.</summary>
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

    /// <summary>Waits until a text is visible.</summary>
    public void See(string text) => Until(() => Sees(text));

    /// <summary>Waits until a page is open and has its data from the servers.</summary>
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

    /// <summary>Waits until an award is completely shown, and takes it.</summary>
    public void TakeAward()
    {
        Await(PAGE_BAG_USE_ITEM);
        Step(45);
        Tap("TakeButton");
        AwaitGone(PAGE_BAG_USE_ITEM);
        Settle();
    }

    /// <summary>Closes all pages above the main screen, including those that present an award or a new level.</summary>
    public void CloseAll() => Until(() =>
    {
        Settle();
        var isFree = !MenuManager.Instance.ShowPanels.Any(static page => page.Layer > 1 && page.PageName is not (PAGE_HINT or PAGE_CHAT_INDICATOR));
        if (!isFree)
            Escape();
        return isFree;
    });

    /// <summary>Waits until a node with this name is visible and has stopped moving, and taps it.</summary>
    public void Tap(string name)
    {
        Node? node = null;
        Until(() => (node = Seen().LastOrDefault(found => found.Name == name)) != null);
        Step(12);
        Tap(node!);
    }

    /// <summary>Taps a node that must be visible, and waits until everything that follows has settled.</summary>
    public void TapAndSettle(Node node)
    {
        Assert.True(node.ActiveInTree, $"{node} is not on the screen.");
        Tap(node);
        Settle();
    }

    /// <summary>Waits for a text and taps it.</summary>
    public void TapText(string text)
    {
        See(text);
        Step(12);
        Tap(Seen().Last(node => node.Get<Label>()?.Text.Contains(text) == true));
    }

    /// <summary>Removes expected errors from the list of faults. Fails if there are none with this text.</summary>
    public void Forgive(string text) => Assert.True(faults.RemoveAll(fault => fault.Contains(text)) > 0, $"Nothing like '{text}' went wrong.");

    public void Dispose()
    {
        // Wait for a level that is still loading. Otherwise it would appear in the next test's game.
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

    /// <summary>Runs one frame. Returns false if the game was waiting for a reply or loading something.</summary>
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
