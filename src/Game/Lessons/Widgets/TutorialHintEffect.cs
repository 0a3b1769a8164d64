using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>
/// A frame or ring that marks a widget, the <see cref="Target"/>. The effect moves with the widget. The effect's size is only calculated when the
/// target is set.
/// </summary>
public sealed class TutorialHintEffect : Component
{
    private const float CircleScale = 2.8f;

    private const string SpotName = "GuideSpot";

    private static readonly Vector2 quadScale = new(1.05f, 1.1f);
    private static readonly Vector2 haloWidth = new(10);

    /// <summary>
    /// A frame is at most this much wider and higher than the area that it marks. Without this limit, the frame of a large card would overlap the
    /// next card.
    /// </summary>
    private static readonly Vector2 widestGap = new(10);

    /// <summary>
    /// Maximum size of the widgets that <see cref="WidgetOf"/> creates in tap areas. The tutorial highlights such a widget instead of the whole tap
    /// area.
    /// </summary>
    private static readonly Vector2 largestSpot = new(190);

    /// <summary>A second frame around the first one, which makes it stand out on light backgrounds too.</summary>
    public Widget? Halo;

    private Widget? target;

    /// <summary>Center of the marked area, in the widget's coordinates.</summary>
    private Vector2 middle;

    public TutorialHintEffectType EffectType { get; set; }

    /// <summary>Set this if the marked widget is on another page than the effect. The effect is then drawn directly above this panel.</summary>
    public Panel? ParentPanel { get; set; }

    /// <summary>The marked widget. Null hides the effect.</summary>
    public Widget? Target
    {
        get => target.Alive();
        set
        {
            target = value;
            if (value != null)
                Surround(value);
            Node.Active = value != null;
        }
    }

    /// <summary>
    /// Returns the widget to highlight when the player's attention is drawn to a node. This is the node's own widget or, if it has none, the first
    /// widget inside the node. If the node has a tap area and the inner widget isn't exactly as large as this area, returns an invisible widget in
    /// the middle of the tap area instead.
    /// </summary>
    public static Widget? WidgetOf(Node node)
    {
        if (node.Get<Widget>() is { } own)
            return own;
        if (node.Find(SpotName)?.Get<Widget>() is { } known)
            return known;
        var widgetInside = node.GetInChildren<Widget>();
        if (node.Get<HitArea>() is not { Area: var area })
            return widgetInside;
        var fillsTapArea = widgetInside?.Size == area.Size;
        if (fillsTapArea)
            return widgetInside;
        var spot = new Node(SpotName, node) { LocalPosition = new Vector3(area.Center, 0) };

        // The depth of a tap area is the lowest depth of the widgets inside it. Give the new widget a high depth, so that it doesn't change the depth
        // of the area. Otherwise, the area could move behind other tap areas.
        return spot.Add(new Widget { Size = Vector2.Min(area.Size, largestSpot), Depth = 1000 });
    }

    /// <summary>Moves a node to the center of a widget.</summary>
    public static void Place(Node node, Widget widget) => Place(node, widget, widget.Area.Center);

    protected override void OnLateUpdate()
    {
        if (target is { IsRunning: true })
            Place(Node, target, middle);
        if (ParentPanel != null)
            Node.GetOrAdd<Panel>().Depth = ParentPanel.Depth + 1;
    }

    private static void Place(Node node, Widget widget, Vector2 point) => node.Position = widget.Node.ToWorld(new Vector3(point, 0));

    /// <summary>
    /// Returns the area of a widget. If the widget belongs to a button with a caption below it, the area includes the caption and the plate behind
    /// it.
    /// </summary>
    private static Rect WithCaption(Widget widget)
    {
        var node = widget.Node;
        var button = node.Get<Button>() ?? ButtonAround(widget);
        if (button?.Label is not { IsRunning: true } caption)
            return widget.Area;
        var words = Bounds.Of(caption.PrintedArea, caption.Node, node);
        if (widget.Area.Contains(words.Center))
            return widget.Area;
        var around = widget.Area.Union(words);
        return button.Frame is { } plate ? around.Union(Bounds.Of(plate, node)) : around;
    }

    /// <summary>Returns the button whose background is this widget. Returns null if the widget isn't the background of a button.</summary>
    private static Button? ButtonAround(Widget widget) =>
        widget.Node.Parent is { } parent && parent.GetInChildren<Widget>() == widget ? parent.Get<Button>() : null;

    private void Surround(Widget widget)
    {
        var drawn = widget is Label text ? text.PrintedArea : widget.Area;
        var framed = EffectType == TutorialHintEffectType.QUAD ? WithCaption(widget) : drawn;
        middle = framed.Center;
        Place(Node, widget, middle);
        var own = Node.GetOrAdd<Widget>();
        if (EffectType == TutorialHintEffectType.QUAD)
        {
            // Convert the widget's size to the scale of the frame. Otherwise, the frame would be too large for widgets that are scaled down, such as
            // cards in lists.
            var size = Bounds.Of(framed, widget.Node, Node.Parent!).Size;
            own.Size = Vector2.Min(size * quadScale, size + widestGap);
            Halo?.Size = own.Size + haloWidth;
        }
        else
        {
            Node.LocalScale = new Vector3(CircleScale * Math.Max(framed.Width, framed.Height) / own.Width);
        }
    }
}
