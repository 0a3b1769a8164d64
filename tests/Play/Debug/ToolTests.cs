/*
 * Tests the floating developer panel, the console and the page that reports faults, both with and
 * without the servers' permission. Enter brings the ruler to the camp, where TapPeople taps the
 * figures in the order that opens the panel. Press works the panel's buttons and Type sends a line
 * to the console, whose two tables are read with Rows. Permission has to be given before Enter,
 * and the last test leaves it out to show that neither the page nor the server obeys.
 */
using System.Numerics;
using Hufu.Engine;
using Hufu.Game.Net;
using Hufu.Game.Ui;
using Hufu.LocalServer;
using Hufu.Pages.Camp;
using Hufu.Pages.Debug;
using Hufu.Pages.Main;
using NetMsg;
using static Hufu.Game.Core.Const.Menu;

namespace Hufu.Play.Tests.Debug;

/// <summary>Tests the developers' tools, which are only available if the servers were started for developers.</summary>
public sealed class ToolTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Three_taps_in_the_camp_lead_to_the_panel_and_its_console()
    {
        game.World.Interference.OpenToDevelopers();
        Enter();
        PlayedGame.Step(30);
        game.See("FPS: 30.00");
        TapPeople();
        var panel = Scenes.FindComponent<Game.Debugging.DebugPanel>()!.Node.Get<DebugWindow>()!;
        PlayedGame.Keep("debug-panel-small");
        PlayedGame.Drag(new Vector2(-860, 510), new Vector2(-60, 410));
        // The drag goes 800 to the right and 100 down. The corner counts from the top left, so
        // (820, 120) fits a start at (20, 20).
        Assert.Equal(new Vector2(820, 120), panel.Corner);
        Press(panel, "展开");
        PlayedGame.Keep("debug-panel");
        var places = PlayedGame.Find<PlaceButtons>(PAGE_MAIN);
        PlayedGame.Tap(places.NewWorldBtn.Node);
        // The button of the place that is being shown is disabled. If the tap had reached the
        // button for the world, the camp's button would be enabled by now.
        Assert.True(places.NewCampBtn.Disabled, "What lies under the open panel can be touched.");
        Press(panel, "控制台");
        var console = game.Await<DebugLogPanel>(PAGE_DEBUG_GM);
        Press(panel, "关闭");
        Assert.False(panel.Node.Active);

        Type(console, "test a b");
        Type(console, "test a");
        Type(console, "test  b");
        Type(console, "nothing");
        Type(console, "");
        // The command joins its two parameters after fdf. Two spaces in a row yield an empty first
        // parameter, so the third line gives fdfb and not an error.
        Assert.Equal(["fdfab", "fdfb"], Rows(console.LogTable).Where(static row => row.StartsWith("fdf")));
        // One parameter is too few, and an unknown command is reported. The empty line adds no
        // third error.
        Assert.Equal(["TestDebugCommand needs 2 parameters, not 1", "没有对应的命令"], Rows(console.ErrorTable));
        game.Forgive("needs 2 parameters");
        game.Forgive("没有对应的命令");

        Type(console, "server level:45");
        Type(console, "server coin:5 and more");
        Assert.Equal(45, PlayerData.Instance.PlayerLevel);
        Assert.Contains("服务器GM执行结果：success", Rows(console.LogTable));
        foreach (var goods in (ReadOnlySpan<string>)["item:999999:1", "hero:999999:1", "hero_patch:999999:1", "generalsoul:999999:1"])
            Type(console, $"server {goods}");
        // Each of the four goods with an unknown id adds one row with this word. The commands that
        // succeeded must not have added any, or the count would be higher.
        Assert.Equal(4, Rows(console.LogTable).Count(static row => row.Contains("SkipGuide")));
        Type(console, "setanchor");
        Assert.True(PlayerData.Instance.IsAnchor());
        PlayedGame.Keep("debug-console");
        PlayedGame.Tap(console.Error.Node);
        Assert.Equal((false, true), (console.LogPanel.Node.Active, console.ErrorPanel.Node.Active));
        PlayedGame.Escape();
        game.AwaitGone(PAGE_DEBUG_GM);
    }

    [Fact]
    public void The_panel_leads_to_pages_and_breaks_the_link_and_faults_are_shown()
    {
        game.World.Interference.OpenToDevelopers();
        Enter();
        TapPeople();
        var panel = Scenes.FindComponent<Game.Debugging.DebugPanel>()!.Node.Get<DebugWindow>()!;
        foreach (var (label, page) in ((string, string)[])[("国战", PAGE_WORLD_WAR_APPLICATION), ("单挑", PAGE_CAMP_VS)])
        {
            Press(panel, "展开");
            Press(panel, label);
            game.Await(page);
            // The open panel covers the page and takes its touches, so it is made small before the
            // page is left.
            Press(panel, "最小化");
            PlayedGame.Escape();
            game.AwaitGone(page);
        }

        Action<NetMessage> fault = static _ => throw new InvalidOperationException("A listener breaks.");
        // The listener throws for every message that is handled, so it is removed as soon as the
        // fault is shown. The pushed chat message sets it off.
        NetManager.Instance.Handled += fault;
        game.World.Arrange(SampleNames.Ruler, static ruler => ruler.Push(MessageId.ReqChat, new ChatAck { ChatType = 1, Msg = "Hello", FromInfo = new FriendInfo { UserId = 7, Name = "Somebody" } }));
        game.Await(PAGE_ERROR_LOG);
        NetManager.Instance.Handled -= fault;
        game.See(nameof(NetManager));
        PlayedGame.Keep("debug-fault");
        game.Forgive("A listener breaks.");
        PlayedGame.Tap(-940, 0);
        game.AwaitGone(PAGE_ERROR_LOG);

        var entered = PlayerData.Instance;
        Press(panel, "展开");
        Press(panel, "断线重连");
        Press(panel, "关闭");
        game.Tap("ButtonOK");
        // Entering again creates new player data. Comparing the objects shows that the game really
        // reconnected and didn't just close the message.
        game.Until(() => PlayerData.Instance != entered);
        game.UntilMainScreen();
    }

    [Fact]
    public void Without_permission_the_developer_tools_neither_open_nor_take_commands()
    {
        Enter();
        TapPeople();
        Assert.Null(Scenes.FindComponent<Game.Debugging.DebugPanel>());
        Assert.False(PlayedGame.Sees("FPS"));
        // Opens the console directly, past the missing panel, to check that the server refuses the
        // command by itself.
        MenuManager.Instance.showPage(PAGE_DEBUG_GM);
        var level = PlayerData.Instance.PlayerLevel;
        Type(game.Await<DebugLogPanel>(PAGE_DEBUG_GM), "server level:45");
        game.Await(PAGE_MESSAGEBOX);
        Assert.Equal(level, PlayerData.Instance.PlayerLevel);
    }

    /// <summary>
    /// Expects a label on each child of the table and fails on a child without one.
    /// </summary>
    private static string[] Rows(Stack table) => [.. table.Node.Children.Select(static row => row.Get<Label>()!.Text)];

    /// <summary>
    /// Taps the panel's button with this text. <see cref="PlayedGame.TapText"/> can't find the button, because it only searches scenes, and the panel
    /// doesn't belong to one.
    /// </summary>
    private static void Press(DebugWindow panel, string text)
    {
        PlayedGame.Step(2);
        var place = panel.Node.AllBelow<Label>().First(label => label.Text == text).Node.Position;
        // The tap lands 40 units to the right of the label's position and 40 below it. The steps
        // around it let the panel lay itself out and then react.
        PlayedGame.Tap(place.X + 40, place.Y - 40);
        PlayedGame.Step(2);
    }

    private static void TapPeople()
    {
        var people = PlayedGame.Find<CampUI>(PAGE_CAMP).Node.AllBelow<CampFigure>();
        // The order matters and the infantry comes twice, with the drum between. Several figures
        // may share a sound, so the first of them is taken.
        foreach (var sound in (ReadOnlySpan<string>)["CampArcher", "CampInfantry", "CampDrum", "CampInfantry"])
            PlayedGame.Tap(people.First(figure => figure.Sound == sound).Node);
        PlayedGame.Step(2);
    }

    private void Type(DebugLogPanel console, string line)
    {
        // Sets the text directly instead of typing it, then submits it and lets the game settle,
        // so that an answer from the server has arrived when the caller looks at the tables.
        console.CommandInput.Value = line;
        PlayedGame.Tap(console.SubmitCommand.Node);
        game.Settle();
    }

    private void Enter()
    {
        game.Start(SampleNames.Ruler);
        game.Enter();
        game.UntilMainScreen();
        PlayedGame.Tap(PlayedGame.Find<PlaceButtons>(PAGE_MAIN).NewCampBtn.Node);
        game.Await(PAGE_CAMP);
    }
}
