namespace Hufu.Engine;

/// <summary>All active panels, sorted by depth. Adds their triangles to the draw lists of the cameras.</summary>
public static class Panels
{
    /// <summary>Queue number of the lowest panel.</summary>
    public const int FirstQueue = 3000;

    /// <summary>Queue number for drawing something above the whole interface, no matter how many pages are open.</summary>
    public const int AboveAll = 100_000;

    /// <summary>
    /// First queue number of panels in the world. They are drawn above smoke and light effects, which use <see cref="FirstQueue"/>.
    /// </summary>
    private const int AboveEffects = FirstQueue + 1;

    /// <summary>
    /// Number of free places in the drawing order between two panels. Effects use them to be drawn above the lower panel but below the upper one.
    /// </summary>
    private const int Gap = 4;

    private static readonly List<Panel> running = [];
    private static bool isSorted = true;
    private static long turns;

    /// <summary>The active panels, from the lowest to the highest.</summary>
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

    /// <summary>Ranges of panel depths that are hidden and can't be touched, or null for none. The components of these panels keep running.</summary>
    public static (int From, int Below)[]? Veil { get; set; }

    static Panels() => Camera.Collecting += Submit;

    /// <summary>
    /// Adds the panels that a camera shows to its draw list: those of the screen for the interface's camera, otherwise those in the world.
    /// </summary>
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

    /// <summary>Frees the triangles and letters of all inactive widgets below a node. Call this when they won't be visible for a while.</summary>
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

    /// <summary>Lays out all visible texts again. Called when the fonts, the pixel density or the stored letters have changed.</summary>
    internal static void TextChanged()
    {
        foreach (var panel in running)
        {
            foreach (var widget in panel.Widgets)
                (widget as Label)?.Rewrite();
        }
    }

    /// <summary>
    /// Redraws all visible widgets. Called when the shared atlas or the pixel density has changed, because other pictures may be needed then.
    /// </summary>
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
