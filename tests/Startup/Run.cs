/*
 * Runs the client and its servers in one process and moves them forward by hand. The constructor
 * starts the world and points the process-wide settings at it, then Start builds the startup
 * scene, as often as a test needs. StepUntil drives everything: See and Tap wait through it, and
 * time in the game passes only with the frames they step. Faults are gathered from the log on the
 * way and reported by Dispose, so a Run must be disposed for them to count.
 */
using System.Numerics;
using System.Reflection;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;
using Hufu.LocalServer;

namespace Hufu.Startup.Tests;

/// <summary>The real client without a window against local servers: starts it, waits until something is seen, and taps.</summary>
internal sealed class Run : IDisposable
{
    private const double FrameSeconds = 1 / 30.0;

    private readonly List<string> faults = [];

    public Run(LocalWorldOptions? options = null)
    {
        // Folder and the other initialized members are already set here, since initializers run
        // before this body.
        World = LocalWorld.Start(options ?? new LocalWorldOptions { Tables = Path.Combine(Project, "content", "tables") });
        Machine.DataFolder = Folder;
        Machine.KnownReachability = Reachability.Local;
        Utility.PackageFolder = Content;
        foreach (var assembly in (ReadOnlySpan<Assembly>)[typeof(GameApp).Assembly, typeof(Pages.Common.QuitUI).Assembly, typeof(Pages.Login.ServerListUI).Assembly])
            ComponentTypes.Register(assembly);
        Log.Written += KeepFaults;
    }

    /// <summary>The built content.</summary>
    public static string Content { get; } = Path.Combine(Project, ".build", "content");

    public string Folder { get; } = Directory.CreateTempSubdirectory("hufu-startup-").FullName;

    public LocalWorld World { get; }

    private static string Project
    {
        get
        {
            var folder = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(folder, "Hufu.slnx")))
                folder = Path.GetDirectoryName(folder)!;
            return folder;
        }
    }

    /// <summary>Starts the program, or starts it again on the same machine.</summary>
    /// <param name="account">The account to sign in with; empty to be asked.</param>
    public void Start(string account = "")
    {
        BuildConfig.Instance = new BuildConfig
        {
            BuildCode = 1,
            BuildVersion = "1.0.0",
            Lang = LocalizationManager.Language.ENGLISH,
            RemoteConfigUrl = World.ConfigurationAddress,
        };
        DesktopPlatform.Account = account;
        // The scenes of an earlier start are cleared before the new startup node is added. The
        // configuration and the account are set above, so they are ready when it begins.
        Scenes.Load("Empty");
        DynamicSceneLoader.UnloadScenes();
        new Node("Startup").Add<Game.Startup.Startup>();
    }

    public void StepUntil(Func<bool> isSo)
    {
        // The condition is checked before the first frame, so nothing is stepped if it already
        // holds. The limit is 60 seconds of real time, however many frames fit into it.
        for (var end = DateTime.UtcNow.AddSeconds(60); !isSo();)
        {
            Assert.True(DateTime.UtcNow < end, $"It took too long. On the screen: {string.Join(" | ", Texts())}\n{string.Join('\n', faults)}");
            Frame.Step(FrameSeconds);
            // The servers get their turn after each frame, so that their answers don't depend on
            // how fast the frames follow each other.
            World.WaitIdle();
        }
    }

    /// <summary>Waits until a text is on the screen.</summary>
    public void See(string text) => StepUntil(() => Texts().Any(shown => shown.Contains(text)));

    /// <summary>
    /// Looks at the present screen without stepping a frame, which suits checks that a text is
    /// absent.
    /// </summary>
    public bool Sees(string text) => Texts().Any(shown => shown.Contains(text));

    /// <summary>Touches the object in its middle, as soon as it is there and nothing lies over it.</summary>
    public void Tap(string name)
    {
        Node? node = null;
        // If several nodes share the name, the last one found is tapped.
        StepUntil(() => (node = All().LastOrDefault(found => found.Name == name)) != null);
        // These 12 frames are 0.4 seconds of game time. The position is read only afterwards, so a
        // node that moves at first is touched where it is then.
        for (var i = 0; i < 12; i++)
            Frame.Step(FrameSeconds);
        var place = node!.World.Translation;
        foreach (var phase in (ReadOnlySpan<TouchPhase>)[TouchPhase.Began, TouchPhase.Ended])
        {
            InputQueue.Post(new TouchEvent(0, phase, new Vector2(place.X, place.Y)));
            // Press and release get a frame each, so the client sees them one after the other.
            Frame.Step(FrameSeconds);
        }
    }

    public void Dispose()
    {
        // Faults are no longer gathered once the teardown begins. The checks come last, so that a
        // failing one can't prevent the connections, the world and the folder from being cleaned
        // up.
        Log.Written -= KeepFaults;
        NetManager.Instance.disconnectAll();
        MenuManager.Instance.release();
        Scenes.Load("Empty");
        World.Dispose();
        Directory.Delete(Folder, recursive: true);
        Assert.Empty(faults);
        Assert.Empty(World.Log.Faults);
    }

    private static IEnumerable<string> Texts() =>
        All().Select(static node => node.Get<Label>()).Where(static label => label is { Text.Length: > 0 }).Select(static label => label!.Text);

    private static IEnumerable<Node> All()
    {
        var found = new List<Widget>();
        foreach (var scene in Scenes.Loaded)
        {
            foreach (var root in scene.Roots)
                root.CollectInChildren(found);
        }

        // The updater's screen is collected separately and last, so Tap prefers its nodes over
        // others of the same name.
        if (Scenes.FindComponent<Game.Startup.UpdaterUI>() is { } updater)
            updater.Node.CollectInChildren(found);
        return found.Select(static widget => widget.Node);
    }

    /// <summary>What throws is a fault of the program, whatever the case is about.</summary>
    private void KeepFaults(LogLine line)
    {
        // Lines of level Error itself are not kept, only those above it.
        if (line.Level > LogLevel.Error)
            faults.Add($"{line.Text}\n{line.Stack}");
    }
}
