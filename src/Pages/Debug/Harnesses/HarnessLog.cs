/*
 * Collects log lines in a short list through Take, and draws that list in its own debug window
 * through Write.
 */
using System.Numerics;
using Hufu.Engine;

namespace Hufu.Pages.Debug;

/// <summary>Shows the latest log lines beside a harness, newest first.</summary>
public sealed class HarnessLog : Component
{
    private const int MostLines = 24;
    private const int MostLetters = 300;

    private readonly List<string> lines = [];
    private readonly int mainThread = Environment.CurrentManagedThreadId;

    protected override void OnWake()
    {
        Node.Add(new DebugWindow { Title = "Log", Corner = new Vector2(1340, 20), Size = new Vector2(560, 460), Write = Write });
        Log.Written += Take;
    }

    protected override void OnDestroy() => Log.Written -= Take;

    private void Take(LogLine line)
    {
        // Write loops over the list on the main thread, and an insertion from another thread could
        // break that loop.
        if (Environment.CurrentManagedThreadId != mainThread)
            return;
        lines.Insert(0, line.Text.Length > MostLetters ? line.Text[..MostLetters] : line.Text);
        // The newest line is at index 0, so after the 25th insertion the oldest is at index 24 and
        // is dropped.
        if (lines.Count > MostLines)
            lines.RemoveAt(MostLines);
    }

    private void Write(DebugWindow window)
    {
        foreach (var line in lines)
            window.Text(line, size: 18);
    }
}
