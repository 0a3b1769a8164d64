/*
 * Sorts log lines by level into three tables, of which one is visible at a time, and passes typed
 * lines to the command manager. Follow subscribes to the log and to command errors until the
 * page's following ends. Each log line then goes through onReceiveLog, which filters it, to Write,
 * which turns it into a row. An unknown command takes the same path, because its error is logged
 * and so arrives in the error table.
 */
using Hufu.Engine;
using Hufu.Game.Ui;

namespace Hufu.Pages.Debug;

/// <summary>The developers' console: shows everything logged while it is open, and has an input line for commands.</summary>
public sealed class DebugLogPanel : PopupPage
{
    private const int MostRows = 100;
    private const int MostLetters = 1000;

    public Button Close;
    public Button Log;
    public Button Warning;
    public Button Error;
    public Button SubmitCommand;
    public ScrollView LogPanel;
    public ScrollView WarningPanel;
    public ScrollView ErrorPanel;
    public Stack LogTable;
    public Stack WarningTable;
    public Stack ErrorTable;
    public InputField CommandInput;
    public Label Row;

    /// <summary>
    /// Taken when the page object is created, so the page must be created on the thread that is
    /// allowed to change its nodes.
    /// </summary>
    private readonly int mainThread = Environment.CurrentManagedThreadId;
    private bool isWriting;

    protected override void _init_()
    {
        LeaveBy(Close.Node);
        Log.Label!.Text = "Log";
        Warning.Label!.Text = "Warning";
        Error.Label!.Text = "Error";
        SubmitCommand.Label!.Text = "OK";
        Log.Click.Set(() => Choose(LogPanel));
        Warning.Click.Set(() => Choose(WarningPanel));
        Error.Click.Set(() => Choose(ErrorPanel));
        SubmitCommand.Click.Set(() => DebugCommandManager.Exec(CommandInput.Value));
        CommandInput.Submitted.Set((_, _) => DebugCommandManager.Exec(CommandInput.Value));
    }

    protected override void _prepare_() => Choose(LogPanel);

    protected override void Follow(Following on)
    {
        DebugCommandManager.Start();
        Engine.Log.Written += onReceiveLog;
        DebugCommandManager.OnError += onCommandError;
        // Both handlers must be removed here, because the events are static and would otherwise
        // keep calling a page that has ended.
        on.AtEnd(() =>
        {
            Engine.Log.Written -= onReceiveLog;
            DebugCommandManager.OnError -= onCommandError;
        });
    }

    private static void onCommandError(string text) => Engine.Log.Error(text);

    private void Choose(ScrollView chosen)
    {
        foreach (var (panel, button) in ((ScrollView, Button)[])[(LogPanel, Log), (WarningPanel, Warning), (ErrorPanel, Error)])
        {
            panel.Node.Active = panel == chosen;
            button.Disabled = panel == chosen;
        }
    }

    /// <summary>
    /// Adds a row for a log line. Lines that are logged while a row is being created are ignored, because they would cause an endless loop. Lines
    /// from other threads are ignored too.
    /// </summary>
    private void onReceiveLog(LogLine line)
    {
        if (isWriting || Environment.CurrentManagedThreadId != mainThread)
            return;
        isWriting = true;
        try
        {
            Write(line);
        }
        finally
        {
            // Reset even if Write throws; otherwise the page would ignore all later lines.
            isWriting = false;
        }
    }

    private void Write(LogLine line)
    {
        var (table, panel) = line.Level switch
        {
            LogLevel.Warning => (WarningTable, WarningPanel),
            LogLevel.Error => (ErrorTable, ErrorPanel),
            _ => (LogTable, LogPanel),
        };
        // A full table reuses its oldest row. With 100 rows, child 0 gets the new text and moves
        // to index 99, so the order stays oldest to newest.
        var row = table.Node.Children.Count < MostRows ? Row.Node.Clone(table.Node) : table.Node.Children[0];
        row.SiblingIndex = table.Node.Children.Count - 1;
        row.Active = true;
        row.Get<Label>()!.Text = line.Text.Length > MostLetters ? line.Text[..MostLetters] : line.Text;
        table.Reposition();
        // Scrolls to the newest row at the end, but only if the rows are taller than the visible
        // area; a short list stays at its start.
        panel.SetDragAmount(0, panel.Bounds.Height > panel.Panel.FinalClip.Height ? 1 : 0, updateScrollbars: true);
    }
}
