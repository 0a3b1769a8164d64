namespace Hufu.Engine;

/// <summary>All panels in the order of their depth. Whoever draws the interface asks here for what is to be drawn.</summary>
public static class Panels
{
    /// <summary>Queue of the lowest widget; 4000 lies above the whole interface.</summary>
    public const int FirstQueue = 3000;

    private const int LastQueue = 3999;

    /// <summary>Free queue numbers between two panels, for effects that lie above the lower one.</summary>
    private const int Gap = 4;

    private static readonly List<Panel> running = [];
    private static bool isSorted = true;
    private static long turns;

    /// <summary>The active panels, the lowest first.</summary>
    public static IReadOnlyList<Panel> All
    {
        get
        {
            if (!isSorted)
            {
                running.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Turn.CompareTo(b.Turn));
                isSorted = true;
            }

            return running;
        }
    }

    /// <summary>Adds the widgets of the screen, or those that stand in the world, to a list of draws.</summary>
    public static void Submit(DrawList list, bool inWorld = false)
    {
        Glyphs.Tidy();
        var queue = FirstQueue;
        var panels = All;
        for (var i = 0; i < panels.Count; i++)
        {
            if (panels[i].IsInWorld == inWorld)
                queue = Math.Min(panels[i].Submit(list, queue) + Gap, LastQueue);
        }
    }

    /// <summary>Fonts, density or letters have changed: all that is written is written again.</summary>
    internal static void TextChanged()
    {
        foreach (var panel in running)
        {
            foreach (var widget in panel.Widgets)
                (widget as Label)?.Rewrite();
        }
    }

    internal static void Add(Panel panel)
    {
        panel.Turn = turns++;
        running.Add(panel);
        isSorted = false;
    }

    internal static void Remove(Panel panel) => running.Remove(panel);

    internal static void Reorder() => isSorted = false;
}
