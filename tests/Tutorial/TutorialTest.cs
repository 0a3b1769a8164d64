using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Platform;
using Hufu.Game.Tutorial;
using Hufu.Game.Ui;
using Hufu.Game.World;
using Hufu.Tables;
using Hufu.Tests.Ui;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Tutorial.Tests;

/// <summary>
/// Base class of the tutorial's tests. It loads the game's real content and starts with empty player data. A test can replace the table of tutorial
/// steps with its own rows; see <see cref="Enter"/>.
/// </summary>
public abstract class TutorialTest : IDisposable
{
    private const double FrameSeconds = 1 / 30.0;

    private readonly Node screen;

    protected TutorialTest()
    {
        GameContent.Load();
        ComponentTypes.Register(typeof(TestStep).Assembly);
        PlatformSDK.Initialize(new Edition());
        MenuManager.Instance.init();
        screen = new Node("Screen");
        PlayerData.Initialize(force: true);
        WorldData.Initialize(force: true);
        Make<MenuPanel>("TutorialMask", "  hit full");
        Make<MenuPanel>(PAGE_WAITING, "");
    }

    protected static TutorialSystem Tutorial => TutorialSystem.Instance;

    protected static MenuManager Pages => MenuManager.Instance;

    public virtual void Dispose()
    {
        screen.DestroyNow();
        Pages.release();
        TutorialClientTable.Reload();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Starts the tutorial with these rows instead of the game's own table of lessons. The cells of a row are separated by spaces, and "_" is an
    /// empty cell.
    /// </summary>
    /// <param name="progress">Id of the last lesson that the player has completed.</param>
    /// <param name="type">Number of the tutorial's variant.</param>
    protected static void Enter(int progress, int type, params string[] rows)
    {
        var lines = rows.Select(static row => string.Join('\t', row.Split(' ').Select(static cell => cell == "_" ? "" : cell)));
        TutorialClientTable.Instance.Load("default", string.Join('\n', lines.Prepend("ID\tNextID\tType\tTutorialPage\tUnlockCondition\tEvents")));
        PlayerData.Instance.TutorialId = progress;
        PlayerData.Instance.TutorialType = type;
        TutorialSystem.Initialize();
    }

    /// <summary>Builds a page that can be opened by name.</summary>
    protected T Make<T>(string name, string layout)
        where T : MenuPanel
    {
        var line = LayoutParser.Parse(name, $"page {name} : {typeof(T).Name}\n{layout}");
        var node = LayoutBuilder.Build(line, screen, node =>
        {
            var page = node.Get<MenuPanel>()!;
            page.PageName = name;
            page.RegisterToMenuManager = true;
        });
        return node.Get<T>()!;
    }

    protected static void Run(double seconds = FrameSeconds)
    {
        for (var time = 0.0; time < seconds; time += FrameSeconds)
            Frame.Step(FrameSeconds);
    }

    protected static void Tap(float x, float y)
    {
        InputQueue.Post(new TouchEvent(0, TouchPhase.Began, new Vector2(x, y)));
        Run();
        InputQueue.Post(new TouchEvent(0, TouchPhase.Ended, new Vector2(x, y)));
        Run();
    }
}
