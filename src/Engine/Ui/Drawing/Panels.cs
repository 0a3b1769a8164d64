namespace Hufu.Engine;

/// <summary>All active panels, sorted by depth. Adds their triangles to the draw lists of the cameras.</summary>
public static class Panels
{
    /// <summary>Queue number of the lowest panel. Panels with a higher queue number are drawn above those with a lower one.</summary>
    public const int FirstQueue = 3000;

    /// <summary>Queue number for drawing something above the whole interface, no matter how many pages are open.</summary>
    public const int AboveAll = 100_000;

    /// <summary>
    /// Queue number of the lowest panel in the 3D scene. Smoke and light effects have lower queue numbers, so the panels are drawn over them.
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

    /// <summary>
    /// Hides all panels whose depth is in one of these ranges. Hidden panels can't be touched, but their components keep running. Null hides no
    /// panels.
    /// </summary>
    public static (int From, int Below)[]? Veil { get; set; }

    static Panels() => Camera.Collecting += Submit;

    /// <summary>
    /// Adds all panels that a camera shows to the camera's draw list. The camera of the interface shows the panels on the screen. All other cameras
    /// show panels in the 3D scene.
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

    /// <summary>
    /// Lays out all visible texts again. Called when the fonts or the pixel density have changed, or when the stored pictures of letters were
    /// removed.
    /// </summary>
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
