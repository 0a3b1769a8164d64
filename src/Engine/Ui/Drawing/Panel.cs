using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Draws the widgets of its node and of the node's descendants, and can clip them to an area. A nested panel draws its own widgets. Panels are drawn
/// in the order of their depth, and touches reach the highest panel first.
/// </summary>
public class Panel : Component
{
    private readonly List<Widget> widgets = [];
    private readonly List<Batch> batches = [];
    private bool isRegrouped = true;

    /// <summary>Position in the drawing order of all panels. Higher panels are drawn above lower ones.</summary>
    public int Depth
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Panels.Reorder();
        }
    }

    public float Alpha { get; set; } = 1;

    /// <summary>Size of the area in which widgets are visible, or zero for no clipping.</summary>
    public Vector2 ClipSize { get; set; }

    /// <summary>Center of the visible area before scrolling.</summary>
    public Vector2 ClipCenter { get; set; }

    /// <summary>The scroll position: the distance by which the visible area has moved from <see cref="ClipCenter"/>.</summary>
    public Vector2 ClipOffset { get; set; }

    /// <summary>Width of the margin in which widgets fade out at the edges of the visible area.</summary>
    public Vector2 ClipSoftness { get; set; }

    /// <summary>
    /// Whether the panel is part of the world, like the names above cities. Such a panel is drawn by the camera of the world. All other panels are
    /// drawn by the camera of the interface.
    /// </summary>
    public bool IsInWorld { get; set; }

    public bool IsVeiled
    {
        get
        {
            foreach (var (from, below) in Panels.Veil ?? [])
            {
                if (Depth >= from && Depth < below)
                    return true;
            }

            return false;
        }
    }

    public bool Clips => ClipSize != Vector2.Zero;

    /// <summary>The area that is visible at the current scroll position, in this node's coordinates.</summary>
    public Rect FinalClip => Rect.Around(ClipCenter + ClipOffset, Clips ? ClipSize : new Vector2(Screen.Width, Screen.Height));

    /// <summary>
    /// Number of the panel's first draw call in the render queue. To draw an effect directly above this panel, add <see cref="DrawCalls"/> to this
    /// number.
    /// </summary>
    public int StartingRenderQueue { get; private set; } = Panels.FirstQueue;

    public int DrawCalls => batches.Count;

    /// <summary>All widgets that this panel draws, from the lowest to the highest.</summary>
    public IReadOnlyList<Widget> Widgets
    {
        get
        {
            Group();
            return widgets;
        }
    }

    /// <summary>The alpha of this panel multiplied by that of all widgets and panels above it in the tree.</summary>
    internal float VisibleAlpha => Alpha * Widget.AlphaOf(Node.Parent);

    /// <summary>
    /// Serial number that the panel gets when it is enabled. Later panels get higher numbers. If two panels have the same depth, the panel with the
    /// higher number is drawn on top.
    /// </summary>
    internal long Turn { get; set; }

    /// <summary>Returns the corners of the visible area in the world: lower left, upper left, upper right, lower right.</summary>
    public Vector3[] WorldCorners()
    {
        var clip = FinalClip;
        return
        [
            Node.ToWorld(new Vector3(clip.X, clip.Y, 0)),
            Node.ToWorld(new Vector3(clip.X, clip.Top, 0)),
            Node.ToWorld(new Vector3(clip.Right, clip.Top, 0)),
            Node.ToWorld(new Vector3(clip.Right, clip.Y, 0)),
        ];
    }

    /// <summary>Whether any part of the widget is inside the visible area.</summary>
    public bool Shows(Widget widget)
    {
        if (!Clips)
            return true;
        var area = Bounds.Of(widget, Node);
        var clip = FinalClip;
        return area.Right > clip.X && area.X < clip.Right && area.Top > clip.Y && area.Y < clip.Top;
    }

    protected internal override void OnWake() => HandOver(Node);

    protected internal override void OnEnable() => Panels.Add(this);

    protected internal override void OnDisable()
    {
        Panels.Remove(this);
        foreach (var batch in batches)
            batch.Forget();
        Regroup();
    }

    internal void Regroup() => isRegrouped = true;

    /// <summary>Frees memory. Called when the panel won't be visible for a while.</summary>
    internal void Rest()
    {
        batches.Clear();
        widgets.Clear();
        Regroup();
    }

    /// <summary>
    /// Whether a point in this node's coordinates is inside the visible areas of this panel and of all panels above it in the tree.
    /// </summary>
    internal bool Contains(Vector2 point)
    {
        var clip = VisibleClip();
        return clip.IsNone || Rect.Around(clip.Center, clip.Size).Contains(point);
    }

    /// <summary>Adds the panel's visible triangles to the draw list.</summary>
    /// <param name="queue">Position of the panel in the drawing order.</param>
    /// <returns>The next free position in the drawing order.</returns>
    internal int Submit(DrawList list, int queue)
    {
        Refresh();
        StartingRenderQueue = queue;
        var alpha = VisibleAlpha;
        if (alpha <= 0)
            return queue + batches.Count;
        var look = new DrawItem { Clip = VisibleClip(), Alpha = alpha, Transform = OnPixels(Node.World) };
        foreach (var batch in batches)
        {
            look.Queue = queue++;
            ref readonly var run = ref batch.Shape.RunAt(0);
            if (!batch.IsIn(look.Clip) || run.Texture?.IsAtHand() == false)
                continue;
            look.Material = run.Material;
            look.Texture = run.Texture;
            list.Add(look, batch.Shape.VerticesOf(run), batch.Shape.IndicesOf(run));
        }

        return queue;
    }

    /// <summary>Rounds the panel's position to whole screen pixels, because letters are only sharp there.</summary>
    private Matrix4x4 OnPixels(Matrix4x4 world)
    {
        if (IsInWorld || world.M11 != 1 || world.M22 != 1)
            return world;
        var density = Fonts.Density;
        world.M41 = MathF.Round(world.M41 * density) / density;
        world.M42 = MathF.Round(world.M42 * density) / density;
        return world;
    }

    /// <summary>
    /// Assigns each widget of a node and its descendants to the nearest panel in the tree, which then draws the widget. Called for the node of a new
    /// panel, because another panel may have drawn these widgets before.
    /// </summary>
    private static void HandOver(Node node)
    {
        foreach (var component in node.Components)
        {
            if (component is Widget { IsRunning: true } widget)
                widget.FindPanel();
        }

        foreach (var child in node.Children)
            HandOver(child);
    }

    private void Refresh()
    {
        var changed = isRegrouped;
        Group();
        isRegrouped = false;
        foreach (var widget in widgets)
            changed |= widget.Refresh(Node);
        if (changed)
            Batch.Fill(batches, widgets);
    }

    private void Group()
    {
        if (!isRegrouped)
            return;
        widgets.Clear();
        Collect(Node);
        WidgetOrder.Sort(widgets);
    }

    private void Collect(Node node)
    {
        for (var i = 0; i < node.Components.Count; i++)
        {
            if (node.Components[i] is Widget { IsRunning: true } widget && widget.Panel == this)
                widgets.Add(widget);
        }

        for (var i = 0; i < node.Children.Count; i++)
        {
            var child = node.Children[i];
            if (child.ActiveInTree && child.Get<Panel>() == null)
                Collect(child);
        }
    }

    /// <summary>Returns the visible part of the panel's clip area: the part that no parent panel cuts off.</summary>
    private ClipArea VisibleClip()
    {
        var own = Clips ? new ClipArea(ClipCenter + ClipOffset, ClipSize, ClipSoftness) : ClipArea.None;
        if (Node.Parent?.GetInParents<Panel>() is not { } above || above.VisibleClip() is not { IsNone: false } outer)
            return own;
        var placement = Node.PlacementIn(above.Node);
        if (placement.M11 == 0 || placement.M22 == 0)
            return own;
        var scale = new Vector2(placement.M11, placement.M22);
        var center = (outer.Center - new Vector2(placement.M41, placement.M42)) / scale;
        var size = Vector2.Abs(outer.Size / scale);
        if (own.IsNone)
            return new ClipArea(center, size, Vector2.Abs(outer.Softness / scale));
        var low = Vector2.Max(own.Center - own.Size / 2, center - size / 2);
        var high = Vector2.Max(low + new Vector2(0.001f), Vector2.Min(own.Center + own.Size / 2, center + size / 2));
        return new ClipArea((low + high) / 2, high - low, own.Softness);
    }
}
