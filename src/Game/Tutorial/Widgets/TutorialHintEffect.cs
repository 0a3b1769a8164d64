using System.Numerics;
using Hufu.Engine;

namespace Hufu.Game.Tutorial;

/// <summary>Makes the player notice a widget: follows it, in its size, until another one is named or none.</summary>
public sealed class TutorialHintEffect : Component
{
    private const float CircleScale = 2.8f;

    private static readonly Vector2 quadScale = new(1.05f, 1.1f);

    private Widget? target;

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

    /// <summary>Puts an object onto the middle of a widget.</summary>
    public static void Place(Node node, Widget widget) => node.Position = widget.Node.ToWorld(new Vector3(widget.Area.Center, 0));

    protected override void OnLateUpdate()
    {
        if (target is { IsRunning: true })
            Place(Node, target);
        if (ParentPanel != null)
            Node.GetOrAdd<Panel>().Depth = ParentPanel.Depth + 1;
    }

    private void Surround(Widget widget)
    {
        Place(Node, widget);
        var own = Node.GetOrAdd<Widget>();
        if (EffectType == TutorialHintEffectType.QUAD)
            own.Size = widget.Size * quadScale;
        else
            Node.LocalScale = new Vector3(CircleScale * Math.Max(widget.Width, widget.Height) / own.Width);
    }
}
