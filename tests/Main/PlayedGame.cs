using System.Numerics;
using System.Runtime.CompilerServices;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Net;
using Hufu.Game.Startup;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Common;
using Hufu.Pages.Main;
using NetMsg;

namespace Hufu.Main.Tests;

/// <summary>
/// The whole game without a window, played by one of the sample accounts against servers of its own from the start of the program to the main
/// screen. With HUFU_PICTURES=en or zh it draws what it plays, in that language, and keeps pictures in .build/pictures.
/// </summary>
public sealed class PlayedGame : IDisposable
{
    private const double FrameSeconds = 1 / 30.0;

    private static readonly string? pictures = Environment.GetEnvironmentVariable("HUFU_PICTURES");

    private readonly Offscreen? screen = pictures == null ? null : new Offscreen();

    public PlayedGame()
        : this(SampleNames.Ruler)
    {
    }

    internal PlayedGame(string account)
    {
        foreach (var type in (Type[])[typeof(GameApp), typeof(MainUI), typeof(MessageBoxUI)])
            ComponentTypes.Register(type.Assembly);
        Machine.DataFolder = EmptyFolder();
        Machine.KnownReachability = Reachability.Local;
        Utility.PackageFolder = Path.Combine(Root(), ".build", "content");
        BuildConfig.Instance.Lang = pictures == "zh" ? LocalizationManager.Language.CHS : LocalizationManager.Language.ENGLISH;
        World = LocalWorld.Start(new LocalWorldOptions
        {
            Tables = Path.Combine(Root(), "content", "tables"),
            Language = pictures == "zh" ? Language.Chinese : Language.English,
        });
        BuildConfig.Instance.RemoteConfigUrl = World.ConfigurationAddress;
        Log.Written += Note;
        Enter(account);
    }

    public LocalWorld World { get; }

    /// <summary>What went wrong in the client.</summary>
    public List<string> Faults { get; } = [];

    public static void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Frame.Step(FrameSeconds);
    }

    /// <summary>A finger comes down on an object and goes up again.</summary>
    public static void Tap(Node node)
    {
        foreach (var phase in (TouchPhase[])[TouchPhase.Began, TouchPhase.Ended])
        {
            InputQueue.Post(new TouchEvent(0, phase, new Vector2(node.Position.X, node.Position.Y)));
            Step();
        }
    }

    /// <summary>A piece of a page that is up.</summary>
    public static T Find<T>(string page)
        where T : Component => MenuManager.Instance.ShowPanels.Single(panel => panel.PageName == page).Node.GetInChildren<T>(includeInactive: true)!;

    /// <summary>Plays on until the servers have answered everything and the client has taken it in: what was sent before a heartbeat's answer is here with it.</summary>
    public void Settle()
    {
        for (var round = 0; round < 4; round++)
        {
            Step(3);
            World.WaitIdle();
            var isAnswered = false;
            NetHelper.send(NetRpc.Create(MessageType.Type.CSHeartbeatReq, null, (NetMessage _) => isAnswered = true));
            Until(() => isAnswered);
        }

        Step();
    }

    public void Until(Func<bool> isSo)
    {
        for (var end = DateTime.UtcNow.AddSeconds(90); !isSo(); Thread.Sleep(1))
        {
            Assert.True(DateTime.UtcNow < end, $"It took too long.\n{string.Join('\n', Faults)}\n{string.Join('\n', World.Log.Faults)}");
            Step();
        }
    }

    public static void Keep(string name)
    {
        if (pictures == null)
            return;
        var folder = Path.Combine(Root(), ".build", "pictures");
        Directory.CreateDirectory(folder);
        Screenshot.Save(Path.Combine(folder, $"{name}-{pictures}.png"));
    }

    public void Dispose()
    {
        Log.Written -= Note;
        NetManager.Instance.disconnectAll();
        MenuManager.Instance.release();
        Scenes.Load("Empty");
        screen?.Dispose();
        World.Dispose();
    }

    private static string Root([CallerFilePath] string file = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(file)!, "..", ".."));

    /// <summary>What the program keeps between runs. It writes there as long as the process lives, so the next run clears it.</summary>
    private static string EmptyFolder()
    {
        var folder = Path.Combine(Root(), ".build", "played");
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        return Directory.CreateDirectory(folder).FullName;
    }

    private void Enter(string account)
    {
        DesktopPlatform.Account = account;
        new Node(nameof(Startup)).Add<Startup>();
        Until(static () => LoginUI.Instance is { InfoUI.Active: true, WorldButton.Disabled: false });
        LoginUI.Instance!.WorldButton.Click.Raise(LoginUI.Instance.WorldButton.Node);
        Until(static () => MenuManager.Instance.isPageShowed("PageMiniMap") && !LevelLoader.IsLoadingLevel);
        Settle();
    }

    private void Note(LogLine line)
    {
        if (line.Level >= LogLevel.Error)
            Faults.Add(line.Text + line.Stack);
    }
}
