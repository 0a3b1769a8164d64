namespace Hufu.Engine;

/// <summary>All panels in the order of their depth. Whoever draws the interface asks here for what is to be drawn.</summary>
public static class Panels
{
    /// <summary>Queue of the lowest widget.</summary>
    public const int FirstQueue = 3000;

    /// <summary>A queue above the whole interface, however many pages lie on each other.</summary>
    public const int AboveAll = 100_000;

    /// <summary>Names in the world lie over smoke and light, which have the first queue.</summary>
    private const int AboveEffects = FirstQueue + 1;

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

    /// <summary>While it is set, panels of these depths are neither seen nor touched. They go on with their work.</summary>
    public static (int From, int Below)[]? Veil { get; set; }

    static Panels() => Camera.Collecting += Submit;

    /// <summary>Adds what the camera shows of the interface to its list: the widgets of the screen, or those that stand in the world.</summary>
    public static void Submit(Camera camera)
    {
        Fonts.Follow(Screen.PixelsPerUnit);
        Glyphs.Tidy();
        var panels = All;
        var isInterface = camera == Camera.Interface;
        var queue = isInterface ? FirstQueue : AboveEffects;
        for (var i = 0; i < panels.Count; i++)
        {
            var panel = panels[i];
            if (panel.IsVeiled)
                continue;
            if (isInterface ? !panel.IsInWorld : panel.IsInWorld && camera.Sees(panel.Node.Layer))
                queue = panel.Submit(camera.List, queue) + Gap;
        }
    }

    /// <summary>What isn't active below a node won't be seen for a while: its triangles and letters take no room until then.</summary>
    public static void Rest(Node node)
    {
        if (!node.ActiveInTree)
        {
            foreach (var component in node.Components)
            {
                (component as Widget)?.Rest();
                (component as Panel)?.Rest();
            }
        }

        foreach (var child in node.Children)
            Rest(child);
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

    /// <summary>The shared atlas is another one, or other copies of pictures fit the window now: all are looked up again.</summary>
    internal static void PicturesChanged()
    {
        foreach (var panel in running)
        {
            foreach (var widget in panel.Widgets)
                widget.Changed();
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
