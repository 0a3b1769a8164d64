using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Lets an object be touched. Where several lie above each other, the one in the highest panel is touched, then the one with
/// the highest widget. Switched off, it lets touches through to what lies below.
/// </summary>
public sealed class HitArea : Component
{
    private static readonly List<HitArea> running = [];

    /// <summary>Its size; zero stands for that of the panel or widget on the same object, or of all widgets below it.</summary>
    public Vector2 Size { get; set; }

    /// <summary>Its middle, in the node's space; without a <see cref="Size"/> it has no effect.</summary>
    public Vector2 Center { get; set; }

    /// <summary>The area grows to this where what is seen is smaller.</summary>
    public float Least { get; set; }

    internal static IReadOnlyList<HitArea> Running => running;

    /// <summary>When it could be touched for the first time since it was last away, in real seconds.</summary>
    internal double ShownAt { get; private set; }

    /// <summary>The touched area in the node's space.</summary>
    public Rect Area
    {
        get
        {
            var area = OwnArea;
            return Least <= 0 ? area : Rect.Around(area.Center, Vector2.Max(area.Size, new Vector2(Least)));
        }
    }

    /// <summary>Nothing below it can be touched.</summary>
    public bool IsWholeScreen => Area is var area && area.Width >= Screen.Width && area.Height >= Screen.Height;

    /// <summary>Place among the areas of one panel: the depth of its widget, or of the lowest below it.</summary>
    internal int Depth => Node.Get<Widget>()?.Depth ?? LowestBelow(Node) ?? 0;

    /// <summary>Before it grows to what a finger needs.</summary>
    private Rect OwnArea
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

    protected internal override void OnDisable() => running.Remove(this);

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
