using System.Numerics;

namespace Hufu.Engine;

/// <summary>
/// Something on the interface that takes room: a size around its node, a color, a place in the order of drawing.
/// On its own it is an invisible frame whose alpha fades all that lies below it. The nearest <see cref="Panel"/> above draws it.
/// </summary>
public class Widget : Component
{
    /// <summary>What was set; no number as long as nothing was.</summary>
    private float width = float.NaN;
    private float height = float.NaN;

    /// <summary>None as long as nobody has seen it, or has for a while.</summary>
    private Shape? shape;

    private int seenWorld = -1;
    private bool isStale = true;

    /// <summary>The width, the one of the picture or text itself as long as none is set.</summary>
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

    /// <summary>The height, the one of the picture or text itself as long as none is set.</summary>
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

    /// <summary>The side that follows the other one by the proportions of the picture.</summary>
    public KeepAspect KeepAspect { get; set => Resize(ref field, value); }

    /// <summary>Where the node lies in the widget: 0.5, 0.5 is the middle, 0, 0 the lower left corner.</summary>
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

    /// <summary>How opaque it is; all widgets below it fade with it.</summary>
    public float Alpha
    {
        get => Color.A;
        set => Color = Color.WithAlpha(value);
    }

    /// <summary>Higher ones are drawn above lower ones of the same panel; equal ones in the order of the tree.</summary>
    public int Depth
    {
        get;
        set
        {
            if (Set(ref field, value))
                Panel?.Regroup();
        }
    }

    /// <summary>The panel that draws it now.</summary>
    public Panel? Panel { get; private set; }

    /// <summary>The size that its picture or text has by itself.</summary>
    public virtual Vector2 NaturalSize => Vector2.Zero;

    /// <summary>The room it takes, in its node's space.</summary>
    public Rect Area
    {
        get
        {
            var size = Size;
            var anchor = Anchor;
            return new Rect(-anchor.X * size.X, -anchor.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>Its alpha with those of all widgets and panels above.</summary>
    public float VisibleAlpha => AlphaOf(Node);

    internal Shape Shape => shape ??= new Shape();

    private protected virtual bool HasFixedWidth => !float.IsNaN(width);

    private protected virtual bool HasFixedHeight => !float.IsNaN(height);

    /// <summary>Where the node really lies in the widget.</summary>
    private protected virtual Vector2 Anchor => Pivot;

    /// <summary>Where the node stands in its panel, for what must meet the pixels of the screen.</summary>
    private protected Vector2 PanelOffset => new(Placement.M41, Placement.M42);

    /// <summary>
    /// Real pixels for each unit of this widget. Scales go in coarse steps, so that a growing window does not have its letters
    /// drawn anew in each frame.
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

    /// <summary>Width by height of the picture.</summary>
    private float Aspect => NaturalSize is { X: > 0, Y: > 0 } size ? size.X / size.Y : 1;

    /// <summary>Gives it the size of its picture or text, from now on too.</summary>
    public void SetNaturalSize() => Width = Height = float.NaN;

    /// <summary>Asks for its triangles to be built again before it is drawn next.</summary>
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

    /// <summary>Adds the widget's triangles, in its node's space; <paramref name="alpha"/> is that of the widgets above with its own.</summary>
    protected virtual void Build(Shape shape, float alpha)
    {
    }

    protected virtual void SizeChanged() => Changed();

    /// <summary>Sets something that is seen.</summary>
    protected void Redraw<T>(ref T member, T value)
    {
        if (Set(ref member, value))
            Changed();
    }

    /// <summary>Sets something on which the size depends.</summary>
    protected void Resize<T>(ref T member, T value)
    {
        if (Set(ref member, value))
            SizeChanged();
    }

    /// <returns>That was a change.</returns>
    protected static bool Set<T>(ref T member, T value)
    {
        if (EqualityComparer<T>.Default.Equals(member, value))
            return false;
        member = value;
        return true;
    }

    /// <summary>It won't be seen for a while, and gives back all that it can make anew.</summary>
    internal virtual void Rest() => shape = null;

    internal void FindPanel()
    {
        var panel = Node.GetInParents<Panel>();
        if (panel == Panel)
            panel?.Regroup();
        else
            EnterPanel(panel);
    }

    /// <summary>Builds the triangles again, in the panel's space, when the look or the place in the panel has changed.</summary>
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

    /// <summary>A widget that fails shows nothing; the others of its panel are drawn all the same.</summary>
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

    /// <summary>How much of it the player can see: the alphas of all widgets and panels on a node and above it.</summary>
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

    /// <summary>Its alpha with those of the widgets above, up to that of the panel's own node.</summary>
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
