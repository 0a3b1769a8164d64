using System.Runtime.CompilerServices;
using Hufu.Engine;
using Hufu.Game.Core;
using Hufu.Game.Startup;
using Hufu.Game.Startup.Platform;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Common;
using Hufu.Pages.Main;

namespace Hufu.Main.Tests;

/// <summary>The whole game without a screen, played against servers of its own from the start of the program to the main screen.</summary>
public sealed class PlayedGame : IDisposable
{
    private const double FrameSeconds = 1 / 30.0;

    private readonly string data = Directory.CreateTempSubdirectory("hufu-main-").FullName;
    private readonly Offscreen screen = new();

    public PlayedGame()
    {
        ComponentTypes.Register(typeof(GameApp).Assembly);
        ComponentTypes.Register(typeof(MainUI).Assembly);
        ComponentTypes.Register(typeof(MessageBoxUI).Assembly);
        Machine.DataFolder = data;
        Machine.KnownReachability = Reachability.Local;
        Utility.PackageFolder = Path.Combine(Root(), ".build", "content");
        World = LocalWorld.Start(new LocalWorldOptions { Tables = Path.Combine(Root(), "content", "tables") });
        Log.Written += Note;
    }

    public LocalWorld World { get; }

    /// <summary>What went wrong in the client.</summary>
    public List<string> Faults { get; } = [];

    public static void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
            Frame.Step(FrameSeconds);
    }

    public void Enter(string account, LocalizationManager.Language language = LocalizationManager.Language.ENGLISH)
    {
        BuildConfig.Instance.Lang = language;
        BuildConfig.Instance.RemoteConfigUrl = World.ConfigurationAddress;
        DesktopPlatform.Account = account;
        new Node(nameof(Startup)).Add<Startup>();
        Until(static () => LoginUI.Instance is { InfoUI.Active: true, WorldButton.Disabled: false });
        LoginUI.Instance!.WorldButton.Click.Raise(LoginUI.Instance.WorldButton.Node);
        Until(static () => MenuManager.Instance.isPageShowed("PageMain") && !LevelLoader.IsLoadingLevel);
        Settle();
    }

    /// <summary>Plays on until the servers have answered everything and the client has taken it in.</summary>
    public void Settle()
    {
        for (var i = 0; i < 20; i++)
        {
            Step();
            World.WaitIdle();
        }
    }

    public void Until(Func<bool> isSo)
    {
        for (var end = DateTime.UtcNow.AddSeconds(90); !isSo(); Thread.Sleep(1))
        {
            Assert.True(DateTime.UtcNow < end, $"It took too long.\n{string.Join('\n', Faults)}\n{string.Join('\n', World.Log.Faults)}");
            Step();
        }
    }

    /// <summary>Keeps a picture of the screen beside what was built, for whoever wants to look.</summary>
    public static void Keep(string name)
    {
        var folder = Path.Combine(Root(), ".build", "pictures");
        Directory.CreateDirectory(folder);
        Screenshot.Save(Path.Combine(folder, name + ".png"));
    }

    public void Dispose()
    {
        Log.Written -= Note;
        screen.Dispose();
        World.Dispose();
        Directory.Delete(data, recursive: true);
    }

    private static string Root([CallerFilePath] string file = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(file)!, "..", ".."));

    private void Note(LogLine line)
    {
        if (line.Level >= LogLevel.Error)
            Faults.Add(line.Text + line.Stack);
    }
}
