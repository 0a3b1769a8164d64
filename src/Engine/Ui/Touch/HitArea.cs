using System.Numerics;

namespace Hufu.Engine;

/// <summary>Makes a node touchable. If several areas overlap, the topmost one is touched. Touches pass through a disabled area.</summary>
public sealed class HitArea : Component
{
    private static readonly List<HitArea> running = [];

    /// <summary>
    /// Size of the area. If this is zero, the area is as large as the panel or widget on the same node. If the node has neither, the area contains
    /// all widgets below the node.
    /// </summary>
    public Vector2 Size { get; set; }

    /// <summary>Center of the area in the node's coordinates. Only used if <see cref="Size"/> is set.</summary>
    public Vector2 Center { get; set; }

    /// <summary>Minimum width and height. Smaller areas are enlarged to this.</summary>
    public float Least { get; set; }

    internal static IReadOnlyList<HitArea> Running => running;

    /// <summary>Time when the area last became touchable, in real seconds.</summary>
    internal double ShownAt { get; private set; }

    /// <summary>Time when the area last stopped being touchable, in real seconds.</summary>
    internal double HiddenAt { get; private set; }

    /// <summary>The touchable area in the node's coordinates.</summary>
    public Rect Area
    {
        get
        {
            var area = AreaBeforeEnlarging;
            return Least <= 0 ? area : Rect.Around(area.Center, Vector2.Max(area.Size, new Vector2(Least)));
        }
    }

    /// <summary>Whether the area covers the whole screen, so that nothing below it can be touched.</summary>
    public bool IsWholeScreen => Area is var area && area.Width >= Screen.Width && area.Height >= Screen.Height;

    /// <summary>
    /// Depth of the area. If several areas of the same panel overlap, the area with the highest depth is touched. The value is the depth of the
    /// node's widget. If the node has no widget, the value is the lowest depth of the widgets below the node.
    /// </summary>
    internal int Depth => Node.Get<Widget>()?.Depth ?? LowestBelow(Node) ?? 0;

    private Rect AreaBeforeEnlarging
    {
        get
        {
            if (Size != Vector2.Zero)
                return Rect.Around(Center, Size);
            if (Node.Get<Panel>() is { Clips: true } panel)
                return panel.FinalClip;
            if (Node.Get<Widget>() is { } widget && widget.Size != Vector2.Zero)
                return widget.Area;
            return Bounds.Below(Node, Node);
        }
    }

    protected internal override void OnEnable()
    {
        running.Add(this);
        ShownAt = Time.RealNow;
    }

    protected internal override void OnDisable()
    {
        running.Remove(this);
        HiddenAt = Time.RealNow;
    }

    private static int? LowestBelow(Node node)
    {
        int? lowest = null;
        foreach (var child in node.Children)
        {
            if (!child.ActiveInTree || child.Get<Panel>() != null)
                continue;
            var depth = child.Get<Widget>()?.Depth ?? LowestBelow(child);
            if (lowest == null || depth < lowest)
                lowest = depth ?? lowest;
        }

        return lowest;
    }
}
