using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>Makes the player notice a widget: follows it, in its size, until another one is named or none.</summary>
public sealed class TutorialHintEffect : Component
{
    private const float CircleScale = 2.8f;

    private const string SpotName = "GuideSpot";

    private static readonly Vector2 quadScale = new(1.05f, 1.1f);
    private static readonly Vector2 haloWidth = new(10);

    /// <summary>Large cards aren't framed wider than this, or the frame would lie on the next card.</summary>
    private static readonly Vector2 widestGap = new(10);

    /// <summary>A house on a painting is touched, but not drawn. Its light is no larger than this.</summary>
    private static readonly Vector2 largestSpot = new(190);

    /// <summary>A second frame around the first, which makes it stand out on paper too.</summary>
    public Widget? Halo;

    private Widget? target;

    /// <summary>The middle of what it surrounds, in the widget's space.</summary>
    private Vector2 middle;

    public TutorialHintEffectType EffectType { get; set; }

    /// <summary>It is drawn right above this panel instead of on its own page.</summary>
    public Panel? ParentPanel { get; set; }

    /// <summary>The widget it lies on; none hides it.</summary>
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

    /// <summary>What to light for an object: itself, or a spot in the middle of where it can be touched.</summary>
    public static Widget? WidgetOf(Node node)
    {
        if (node.Get<Widget>() is { } own)
            return own;
        if (node.Find(SpotName)?.Get<Widget>() is { } known)
            return known;
        if (node.Get<HitArea>() is not { Area: var area })
            return node.GetInChildren<Widget>();

        // A row of a list is drawn all over the area.
        if (node.GetInChildren<Widget>() is { } row && row.Size == area.Size)
            return row;
        var spot = new Node(SpotName, node) { LocalPosition = new Vector3(area.Center, 0) };

        // The lowest widget decides which of two areas is touched: that is not to be the spot.
        return spot.Add(new Widget { Size = Vector2.Min(area.Size, largestSpot), Depth = 1000 });
    }

    /// <summary>Puts an object onto the middle of a widget.</summary>
    public static void Place(Node node, Widget widget) => Place(node, widget, widget.Area.Center);

    protected override void OnLateUpdate()
    {
        if (target is { IsRunning: true })
            Place(Node, target, middle);
        if (ParentPanel != null)
            Node.GetOrAdd<Panel>().Depth = ParentPanel.Depth + 1;
    }

    private static void Place(Node node, Widget widget, Vector2 point) => node.Position = widget.Node.ToWorld(new Vector3(point, 0));

    /// <summary>The caption of a round button or of a house stands below it, and is framed with it, like the plate that it may stand on.</summary>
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

    /// <summary>The button whose ground the widget is. Another piece of a button is lit by itself.</summary>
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
            // Cards in lists are often drawn smaller than they are.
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
