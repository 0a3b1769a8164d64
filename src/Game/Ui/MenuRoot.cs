using Hufu.Engine;

namespace Hufu.Game.Ui;

/// <summary>Contains the pages of a scene.</summary>
public sealed class MenuRoot : Component
{
    public Node? FitWidthRoot;

    public Node? FitHeightRoot;

    protected override void OnWake()
    {
        // Pages are created as children of these nodes and take over their layer. On any other layer, the particles of a page would be invisible.
        Node.Layer = Layers.Interface;
        FitWidthRoot?.Layer = Layers.Interface;
        FitHeightRoot?.Layer = Layers.Interface;
        MenuManager.Instance.pushRoot(this);
    }

    protected override void OnDestroy() => MenuManager.Existing?.popRoot(this);
}
