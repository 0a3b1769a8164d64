using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Base class for the visible parts of the interface, such as pictures and texts. The nearest <see cref="Panel"/> above a widget in the tree draws
/// the widget. A plain <c>Widget</c> draws nothing itself, but can be used to fade everything below it.
/// </summary>
public class Widget : Component
{
    /// <summary>The width that was set, or NaN if none was set.</summary>
    private float width = float.NaN;
    private float height = float.NaN;

    /// <summary>
    /// The triangles that make up the widget on the screen. Null if the widget hasn't been drawn yet or has been invisible for a while.
    /// </summary>
    private Shape? shape;

    private int seenWorld = -1;
    private bool isStale = true;

    /// <summary>The width. If it isn't set, this is the width of the widget's picture or text.</summary>
    public float Width
    {
        get
        {
            if (KeepAspect == KeepAspect.ByHeight)
                return Height * Aspect;
            return HasFixedWidth ? width : NaturalSize.X;
        }

        set => Resize(ref width, value);
    }

    /// <summary>The height. If it isn't set, this is the height of the widget's picture or text.</summary>
    public float Height
    {
        get
        {
            if (KeepAspect == KeepAspect.ByWidth)
                return Width / Aspect;
            return HasFixedHeight ? height : NaturalSize.Y;
        }

        set => Resize(ref height, value);
    }

    public Vector2 Size
    {
        get => new(Width, Height);
        set => (Width, Height) = (value.X, value.Y);
    }

    /// <summary>
    /// How the widget keeps the proportions of its picture. <c>ByWidth</c> calculates the height from the width. <c>ByHeight</c> calculates the width
    /// from the height. By default, the widget doesn't keep the proportions.
    /// </summary>
    public KeepAspect KeepAspect { get; set => Resize(ref field, value); }

    /// <summary>The point of the widget that is at the node's position: 0.5, 0.5 is the center and 0, 0 the lower left corner.</summary>
    public Vector2 Pivot { get; set => Redraw(ref field, value); } = new(0.5f, 0.5f);

    public Color Color
    {
        get;
        set
        {
            if (field == value)
                return;
            var fades = field.A != value.A;
            field = value;
            Changed();
            if (fades)
                RefreshBelow(Node);
        }
    } = Color.White;

    /// <summary>Opacity of this widget and everything below it.</summary>
    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>
    /// Drawing order within the panel. Widgets with a higher depth are drawn above widgets with a lower depth. Widgets with the same depth are drawn
    /// in the order of the tree.
    /// </summary>
    public int Depth
    {
        get;
        set
        {
            if (Set(ref field, value))
                Panel?.Regroup();
        }
    }

    /// <summary>The panel that currently draws this widget, or null.</summary>
    public Panel? Panel { get; private set; }

    /// <summary>The size of the widget's picture or text.</summary>
    public virtual Vector2 NaturalSize => Vector2.Zero;

    /// <summary>The area that the widget covers, in its node's coordinates.</summary>
    public Rect Area
    {
        get
        {
            var size = Size;
            var anchor = Anchor;
            return new Rect(-anchor.X * size.X, -anchor.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>The alpha of this widget multiplied by that of all widgets and panels above it in the tree.</summary>
    public float VisibleAlpha => AlphaOf(Node);

    internal Shape Shape => shape ??= new Shape();

    private protected virtual bool HasFixedWidth => !float.IsNaN(width);

    private protected virtual bool HasFixedHeight => !float.IsNaN(height);

    /// <summary>The point of the widget that is placed at the node's position. For labels, it can depend on the alignment of the text.</summary>
    private protected virtual Vector2 Anchor => Pivot;

    /// <summary>Position of the widget's node in the panel. Labels use this position to align their letters with the pixels of the screen.</summary>
    private protected Vector2 PanelOffset => new(Placement.M41, Placement.M42);

    /// <summary>
    /// Approximate number of screen pixels per unit of this widget. While the widget grows or shrinks, the value only changes in large steps, because
    /// letters must be rendered again after each change.
    /// </summary>
    private protected float PixelsPerUnit
    {
        get
        {
            var scale = Panel is { IsInWorld: true } ? 1 : new Vector2(Placement.M21, Placement.M22).Length();
            return Fonts.Density * (scale <= 0 ? 1 : MathF.Pow(2, MathF.Round(MathF.Log2(scale) * 2) / 2));
        }
    }

    private Matrix4x4 Placement => shape?.Placement ?? default;

    /// <summary>Width of the picture divided by its height.</summary>
    private float Aspect => NaturalSize is { X: > 0, Y: > 0 } size ? size.X / size.Y : 1;

    /// <summary>Makes the widget as large as its picture or text, even if that changes later.</summary>
    public void SetNaturalSize() => Width = Height = float.NaN;

    /// <summary>Marks the widget as changed, so that its triangles are rebuilt before it is drawn again.</summary>
    public void Changed() => isStale = true;

    protected internal override void OnEnable() => FindPanel();

    protected internal override void OnDisable() => EnterPanel(null);

    protected internal override void ParentChanged()
    {
        if (!IsRunning)
            return;
        Changed();
        FindPanel();
    }

    protected internal override void OnCloned(Component original)
    {
        var other = (Widget)original;
        width = other.width;
        height = other.height;
        isStale = true;
    }

    /// <summary>Adds the widget's triangles to the shape. Their coordinates are relative to the widget's node.</summary>
    /// <param name="alpha">Alpha value for the triangles. It already includes the alpha values of this widget and of the widgets above it in the
    /// tree.</param>
    protected virtual void Build(Shape shape, float alpha)
    {
    }

    protected virtual void SizeChanged() => Changed();

    /// <summary>Sets a property that affects the look of the widget.</summary>
    protected void Redraw<T>(ref T member, T value)
    {
        if (Set(ref member, value))
            Changed();
    }

    /// <summary>Sets a property that affects the size of the widget.</summary>
    protected void Resize<T>(ref T member, T value)
    {
        if (Set(ref member, value))
            SizeChanged();
    }

    /// <returns>Whether the value has changed.</returns>
    protected static bool Set<T>(ref T member, T value)
    {
        if (EqualityComparer<T>.Default.Equals(member, value))
            return false;
        member = value;
        return true;
    }

    /// <summary>Frees everything that can be created again. Called when the widget won't be visible for a while.</summary>
    internal virtual void Rest() => shape = null;

    internal void FindPanel()
    {
        var panel = Node.GetInParents<Panel>();
        if (panel == Panel)
            panel?.Regroup();
        else
            EnterPanel(panel);
    }

    /// <summary>
    /// Rebuilds the widget's triangles if the widget has changed or has moved within the panel. Returns whether the triangles were rebuilt.
    /// </summary>
    internal bool Refresh(Node panel)
    {
        var node = Node;
        _ = node.World;
        if (!isStale && seenWorld == node.WorldVersion)
            return false;
        seenWorld = node.WorldVersion;
        var now = node.PlacementIn(panel);
        if (!isStale && now == Placement)
            return false;
        Shape.Placement = now;
        isStale = false;
        Shape.Clear();
        var alpha = AlphaIn(panel);
        if (alpha <= 0)
            return true;
        TryBuild(alpha);
        Shape.Place(now);
        return true;
    }

    /// <summary>Builds the triangles. If this throws, the widget shows nothing, but the rest of the panel is still drawn.</summary>
    private void TryBuild(float alpha)
    {
        try
        {
            Build(Shape, alpha);
        }
        catch (Exception fault)
        {
            Log.Error(fault);
            Shape.Clear();
        }
    }

    /// <summary>Returns the product of the alpha values of all widgets and panels on a node and its ancestors.</summary>
    internal static float AlphaOf(Node? node)
    {
        var alpha = 1f;
        for (; node != null; node = node.Parent)
            alpha *= (node.Get<Widget>()?.Alpha ?? 1) * (node.Get<Panel>()?.Alpha ?? 1);
        return alpha;
    }

    private static void RefreshBelow(Node? node)
    {
        if (node == null)
            return;
        for (var i = 0; i < node.Children.Count; i++)
        {
            var child = node.Children[i];
            if (!child.ActiveInTree)
                continue;
            child.Get<Widget>()?.Changed();
            RefreshBelow(child);
        }
    }

    private float AlphaIn(Node? panel)
    {
        var alpha = Alpha;
        for (var node = Node; node != panel && node.Parent is { } parent; node = parent)
            alpha *= parent.Get<Widget>()?.Alpha ?? 1;
        return alpha;
    }

    private void EnterPanel(Panel? panel)
    {
        Panel?.Regroup();
        Panel = panel;
        isStale = true;
        if (panel == null)
            shape?.Clear();
        panel?.Regroup();
    }
}
